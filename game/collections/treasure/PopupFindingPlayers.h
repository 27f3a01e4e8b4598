#pragma once
#include "engine/ui/Text.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/ui/UIPopup.h"

namespace EventFindingTreasure {
// On the beach the neighbours blow up their rubber rings, until everybody is there.
class PopupFindingPlayers : public UIPopup {
public:
	Ref<Object> crowd;
	Ref<EventHT::ItemInfor> itemInforMe;
	Ref<Text> txtPlayerCount, txtTotalPrize;
	Ref<Button> btnTapToContinue;
	FIELDS_OF(UIPopup, crowd, itemInforMe, txtPlayerCount, txtTotalPrize, btnTapToContinue)

	static void Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void ShowAnimFindingPlayers();
};
}

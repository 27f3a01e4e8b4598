#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/minigames/hub/MiniGameItem.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

// The games room: its machines and how many tickets there are for them, and the counter with the prizes.
class UIMiniGame : public UIPopup {
public:
	Ref<Object> gridGame, gridShop;
	Ref<Text> txtNumTicket;
	Ref<Localised> txtTimeTicket;
	Ref<Button> btnAddTicket, btnInfor;
	Ref<UIPiggyBankInfor> uiInfor;
	FIELDS_OF(UIPopup, gridGame, gridShop, txtNumTicket, txtTimeTicket, btnAddTicket, btnInfor, uiInfor)

	std::vector<MiniGameItem*> listMiniGameItem; // as the table has them

	static UIMiniGame* Open();
	void OnClickBtnShop() { Get<Tabs>()->Choose(1); }

	// ---- what its tutorial does
	void OnClickBtnInfor() { uiInfor->Show(); }
	void HideInfor() { uiInfor->HideBubble(); }
	void AddFocusTutToFirstGame();
	void OnClickBallShotGame(); // plays the first game

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void InitShop();
	void UpdateTicketUi();
};

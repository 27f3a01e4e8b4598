#pragma once
#include "game/collections/board/LastLook.h"
#include "game/collections/pearls/ExchangeController.h"
#include "game/collections/pearls/GameBoardController.h"
#include "game/collections/pearls/MissionController.h"
#include "game/collections/pearls/ShopController.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/player/Countdown.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

namespace EventOcean {
ENUM(OceanTab, Mission, Game, Exchange, Shop)

// Pearl Divers: the tasks, the reefs, the octopus and the packs, each on a page with a red dot while there is something to do.
class OceanController : public UIPopup {
public:
	Ref<MissionTab::MissionController> missionTab;
	Ref<GameTab::GameBoardController> gameTab;
	Ref<ExchangeTab::ExchangeController> exchangeTab;
	Ref<ShopTab::ShopController> shopTab;
	Ref<Countdown> countdown;
	Ref<Object> txtFinish; // stands there when the time is up
	Ref<Button> btnInfo;
	Ref<UIPiggyBankInfor> uiInfo, uiShowLastTime;
	FIELDS_OF(UIPopup, missionTab, gameTab, exchangeTab, shopTab, countdown, txtFinish, btnInfo, uiInfo, uiShowLastTime)

	static OceanController* Open();
	static UIPopup* Introduce();
	static UIPopup* ShowLastTimePopup(); // closing it ends the run for the player
	static void ShowPopupNotEnoughSeashell();
	static bool HasNotification(OceanTab tab);
	static bool HasAnyNotification();

	void Created() override;
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override; // not while a clam opens, or hands are shaken
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
	void OnClickBtnInfo() { uiInfo->Show(); }
	template <class Event> void OnChange(Event) {
		lastLook.GoOn();
		Refresh();
	}

private:
	void OnChoose();
	void Refresh();
	LastLook lastLook;
};
}

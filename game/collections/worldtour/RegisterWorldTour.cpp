#include "engine/Template.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/collections/worldtour/RewardItemInfor.h"
#include "game/collections/worldtour/UIWorldTour.h"
#include "game/collections/worldtour/UIWorldTourIntro.h"
#include "game/collections/worldtour/UIWorldTourLose.h"
#include "game/collections/worldtour/UIWorldTourWin.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/level/LevelMode.h"
#include "game/map/MapController.h"
#include "game/quests/chapters/CountType.h"
#include "game/services/AllAdsManager.h"

using namespace EventWT;

static UnlockData Opens() { return TableManager::Get().tableGlobal->worldTourUnlock; }

static bool ShowAfterLevel() { return EventManagers::HasNewWin() && UIWorldTour::Open(); }
static void OpenForQuest() {
	GoTo::Feature(Opens(), [] {
		if (!EventManagers::IsOn() || EventManagers::Tour().TimeLeft() < 1) return GoTo::Say("event_end_text");
		if (!EventManagers::GetCurrentLevelPlay()) return GoTo::Say("event_finish_text");
		if (!EventManagers::Tour().Explain()) UIWorldTour::Open();
	});
}
static void GiveUp() {
	EventManagers::CountLoss();
	AllAdsManager::CountLevelShowAds(AdsCountLevelAction::BackMap);
}

void RegisterWorldTour() {
	Templates::Know<RewardItemInfor, TourGift, TourSuitcase, UIWorldTour, UIWorldTourIntro, UIWorldTourLose, UIWorldTourWin>();
	LevelMode::Add({.type = LevelModeType::WorldTour,
		.hearts = &EventManagers::TravelHearts(),
		.won = EventManagers::LevelUp,
		.lost = EventManagers::CountLoss,
		.givenUp = GiveUp,
		.showWin = UIWorldTourWin::Open,
		.showLoss = UIWorldTourLose::Open,
		.playReport = "ClickPlayWorldTour",
		.startReport = "StartGamePlayWT",
		.leaveReport = "BackMapWorldTour"});
	EventManagers::Tour().AddButton({AutoPopup::WorldTour, UIWorldTourIntro::Open},
		{.name = "btnWorldTour",
			.icon = "world_tour",
			.order = 15,
			.onTap = UIWorldTour::Open,
			.tapReport = "ClickBtnWorldTour",
			.isShown = EventManagers::IsOn,
			.hasRedDot = EventManagers::HasGift,
			.opensAt = Opens});
	MapController::AddAutoPopup(AutoPopup::WorldTourLevel, ShowAfterLevel);
	IAPManager::AddOffers(EventManagers::GetOffers);
	GoTo::openEvent[EventTypeIngame::world_tour] = OpenForQuest;
	CountType::Know({"event_complete_level", 23, "world_tour", GoActionChapter::event_popup, EventTypeIngame::world_tour});
}

/*
 * Ties the hotel list to the map: templates, a map button, three automatic popups and the tutorial
 * actions. RegisterNavi only hands over functions, which the map and the tutorials call later.
 * Those for the popups return true when they have opened something, and keep flags so that the
 * same message doesn't come at every visit.
 */
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/navi/HotelCoins.h"
#include "game/map/navi/NaviController.h"
#include "game/map/navi/UICompletedHotel.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/UIGameReward.h"

// A present for who comes to a hotel for the first time.
static bool WelcomePlayer() {
	const MapData* hotel = HotelDataManager::GetMapDataById(HotelDataManager::currentHotel);
	// These cases leave before the flag is touched, so a hotel that is given rewards later can
	// still hand them out.
	if (!hotel || hotel->hotel_id == 1 || hotel->rewards.empty()) return false;
	auto data = DataManager::Get().GetDataHotel(hotel->hotel_id);
	if (data->RewardUnlock) return false;
	data->RewardUnlock = 1;
	UIGameReward::Open({.rewards = hotel->rewards,
						   .headerText1 = "reward_hotel_title",
						   .headerParameters = {{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(hotel->hotel_id)}}},
		{{"change_type", "NEW_HOTEL_REWARD"}, {"detail", hotel->hotel_id}, {"location", "Map"}});
	return true;
}

// Another save has come, whose newest hotel isn't on this device yet.
static bool FetchChosenHotel() {
	// The flag is cleared by the first question, whatever follows: if the hotel is here already or
	// the list doesn't open, there is no second try.
	if (!std::exchange(GameEventManager::Instance()->chooseServerData, false)) return false;
	int hotel = HotelDataManager::GetNewestUnlockedHotelId();
	auto* list = HotelDataManager::IsDownloaded(hotel) ? nullptr : NaviController::Open();
	if (list) list->ScrollAndDownload2(hotel);
	return list;
}

// While the list is open. Closed, there is nothing to press.
static void AddActionInList(const std::string& name, void (*action)(NaviController&)) {
	// The list is looked up when the action runs, not when it is added. The action is a plain
	// function pointer, so the lambdas below can't capture anything.
	TutorialMapManager::AddAction(name, [action] {
		if (auto* list = PopupManager::Find<NaviController>()) action(*list);
	});
}
static void AddTutorials() {
	TutorialMapManager::AddAction("open_navigation", NaviController::Open);
	TutorialMapManager::AddAction("open_navigation_2", UICompletedHotel::GoOn);
	AddActionInList("click_hotel_2", [](NaviController& list) { list.GoTo(2); });
	AddActionInList("claim_coin_hotel", [](NaviController& list) {
		if (NaviItem* item = list.GetNaviItem(1)) item->Claim();
	});
	AddActionInList("close_navigation", [](NaviController& list) { list.OnClickBtnClose(); });
	// Hotel 1 is the one whose coins the action claim_coin_hotel takes, so this tutorial waits
	// until they are ready.
	TutorialMapManager::AddCondition("mtut_navi", [] { return HotelCoins::GetSecondsLeft(1) == 0; });
}

void RegisterNavi() {
	Templates::Know<NaviController, NaviItem, UICompletedHotel>();
	MapButtons::Add({.name = "btnWorldMap",
		.icon = "map",
		.side = MapSide::Right,
		.order = 10,
		.onTap = NaviController::Open,
		.hasRedDot = HotelCoins::AreWaiting,
		.opensAt = [] { return TableManager::Get().tableGlobal->naviUnlock; }});
	MapController::AddAutoPopup(AutoPopup::ChosenHotel, FetchChosenHotel);
	MapController::AddAutoPopup(AutoPopup::NewHotelReward, WelcomePlayer);
	MapController::AddAutoPopup(AutoPopup::HotelCompleted, UICompletedHotel::OpenIfDue);
	AddTutorials();
}

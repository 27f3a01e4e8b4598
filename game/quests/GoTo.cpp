/*
 * Leads a player to the place where a quest can be done, or says in a message box why it can't be
 * reached. Rules for features are tested first by Feature, then InHotel brings the player to the
 * right hotel, and only then the wanted screen opens. What to open is passed along as a function,
 * because changing the hotel ends later than the call.
 */
#include "game/quests/GoTo.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/map/MapController.h"
#include "game/map/UIMap.h"
#include "game/map/navi/NaviController.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/UIUtils.h"
#include "game/upgrades/UpgradeController.h"

void GoTo::Say(const std::string& message, const TextParameters& parameters) {
	UIUtils::ShowMsgBox({.title = "notice", .message = message, .msgI18n_params = parameters, .yesText = "OK"});
}

static void InHotel(int hotel, const std::function<void()>& open) {
	auto* map = MapController::Instance();
	// Without a map there is nowhere to go, and nothing is said.
	if (!map) return;
	if (hotel == -1 || hotel == HotelDataManager::currentHotel) return open();
	// A hotel that isn't in the list is told apart first, so it gets its own message and not the
	// one for a locked hotel.
	if (HotelDataManager::GetHotelOrder(hotel) < 0) return GoTo::Say("hotel_coming_soon");
	if (!HotelDataManager::IsUnLock(hotel))
		return GoTo::Say("require_unlock_hotel", {{"HOTEL", HotelDataManager::GetHotelNameI18n(hotel)}});
	if (!HotelDataManager::IsDownloaded(hotel)) {
		if (auto* list = NaviController::Open()) list->ScrollAndDownload(hotel);
		return;
	}
	UIUtils::ShowLoadIndicator();
	// The screen must wait for this callback, or it would open over the hotel that is being left.
	map->OnChooseHotel(hotel, HotelDataManager::GetMapDataById(hotel)->region_id, [open] {
		UIUtils::HideLoadIndicator();
		open();
	});
}

void GoTo::Level(int hotel) {
	InHotel(hotel, [] { UIMap::Instance()->OnClickBtnPlay(); });
}

// When all is bought it is the next hotel, which isn't open yet, or the present one.
static int HotelToImprove() {
	auto& hotels = HotelDataManager::GetListMapData();
	// From the last hotel back to the first: if 1 to 3 are unlocked and only 3 is fully upgraded,
	// it is 2.
	for (auto hotel = hotels.rbegin(); hotel != hotels.rend(); ++hotel)
		if (HotelDataManager::IsUnLock(hotel->hotel_id) && !UpgradeUtils::IsFullUpgrade(hotel->hotel_id)) return hotel->hotel_id;
	// A locked hotel is a useful answer, as InHotel then tells the player that it must be
	// unlocked.
	for (auto& hotel : hotels)
		if (!HotelDataManager::IsUnLock(hotel.hotel_id)) return hotel.hotel_id;
	return HotelDataManager::currentHotel;
}
void GoTo::Upgrade(int hotel, int item) {
	Feature(TableManager::Get().tableGlobal->upgradeUnlock, [=] {
		InHotel(hotel == -1 ? HotelToImprove() : hotel, [item] {
			auto* upgrades = UpgradeController::Open();
			if (upgrades && item > 0) upgrades->AutoSelectItem(item);
		});
	});
}

void GoTo::Feature(const UnlockData& rule, const std::function<void()>& open) {
	if (GameUtils::IsFeatureUnlocked(rule)) return open();
	// The message names the level before the rule's: a rule with level 8 shows 7.
	Say("unlock_text",
		{{"LEVEL", std::to_string(rule.level - 1)}, {"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(rule.hotel)}});
}
void GoTo::GamesRoom(bool toPrizes) {
	Feature(TableManager::Get().tableGlobal->miniGameUnlock, [=] { OpenGamesRoom(toPrizes); });
}
void GoTo::Boathouse() {
	Feature(TableManager::Get().tableGlobal->unlockTeam, [] { OpenBoathouse(); });
}
void GoTo::Event(EventTypeIngame type) {
	// A type that no feature has added does nothing.
	if (auto event = openEvent.find(type); event != openEvent.end()) event->second();
}

/*
 * Writes the balances and hotel progress of a letter into the save and loads the map again, so
 * that it is built from the new values. Apply saves the rewards first and then the hotels. If
 * there were hotels, what follows from their levels is brought up to date before the scene
 * changes.
 */
#include "game/social/mail/ForceSet.h"
#include "engine/Log.h"
#include "game/base/GameManager.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/social/mail/EmailData.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"

static void SetHotel(const HotelEmailData& values) {
	const MapData* row = HotelDataManager::GetMapDataById(values.id);
	if (!row) return Log::Error("A letter is about hotel " + std::to_string(values.id) + ", which doesn't exist");
	DataHotel& hotel = *DataManager::Get().GetDataHotel(values.id);
	// -1 leaves the lock as it is; likewise a negative coin or level further down changes nothing.
	if (values.unlock_state != -1) hotel.SetUnLock(values.unlock_state);
	if (values.unlock_state == 1) {
		hotel.RewardUnlock = 1;
		// With a total_level of 40, a level of 40 or 45 counts as completed and 39 doesn't.
		if (values.level >= row->total_level) {
			hotel.ShowCompleted = 1;
			if (values.id == 1)
				for (auto key : {"mcomplete_hotel2", "mcomplete_hotel", "open_map2"}) DataManager::Get().tutorial.SetInt(key, 1);
		}
	}
	if (values.coin >= 0) DataManager::Get().currency.SetHotelCoin(values.id, values.coin);
	if (values.level >= 0) hotel.SetLevel(values.level);
}

// Who is far beyond it needs no lesson at the wheel.
static void PassWheelTutorials() {
	auto& rows = TableManager::Get().tableTutorialMap->configs;
	auto first = std::ranges::find(rows, "mtut_spin", &TutorialData::save_key);
	// The level is read from the save, so the hotels must have been set before this is called.
	if (first == rows.end() || DataManager::Get().currency.GetLevelMap(first->hotel_id) < first->level_show) return;
	for (auto key : {"mtut_spin", "mtut_spin_end", "mtut_spin_cb"})
		if (std::ranges::find(rows, key, &TutorialData::save_key) != rows.end()) DataManager::Get().tutorial.SetInt(key, 1);
}

void ForceSet::Apply(const EmailData& letter) {
	// Noted before the values are written: this mark keeps the letter from being applied a second
	// time.
	letter.SetArrived();
	AnalyticsData report{{"change_type", "EMAIL_FORCESET"}, {"location", GameAnalytics::GetTrackingLocation()},
		{"hotel", GamePlayManager::currentHotel}, {"level_format", GameAnalytics::GetLevelFormat()}};
	// Guarded one by one, so a reward that fails doesn't hold up the rest or the hotels.
	for (auto& reward : letter.rewards) Guarded(nullptr, "letter", [&] { GameUtils::SaveForceGameReward(reward, report); });
	for (auto& hotel : letter.hotels) SetHotel(hotel);
	if (!letter.hotels.empty()) {
		AchievementManager::CatchUp();
		Social::SocialManager::SetTotalLevelsPlayed();
		PassWheelTutorials();
		GamePlayManager::Instance()->CleanEveryThing();
		GameManager::Instance()->needOpenNewestMap = true;
		GameEventManager::Instance()->chooseServerData = true;
	}
	PopupManager::CloseAllPopups();
	TopBarManager::ClearTopBarConfig();
	GameSceneManager::LoadScene("Map");
}

/*
 * Books the end of a hotel's own level, then hands a LevelResult to the steps of Won, Lost or
 * GivenUp. The booking comes first, so the steps find coins, level and lose counters up to date.
 * The result copies the counts but only refers to currentLevelData, so a step that needs the goal
 * later has to copy it.
 */
#include "game/level/LevelManager.h"
#include "game/base/GameAnalytics.h"
#include "game/data/DataCommon.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"

// However a level has ended.
static LevelResult Result(const WinReward& reward, GamePreviousState reason) {
	// Runs for a win, a loss and giving up alike, as all three build their result here.
	Deeds::Count();
	return {GamePlayManager::currentHotel, GamePlayManager::currentLevel, GamePlayManager::Instance()->currentLevelData,
		GamePlayManager::dataCount, reward, reason};
}

void LevelManager::OnGameWin(const WinReward& reward) {
	int hotelId = GamePlayManager::currentHotel;
	DataHotel& hotel = *DataManager::Get().GetDataHotel(hotelId);
	// Without an event: the counter waits for the coins that fly to it.
	CurrencyManager::AddCoin(
		hotelId, reward.Total(), false, {{"location", GameAnalytics::GetTrackingLocation()}, {"change_type", "GameWin"}});
	hotel.SetLevel(GamePlayManager::currentLevel);
	hotel.ResetAllLoseTime();
	DataManager::Get().common.TotalLevelsPlayed += 1;
	UpgradeManager::ResetCountLose();
	GameAnalytics::SetAllUserProperty("TOTAL_STAR", std::to_string(GameUtils::GetTotalStars()));
	Won.Run(Result(reward, GamePreviousState::None));
}
void LevelManager::OnGameLose() {
	UpgradeManager::CountLoseTime();
	// The reason is read from previousState, which must therefore be set before this is called.
	Lost.Run(Result({}, GamePlayManager::previousState));
}
void LevelManager::OnGiveUp() { GivenUp.Run(Result({}, GamePreviousState::None)); }
// A win passes its level to SetLevel, so with 7 saved the next one to play is 8.
int LevelManager::GetNextLevelPlay(int hotelId) { return DataManager::Get().GetDataHotel(hotelId)->Level() + 1; }

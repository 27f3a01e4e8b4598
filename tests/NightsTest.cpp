/*
 * Lets a bot play endless nights in a finished and fully upgraded hotel, once for each of the
 * five, and prints the middle results. The dice are seeded by the number of the night, so all
 * hotels and all speeds meet the same seeds. Without SEEDS three nights at one speed are played,
 * and with it that many at four speeds. The limits at the end hold for the speed of .6 alone.
 */
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/base/Dice.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/player/HotelDataManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/LevelBot.h"

// Nights in the finished hotels. All five play on one board, so all must bring about the same: SEEDS=20 prints it.
struct Nights : testing::TestWithParam<int> {};

// Sorts its own copy and takes the upper of two middle ones: 1, 2, 3, 4 gives 3. The list may not
// be empty, so SEEDS has to be at least 1.
static int Middle(std::vector<int> numbers) {
	std::ranges::sort(numbers);
	return numbers[numbers.size() / 2];
}

TEST_P(Nights, BringTheSameInEachHotel) {
	const int hotel = GetParam();
	const char* given = std::getenv("SEEDS");
	ScriptedPlayer player;
	// The hotels before this one are finished too, as they would be for a real player.
	for (int before = 1; before <= hotel; ++before)
		DataManager::Get().GetDataHotel(before)->SetLevel(HotelDataManager::GetTotalLevelGamePlay(before));
	player.Wait(5);
	PopupManager::CloseAllPopups(); // the game began with its first level
	GamePlayManager::Instance()->RefreshLevel();
	Scenes::Load("GamePlay");
	player.Wait(1);
	// Set before the upgrade.
	GamePlayManager::currentHotel = hotel;
	ASSERT_TRUE(CheatManager::Run("btnFullUpgrade"));

	LevelMode::Add({.type = LevelModeType::Endless, .data = [](int stage) {
						auto hour = GamePlayDataManager::GetLevelDataEndless(GamePlayManager::currentHotel, stage);
						// There may be no data for a stage, and then nothing is passed on
						// unchanged.
						if (hour) hour->likes = 1;
						return hour;
					}});
	GamePlayManager::SetMode(LevelModeType::Endless);
	LevelBot bot(player);
	for (double reaction : {.6, .3, 1., 1.5}) {
		if (!given && reaction != .6) continue;
		std::vector<int> likes, smiles, keys, rightKeys, hours, seconds;
		for (int night = 1; night <= (given ? std::atoi(given) : 3); ++night) {
			Dice::Seed(1'000'003 * static_cast<unsigned>(night));
			bot.reaction = reaction;
			auto result = bot.Play(hotel, 1);
			likes.push_back(result.count.likes);
			smiles.push_back(result.count.smiles);
			keys.push_back(result.count.keys);
			rightKeys.push_back(result.count.match_keys);
			hours.push_back(result.level);
			seconds.push_back(static_cast<int>(result.seconds));
		}
		std::printf(
			"hotel %d, a tap each %.1f s: %d likes, %d smiles, %d keys, %d right ones, %.1f minutes, until the %dth hour\n",
			hotel, reaction, Middle(likes), Middle(smiles), Middle(keys), Middle(rightKeys), Middle(seconds) / 60.,
			Middle(hours));
		if (reaction == .6) {
			EXPECT_GE(Middle(likes), 75);
			EXPECT_LE(Middle(likes), 180);
			EXPECT_GE(Middle(hours), 6);
		}
	}
}
INSTANTIATE_TEST_SUITE_P(Hotel, Nights, testing::Range(1, 6), testing::PrintToStringParamName());

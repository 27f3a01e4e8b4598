/*
 * Lets a bot play the levels of the event's house at three tapping speeds and counts its wins.
 * Without SEEDS there is one game per level and speed, and only the quickest bot is judged. With
 * SEEDS the counts are printed, and the share of wins in a stage is compared with the wanted one.
 */
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/base/Dice.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/ui/PopupManager.h"
#include "tests/LevelBot.h"

// How often a quick, a calm and a slow player win at the Glasshouse: from stage to stage a little less. SEEDS=10 prints each level.
TEST(GlasshouseLevels, WakingHerGetsALittleHarderFromStageToStage) {
	const char* given = std::getenv("SEEDS");
	int games = given ? std::atoi(given) : 1;
	ScriptedPlayer player;
	player.Wait(5);
	PopupManager::CloseAllPopups();
	GamePlayManager::Instance()->RefreshLevel();
	Scenes::Load("GamePlay");
	player.Wait(1);
	DataManager::Get().currency.SetLevelMap(1, 25); // likes and smiles count
	const TableEventTulip& table = *tableEventTulip;
	int house = table.bundle_game_play.hotel_id;
	LevelBot bot(player);
	constexpr double Wanted[]{.92, .88, .84, .8, .76}, Waits[]{.6, 1.2, 1.5}; // seconds between two taps
	for (auto& [number, stage] : table.stage_data) {
		int won = 0, played = 0;
		for (int level = stage.level_from; level <= stage.level_to; ++level) {
			std::string wins;
			for (double wait : Waits) {
				bot.reaction = wait;
				int before = won;
				for (int game = 1; game <= games; ++game, ++played) {
					// The seed leaves out the speed, so the three players meet the same dice:
					// level 7 in game 2 multiplies by 207.
					Dice::Seed(1'000'003 * static_cast<unsigned>(100 * game + level));
					won += bot.Play(house, level).won;
				}
				// With one game, .8 demands a win; with ten games, eight.
				if (wait == Waits[0]) { EXPECT_GE(won - before, games * .8) << "level " << level; }
				wins += " " + std::to_string(won - before);
			}
			if (given) std::printf("level %2d of the Glasshouse: won%s of %d\n", level, wins.c_str(), games);
		}
		double part = static_cast<double>(won) / played;
		if (!given) continue;
		std::printf("stage %d: %.0f %%\n", number, part * 100);
		// Stage numbers must stay within 1 to 5, the size of Wanted.
		EXPECT_NEAR(part, Wanted[number - 1], .08);
	}
}

/*
 * Decides when to offer a free mini-game board, and which game it comes from. Finished levels
 * raise two counters while the promotion is open, and ShowOffer weighs them against the table's
 * limits. The save holds whether an offer was ever made and the day a board was last solved. The
 * counters live only in memory and start at zero with each run of the program.
 */
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/TableManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/UIMiniGamePromote.h"
#include "game/player/GameUtils.h"

constexpr const char *ShowPromote = "show_promote", *PlayTime = "play_time";
static int winLevelCount = 0, loseLevelCount = 0; // since somebody asked

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }
static DataMiniGame& Save() { return dataMiniGame; }
static std::string Today() { return DateTimeUtils::ToShortDateStringExact(TimeUtils::GetGameClockTime()); }

int MiniGamePromote::GetRandomLevelToPlay() {
	auto& game = MiniGameController::currentModelGame;
	// Keeps the range valid whatever the table says: 0 to 0 becomes 1 to 1, and 5 to 3 becomes 5
	// to 5.
	int first = std::max(game.start_lvl_promote, 1);
	return Dice::Between(first, std::max(game.end_lvl_promote, first));
}
void MiniGamePromote::SetKeyPlayMiniGame() { Save().SetString(PlayTime, Today()); }

// The window opens with the promotion's own unlock and closes once the games room is unlocked.
static bool IsTimeForIt() {
	return GameUtils::IsFeatureUnlocked(Table().miniGamePromoteUnlock) && !GameUtils::IsFeatureUnlocked(Table().miniGameUnlock);
}
// Adds 1 inside the window and 0 outside, so earlier levels don't count.
void MiniGamePromote::CountWinLevel(const LevelResult&) { winLevelCount += IsTimeForIt(); }
void MiniGamePromote::CountLoseLevel(const LevelResult&) { loseLevelCount += IsTimeForIt(); }

static std::vector<MiniGameModel> GamesThatCanHelp() {
	std::vector<MiniGameModel> games;
	auto canHelp = [](auto& model) {
		return model.is_coming_soon != 1 && MiniGameController::CheckFileDownloaded(model) &&
			MiniGameController::GetVersionDownload(model) >= model.promote_require_version;
	};
	std::ranges::copy_if(tableMiniGame->config, std::back_inserter(games), canHelp);
	return games;
}
bool MiniGamePromote::ShowOffer() {
	if (!IsTimeForIt() || Save().GetString(PlayTime) == Today()) return false;
	bool isDue = winLevelCount >= Table().winCountMiniGamePromote || loseLevelCount >= Table().loseCountMiniGamePromote;
	// Without a saved offer the limits don't matter, so the first one comes at once.
	if (!isDue && Save().GetInt(ShowPromote) != 0) return false;
	auto games = GamesThatCanHelp();
	// Leaves before the counters are cleared, so an offer that is due stays due until some game
	// can be played.
	if (games.empty()) return false;
	Save().SetInt(ShowPromote, 1);
	winLevelCount = loseLevelCount = 0;
	UIMiniGamePromote::Open(Dice::Any(games));
	return true;
}
void MiniGamePromote::Forget() {
	Save().SetInt(ShowPromote, 0);
	Save().SetString(PlayTime, "");
}

#include "game/minigames/hub/MiniGamePromote.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/data/DataMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"

int MiniGamePromote::GetRandomLevelToPlay() {
	auto& game = MiniGameController::currentModelGame;
	int first = std::max(game.start_lvl_promote, 1);
	return Dice::Between(first, std::max(game.end_lvl_promote, first));
}
void MiniGamePromote::SetKeyPlayMiniGame() {
	DataManager::Get().minigame.SetString("play_time", DateTimeUtils::ToShortDateStringExact(TimeUtils::GetGameClockTime()));
}

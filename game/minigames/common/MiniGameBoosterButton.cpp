/*
 * Shows how many of one booster are left, and uses one on a tap. Use asks the running game through
 * UseBooster and takes the booster from the save after the game has accepted it. Refresh runs at
 * creation and on a BoostChangeEvent, so the number follows the save.
 */
#include "game/minigames/common/MiniGameBoosterButton.h"
#include "game/eventbus/EventManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/ui/AudioManager.h"

void MiniGameBoosterButton::Created() {
	if (auto* row = tableMiniGameBooster->GetMiniGameBoostData(type)) imgIcon->sprite = row->img;
	Get<Button>()->OnTap([this] { Use(); });
	EventManager::Subscribe<&MiniGameBoosterButton::OnBoostChange>(this);
	Refresh();
}
void MiniGameBoosterButton::Refresh() {
	int number = dataMiniGame.GetMiniGameBoosterQuantity(type);
	// With none left the plus sign stands for buying, which is what Use then does.
	txtNum->text = number > 0 ? std::to_string(number) : "+";
}
void MiniGameBoosterButton::Use() {
	IMiniGame* game = IMiniGame::Instance();
	if (!game || IMiniGame::IsCovered() || resting.Running()) return;
	AudioManager::PlayButtonAudio();
	DataMiniGame& save = dataMiniGame;
	if (save.GetMiniGameBoosterQuantity(type) < 1) return BuyBoosterPanel::Open(*game, type);
	int level = game->run.level; // the booster may solve the board
	// A refused booster leaves here, before the rest, the achievement and MinusBooster, so it
	// costs nothing.
	if (!game->UseBooster(type)) return;
	if (type != BoostType::MiniGameUndo) resting = Later(this, .5f, [] {}).Real(); // a double tap uses one, but takes back two moves
	AchievementManager::CountUseBoostMinigame();
	save.MinusBooster(type, 1,
		{{"location", GameAnalytics::GetTrackingLocation()}, {"mini_game_name", MiniGameController::currentModelGame.game_name},
			{"level", std::to_string(level)}},
		true);
}

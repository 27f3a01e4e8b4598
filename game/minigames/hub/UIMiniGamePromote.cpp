/*
 * Shows the offer of a free board with its preview, the one who asks and the reward, and starts
 * the game in promote mode. Open hands the game to InitData, whose copy the play button uses
 * later.
 */
#include "game/minigames/hub/UIMiniGamePromote.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

void UIMiniGamePromote::Open(const MiniGameModel& game) {
	if (auto* popup = PopupManager::Open<UIMiniGamePromote>("Prefabs/UI/MiniGame/UIMiniGamePromote")) popup->InitData(game);
}
void UIMiniGamePromote::InitData(const MiniGameModel& newGame) {
	game = newGame;
	std::string id = std::to_string(game.game_id);
	Templates::Open("prefabs/minigames/Preview" + id, *imgGameIcon);
	txtAsk->Show("MiniGame/promote_" + id);
	// Ids count from 1 and the list from 0: with five figures, id 3 shows index 2, while id 9 has
	// none and falls back to the first.
	size_t asking = static_cast<size_t>(game.game_id) <= spriteGames.size() ? game.game_id - 1 : 0;
	for (size_t i = 0; i < spriteGames.size(); ++i) spriteGames[i]->SetActive(i == asking);
	rewardRoot->SetUIData(TableManager::Get().tableGlobal->rewardMiniGamePromote, false);
}
void UIMiniGamePromote::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] {
		AudioManager::PlayButtonAudio();
		if (MiniGameController::InitGame(game, true)) return; // which closes all popups
		UIUtils::UnExpectedErrorNotice();
		OnHideAnimation();
	});
}

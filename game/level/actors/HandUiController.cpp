#include "game/level/actors/HandUiController.h"
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PlayerController.h"

void HandUiController::Started() {
	held->scale = {};
	Get<Button>()->OnTap([this] {
		auto player = PlayerController::Instance();
		if (player && !GamePlayManager::hasGameResult && !GamePlayManager::isPreventTouch) player->RemoveHand(handType);
	});
}

void HandUiController::Frame(float) {
	auto player = PlayerController::Instance();
	std::string holds = player ? player->PictureIn(handType) : "";
	if (holds == shown) return;
	shown = holds;
	KillTweens(this);
	if (shown.empty()) {
		Animate(this).ScaleTo(held, 0, .12f).Real();
		return;
	}
	imgFood->sprite = shown;
	held->scale = {.4f, .4f};
	Animate(this).ScaleTo(held, 1, .3f).With(Ease::BackOut).Real();
}

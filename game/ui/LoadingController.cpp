#include "game/ui/LoadingController.h"
#include "engine/ui/Canvas.h"
#include "game/base/Dice.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

LoadingController* LoadingController::Open() { return PopupManager::Open<LoadingController>("Prefabs/UI/Loading/UILoading"); }

constexpr float FillTime = 1;
constexpr int Tips = 10;
constexpr int InFront = 100; // of what the next scene shows at its start

void LoadingController::OnShow() {
	UIPopup::OnShow();
	Get<Canvas>()->order += InFront;
}
void LoadingController::Enabled() {
	instance = this;
	AudioManager::StopAll();
	ShowProgress(0);
	static int tip = 0;
	tip = (tip + Dice::Between(0, Tips - 2)) % Tips + 1; // any but the last one
	txtTips->Show("Loading/tip_" + std::to_string(tip));
}
void LoadingController::ShowProgress(float part) {
	imgFillAmount->fill = part;
	txtLoading->Show("loading", {{"NUM", std::to_string(static_cast<int>(part * 100))}});
}
Tween LoadingController::FillBar() {
	Tween fill = Animate(this);
	fill.Count(imgFillAmount->fill, 1.f, FillTime, [this](float part) { ShowProgress(part); });
	return fill.Real(); // somebody may be leaving a paused level
}

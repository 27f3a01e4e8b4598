/*
 * Shows the sweets of the running level and lets served ones fly to their counter. The number
 * comes from APIManager each time, so nothing is counted here.
 */
#include "game/collections/lanterns/CandyGamePlayController.h"
#include "engine/Tween.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/level/ui/UiCanvasGameplay.h"

using namespace EventHalloween;

void CandyGamePlayController::CheckShowCandyIcon() {
	bool isShown = GamePlayManager::currentMode == LevelModeType::Normal && APIManager::BringsCandy();
	root->SetActive(isShown);
	iconDouble->SetActive(APIManager::HasDoubleCandy());
	if (isShown) ShowNumber();
}
void CandyGamePlayController::ShowNumber() {
	constexpr int Cured = 8; // sweets
	int candy = APIManager::GetNumCandyLevelAdd();
	txtNumCandy->text = std::to_string(candy);
	// Green and blue rise together, so the red fades: 0 sweets give 70, 4 give 125, 8 or more give
	// 180. Multiplying first keeps the whole-number division from losing the steps.
	auto pale = static_cast<uint8_t>(70 + 110 * std::min(candy, Cured) / Cured);
	nose->colour = {255, pale, pale};
}

void CandyGamePlayController::Take(Object& from, int number) {
	auto* counter =
		UiCanvasGameplay::Exists() ? UiCanvasGameplay::Instance()->object->GetBelow<CandyGamePlayController>() : nullptr;
	// Without a counter on the screen nothing flies; the sweet is counted elsewhere.
	if (!counter) return;
	auto arrive = [counter] {
		counter->ShowNumber();
		Animate(counter).ScaleTo(counter->root, 1.2f, .1f).ScaleTo(counter->root, 1, .15f).Real();
	};
	EffectManager::CreatAnimBrought("candy", from, number, *counter->root, arrive);
}

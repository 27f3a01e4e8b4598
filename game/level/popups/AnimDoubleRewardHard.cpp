/*
 * Plays the badge in a chain of steps: it pops up, rests, jumps to the target while shrinking, and
 * gives way to the tag and a fading flare on landing. onFinish is called at the landing, after 0.2
 * + 0.2 + 0.4 + 0.35 = 1.15 seconds, and must not be empty.
 */
#include "game/level/popups/AnimDoubleRewardHard.h"
#include "engine/ui/Localised.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"

void AnimDoubleRewardHard::ShowAnim(int times, std::function<void()> onFinish) {
	txtCoinValue->text = "x" + std::to_string(times);
	object->SetActive(true);
	// From nothing, so that the first step makes it grow.
	bgCoin->scale = {};
	AudioManager::PlayAudio("Click_Boost");
	auto land = [this, times, onFinish = std::move(onFinish)] {
		bgCoin->SetActive(false);
		stays->SetActive(true);
		stays->GetBelow<Localised>()->Show("txt_bonus_hard", {{"VALUE", std::to_string(times)}});
		flare->SetActive(true);
		flare->SetWorldAt(targetMove->WorldAt());
		Animate(this).FadeTo(flare, 0, 0.5f).Real();
		onFinish();
		AudioManager::PlayAudio("Using_Boost_Gp");
	};
	auto jump = [this, land] {
		Animate(this).ScaleTo(bgCoin, 0.8f, 0.35f).Real();
		MoveLine(*bgCoin, targetMove->WorldAt(), 0.35f, 1).Real().Done(land);
	};
	Animate(this).ScaleTo(bgCoin, 1.3f, 0.2f).ScaleTo(bgCoin, 1, 0.2f).Wait(0.4f).Call(jump).Real();
}

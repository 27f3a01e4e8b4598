/*
 * Draws one step of the ladder and plays its two animations. Init fills in what stays the same,
 * ShowProgress what changes. The animations change the same images, so ShowProgress has to be
 * called again afterwards to settle them.
 */
#include "game/videos/WatchAdsItem.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardBubble.h"
#include "game/ui/AudioManager.h"

void WatchAdsItem::Init(const WatchAdsData& step, bool isLast) {
	bool isChest = step.type == 1;
	imgIcon->sprite = isChest ? "gift" : GameUtils::GetRewardIcon(step.reward[0]);
	txtAmount->text = isChest ? "?" : GameUtils::GetRewardText(step.reward[0]);
	txtNumber->text = step.progress_number.empty() ? std::to_string(step.id) : step.progress_number;
	// The path leads to the next item, and the last one has none.
	progressRoot->SetActive(!isLast);
	btnReward->OnTap([this, rewards = step.reward] { RewardBubble::Show(*btnReward->object, rewards); });
}
void WatchAdsItem::ShowProgress(int steps) {
	imgStar->sprite = steps > 0 ? "star" : "star-off";
	now->SetActive(steps == 0);
	taken->SetActive(steps > 0);
	// With 1 the star is reached but the path beyond it is empty; from 2 on the next star is
	// reached as well, so it is full.
	imgProgress->fill = steps > 1 ? 1 : 0;
}

void WatchAdsItem::PlayAnimSlider(std::function<void()> done) {
	Animate(this).Count(0.f, 1.f, .6f, [this](float part) { imgProgress->fill = part; }).Real().Done(std::move(done));
}
void WatchAdsItem::PlayRotateAnim(std::function<void()> done) {
	Ref<Object> star = imgStar->object;
	imgStar->sprite = "star";
	AudioManager::PlayAudio("Clean_Done");
	Animate(this)
		.ScaleTo(star, 1.4f, .2f)
		.ScaleTo(star, 1, .2f)
		.TurnTo(star, 20, .2f)
		.TurnTo(star, -3, .15f)
		.TurnTo(star, 0, .1f)
		.Real();
	// Has a timer of its own, so `done` comes half a second after the star lights up and doesn't
	// wait for the last turn.
	Later(this, .5f, std::move(done)).Real();
}

/*
 * Shows rewards in a gift box that shakes, bursts and lets out one cell for each, which a tap then
 * sends to the top bar. With addReward, Open saves them before any of this is seen, so the
 * animation only shows what is already done. Without a box onClaim is called at once, otherwise
 * when the box hides.
 */
#include "game/core/UIGameReward.h"
#include "engine/Template.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/core/AudioManager.h"
#include "game/core/FlyingReward.h"
#include "game/core/GameUtils.h"
#include "game/core/PopupManager.h"
#include "game/core/TopBarManager.h"

// Fashion is shown even with a number of 0; other types need at least 1.
static bool IsShown(const GameRewardItem& reward) { return reward.number > 0 || reward.type == RewardType::FASHION; }

void UIGameReward::Open(UIRewardBoxData data, const AnalyticsData& analytic) {
	bool hasAny = std::any_of(data.rewards.begin(), data.rewards.end(), IsShown);
	auto* box = hasAny ? PopupManager::Open<UIGameReward>("Prefabs/GiftBox/UIGiftBox") : nullptr;
	if (box) // its counters go on showing what the player had until the rewards arrive there
		TopBarManager::ShowTopBar(*box,
			{.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .hotelId = data.hotelId, .updateText = false});
	// Saves the whole list, including the entries that are dropped below because they aren't
	// shown.
	if (data.addReward) GameUtils::SaveListGameRewardItem(data.rewards, !box, analytic);
	if (!box) {
		if (data.onClaim) data.onClaim();
		return;
	}
	std::erase_if(data.rewards, std::not_fn(IsShown));
	box->hideCallBack = std::move(data.onClaim);
	box->SetUIData(data);
}

void UIGameReward::SetUIData(const UIRewardBoxData& data) {
	rewards = data.rewards;
	header->SetActive(!data.headerText1.empty());
	if (!data.headerText1.empty()) txtText1->Show(data.headerText1);
	for (auto& reward : rewards) {
		Object* cell = Templates::Open("prefabs/parts/RewardCell", *grid);
		cell->GetBelow<Icon>()->sprite = GameUtils::GetRewardIcon(reward);
		cell->Find("txtAmount")->Get<Text>()->text = GameUtils::GetRewardText(reward);
		cell->scale = {};
	}
	Animate(this).Wait(.4f).TurnTo(boxUI, 8, .1f).TurnTo(boxUI, -8, .2f).TurnTo(boxUI, 6, .15f).TurnTo(boxUI, 0, .1f).Real();
	// Runs beside the shaking, which lasts from .4 to .95 seconds. The box begins to grow at .9
	// and is gone at 1.2, and only then do the cells come out.
	Animate(this).Wait(.9f).ScaleTo(boxUI, 1.25f, .15f).ScaleTo(boxUI, 0, .15f).Done([this] { ShowRewards(); }).Real();
}
void UIGameReward::ShowRewards() {
	AudioManager::PlayAudio("Open_Gift");
	glow->SetActive(true);
	float delay = 0;
	for (auto& cell : grid->Children()) {
		Animate(this).Wait(delay).ScaleTo(cell.get(), 1.4f, .3f).With(Ease::BackOut).Real();
		delay += .06f;
	}
	// Three cells start at 0, .06 and .12 seconds and leave delay at .18, so a tap counts from .38
	// seconds on.
	Animate(this)
		.Wait(delay + .2f)
		.Call([this] {
			txtTap->SetActive(true);
			canClaim = true;
		})
		.Real();
}

void UIGameReward::OnClickBtnOutSide() {
	// Earlier taps do nothing, and only the first one after that gets through, so the rewards fly
	// once.
	if (!std::exchange(canClaim, false)) return;
	txtTap->SetActive(false);
	glow->SetActive(false);
	for (size_t i = 0; i < rewards.size(); ++i) {
		// SetUIData made the cells in the order of the rewards, so one index fits both.
		Object& cell = *grid->Children()[i];
		FlyingReward::ToTopBar(rewards[i], cell);
		cell.alpha = 0;
	}
	Later(this, 1.2f, [this] { OnHideAnimation(); }).Real();
}

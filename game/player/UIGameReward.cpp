/*
 * Grants rewards, or takes them as granted, and then plays the box: it flies in, shakes, bursts
 * and leaves a grid that a tap sends to the top bar. If other things come first, the rewards are
 * saved at once and only the showing waits. If no box appears, the claim callback still runs.
 */
#include "game/player/UIGameReward.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Screen.h"
#include "game/player/GameUtils.h"
#include "game/player/OnTheWay.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Postponed.h"

// Its counters go on showing what the player had until the rewards arrive there. Its coins are of the hotel that gets some.
static TopBarConfig BarFor(const UIRewardBoxData& data) {
	TopBarConfig bar = data.customizeTopBar.value_or(TopBarConfig{{TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}});
	auto coins = std::find_if(data.rewards.begin(), data.rewards.end(),
		[](auto& reward) { return reward.type == RewardType::Coin && reward.IsShown(); });
	if (coins != data.rewards.end()) bar.hotelId = GameUtils::GetRewardHotel(*coins);
	bar.updateText = !data.addReward;
	return bar;
}

void UIGameReward::Open(UIRewardBoxData data, const AnalyticsData& analytic) {
	bool hasAny = std::any_of(data.rewards.begin(), data.rewards.end(), std::mem_fn(&GameRewardItem::IsShown));
	auto later = [data]() mutable {
		// By then the rewards are saved, so the second call must not grant them again.
		data.addReward = false;
		Open(data);
	};
	if (hasAny && Postponed::Add(later)) {
		if (data.addReward) GameUtils::SaveListGameRewardItem(data.rewards, true, analytic);
		return;
	}
	auto* box = hasAny ? PopupManager::Open<UIGameReward>("Prefabs/GiftBox/UIGiftBox") : nullptr;
	// Made before the bar refreshes its counters below, and kept until the tap.
	if (box && !data.addReward) box->onTheWay = std::make_shared<OnTheWay>(data.rewards);
	if (box) TopBarManager::ShowTopBar(*box, BarFor(data));
	// With a box no events are raised, since the counters have to wait for the flight. Without one
	// the events update them at once.
	if (data.addReward) GameUtils::SaveListGameRewardItem(data.rewards, !box, analytic);
	if (!box) {
		if (data.onClaim) data.onClaim();
		return;
	}
	box->hideCallBack = std::move(data.onClaim);
	box->SetUIData(data);
}

void UIGameReward::SetUIData(const UIRewardBoxData& data) {
	rewards = data.rewards;
	header->SetActive(!data.headerText1.empty());
	if (!data.headerText1.empty()) txtText1->Show(data.headerText1, data.headerParameters);
	if (data.from) {
		Screen::Get().LayoutNow(); // the box has just appeared
		boxUI->SetWorldAt(Screen::MiddleOf(*data.from));
		boxUI->scale = {.3f, .3f};
		Animate(this).MoveTo(boxUI, {}, .4f).Real();
		Animate(this).ScaleTo(boxUI, 1, .4f).Real();
	}
	Animate(this).Wait(.4f).TurnTo(boxUI, 8, .1f).TurnTo(boxUI, -8, .2f).TurnTo(boxUI, 6, .15f).TurnTo(boxUI, 0, .1f).Real();
	// This runs beside the shaking, which ends at 0.95 s. The box starts to grow at 0.9 s and has
	// vanished at 1.2 s, when the rewards appear; they can be taken 0.8 s later.
	Animate(this).Wait(.9f).ScaleTo(boxUI, 1.25f, .15f).ScaleTo(boxUI, 0, .15f).Done([this] { ShowRewards(); }).Real();
}
void UIGameReward::ShowRewards() {
	AudioManager::PlayAudio("Open_Gift");
	glow->SetActive(true);
	grid->SetUIData(rewards);
	FitGrid();
	Animate(this)
		.Wait(.8f)
		.Call([this] {
			txtTap->SetActive(true);
			canClaim = true;
			opened(*this);
		})
		.Real();
}
// Many rewards get smaller, and more of them stand side by side, so that header and hint stay free.
void UIGameReward::FitGrid() {
	// The largest scale wins, and of equal ones that with the fewest columns. If 5 columns want
	// 1000 x 940 the scale is 0.5; if 10 want 2000 x 470 it is 0.65, so 10 are taken. The
	// template's own scale is the upper limit, and its columns must not exceed 12.
	constexpr Vec2 room{1300, 470};
	constexpr int most = 12;
	auto* cells = grid->Get<Grid>();
	float scale = 0;
	int columns = 0;
	for (int tried = cells->columns; tried <= most; ++tried) {
		cells->columns = tried;
		Vec2 size = cells->Wanted();
		float fitting = std::min({grid->object->scale.x, room.x / size.x, room.y / size.y});
		if (fitting > scale) scale = fitting, columns = tried;
	}
	cells->columns = columns;
	grid->object->scale = {scale, scale};
}

void UIGameReward::OnClickBtnOutSide() {
	// Taps before the rewards can be taken do nothing, nor does a second one during the flight.
	if (!std::exchange(canClaim, false)) return;
	for (auto& object : {txtTap, glow, header}) object->SetActive(false);
	onTheWay = nullptr;
	grid->FlyToTopbar();
	Later(this, 1.5f, [this] { OnHideAnimation(); }).Real();
}

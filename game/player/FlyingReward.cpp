/*
 * Flies a copy of a reward's icon from where it was won to a counter on the top bar, or lets it
 * rise and fade. Make opens the prefab and fills it for both. On the way to the bar, Arrive takes
 * over at the end: it pulses the counter, tells of the change and destroys the copy.
 */
#include "game/player/FlyingReward.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

// What no counter on the screen shows goes into the backpack.
static TopBarCounter* CounterOf(RewardType type) {
	auto* counter = TopBarCounter::Latest(RewardKinds::Of(type).counter);
	return counter ? counter : TopBarCounter::Latest(TopBarItem::Boost);
}
static std::function<void()> WhileThere(Object& caller, std::function<void()> call) {
	// Both are tested when the call is due, so `done` is dropped if the object has gone by then,
	// and may be empty.
	return [caller = Ref(&caller), call = std::move(call)] {
		if (caller && call) call();
	};
}

FlyingReward* FlyingReward::Make(const char* path, const GameRewardItem& reward, Object& from) {
	Object* copy = Templates::Open(path, PopupManager::UiCanvas());
	if (!copy) return nullptr;
	Screen::Get().LayoutNow(); // the bar may have appeared in this frame
	copy->SetWorldAt(Screen::MiddleOf(from));
	auto* flying = copy->Get<FlyingReward>();
	flying->imgIcon->sprite = GameUtils::GetRewardIcon(reward);
	if (flying->txtReward) flying->txtReward->text = GameUtils::GetRewardText(reward);
	return flying;
}

void FlyingReward::ToTopBar(const GameRewardItem& reward, Object& from, std::function<void()> done) {
	auto* flying = Make("prefabs/giftbox/OneItemReward", reward, from);
	// Without a copy to show, `done` is still called, so that whoever waits for it goes on.
	if (!flying) return WhileThere(from, std::move(done))();
	TopBarCounter* counter = CounterOf(reward.type);
	Vec2 aboveTheScreen{0, 6.4f};
	AudioManager::PlayAudio("Clean_Done");
	MoveLine(*flying->object, counter ? counter->imgIcon->object->WorldAt() : aboveTheScreen)
		.Done([flying, type = reward.type, done = WhileThere(from, std::move(done))] { flying->Arrive(type, done); })
		.Real(); // presents are claimed while a level stands still, too
}

void FlyingReward::Arrive(RewardType type, std::function<void()> done) {
	imgIcon->object->SetActive(false);
	flareLine->SetActive(false);
	flareTopbar->SetActive(true);
	// Looked up again, because the counter chosen at the start may have gone during the flight.
	if (auto* counter = CounterOf(type)) counter->Pulse();
	// Telling waits until now, so a reward granted silently starts its count when the icon
	// arrives.
	if (auto tell = RewardKinds::Of(type).changed) tell();
	AudioManager::PlayAudio("Open_Small_Gift");
	Animate(this).ScaleTo(flareTopbar, 1.6f, 0.5f).Real();
	Animate(this).FadeTo(flareTopbar, 0, 0.5f).Real().Done([this, done = std::move(done)] {
		object->Destroy();
		done();
	});
}

void FlyingReward::Rise(const GameRewardItem& reward, Object& from, Ref<Button> pressed, float seconds, float height) {
	auto* flying = Make("prefabs/giftbox/ItemFlySimple", reward, from);
	if (!flying) return;
	// Locked after the copy has opened, as nothing would unlock it otherwise.
	if (pressed) pressed->locked = true;
	Ref<Object> item = flying->object;
	AudioManager::PlayAudio("Open_Gift");
	// With one second, the icon stays whole for 0.7 and fades for 0.3, so the fade ends with the
	// movement.
	Animate(flying).Wait(seconds * 0.7f).FadeTo(item, 0, seconds * 0.3f).Real();
	auto vanish = [item, pressed] {
		item->Destroy();
		if (pressed) pressed->locked = false;
	};
	Animate(flying).MoveBy(item, {0, height}, seconds).Done(vanish).Real();
}

#include "game/player/FlyingReward.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

static TopBarItem ItemOf(RewardType type) {
	switch (type) {
	case RewardType::Coin: return TopBarItem::Coin;
	case RewardType::Gem: return TopBarItem::Gem;
	case RewardType::HEART:
	case RewardType::InfiniteLives: return TopBarItem::Heart;
	case RewardType::CARD_FASHION: return TopBarItem::Card;
	case RewardType::CARD_DECO: return TopBarItem::CardDeco;
	case RewardType::RUBY: return TopBarItem::Ruby;
	case RewardType::MINI_GAME_STONE: return TopBarItem::Stone;
	case RewardType::Candy: return TopBarItem::Candy;
	case RewardType::FISH_CARD: return TopBarItem::FishCard;
	case RewardType::SEASHELL: return TopBarItem::Seashell;
	default: return TopBarItem::Boost;
	}
}
static std::function<void()> WhileThere(Object& caller, std::function<void()> call) {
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
	if (!flying) return WhileThere(from, std::move(done))();
	TopBarItem item = ItemOf(reward.type);
	TopBarCounter* counter = TopBarCounter::Latest(item);
	Vec2 aboveTheScreen{0, 6.4f};
	AudioManager::PlayAudio("Clean_Done");
	MoveLine(*flying->object, counter ? counter->imgIcon->object->WorldAt() : aboveTheScreen)
		.Done([flying, item, done = WhileThere(from, std::move(done))] { flying->Arrive(item, done); })
		.Real(); // presents are claimed while a level stands still, too
}

void FlyingReward::Arrive(TopBarItem item, std::function<void()> done) {
	imgIcon->object->SetActive(false);
	flareLine->SetActive(false);
	flareTopbar->SetActive(true);
	if (auto* counter = TopBarCounter::Latest(item)) counter->Pulse();
	CurrencyManager::RaiseCurrencyEvent();
	AudioManager::PlayAudio("Open_Small_Gift");
	Animate(this).ScaleTo(flareTopbar, 1.6f, 0.5f).Real();
	Animate(this).FadeTo(flareTopbar, 0, 0.5f).Real().Done([this, done = std::move(done)] {
		object->Destroy();
		done();
	});
}

void FlyingReward::Rise(const GameRewardItem& reward, Object& from, std::function<void()> done, float seconds, float height) {
	auto* flying = Make("prefabs/giftbox/ItemFlySimple", reward, from);
	if (!flying) return WhileThere(from, std::move(done))();
	Ref<Object> item = flying->object;
	AudioManager::PlayAudio("Open_Gift");
	Animate(flying).Wait(seconds * 0.7f).FadeTo(item, 0, seconds * 0.3f).Real();
	auto vanish = [item, done = WhileThere(from, std::move(done))] {
		item->Destroy();
		done();
	};
	Animate(flying).MoveBy(item, {0, height}, seconds).Done(vanish).Real();
}

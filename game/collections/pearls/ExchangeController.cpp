/*
 * Lists the octopus's offers as rows and runs a swap from the tap to the reward.
 * ExchangeManager::Exchange books the swap at once; only then do the arms shake, with touches
 * blocked, and afterwards the list is rebuilt and the reward popup opens. Refresh updates the rows
 * in place, while ShowOffers makes them anew in sorted order.
 */
#include "game/collections/pearls/ExchangeController.h"
#include "engine/Template.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/TipText.h"

using namespace EventOcean::ExchangeTab;

void ExchangeItem::Init(const ExchangeItemConfig& item) {
	exchangeItem = item;
	// The item must hold at least one reward. The sorted list that ShowOffers uses has dropped
	// those without.
	auto& reward = item.exchangedItem[0];
	imgReward->sprite = GameUtils::GetRewardIcon(reward);
	txtNumReward->text = GameUtils::GetRewardText(reward);
	txtNumFishCard->text = txtNumFishCardDis->text = "x" + std::to_string(ExchangeManager::GetPrice(item));
	btnExchangeDis->OnTap([this] { TipText::Create(*btnExchangeDis->object, "Ocean/txt_exchange_dis2"); });
	Refresh();
}
// Exactly one of the three buttons is active: with 2 swaps left and too few cards it is
// btnExchangeDis, with 0 left it is btnOutOfChance.
void ExchangeItem::Refresh() {
	int left = ExchangeManager::GetChanceLeft(exchangeItem);
	bool canExchange = ExchangeManager::CanExchange(exchangeItem);
	txtChanceLeft->Show(
		"Ocean/txt_chance_left", {{"LEFT", std::to_string(left)}, {"CHANCE", std::to_string(exchangeItem.chance)}});
	txtChanceLeft->object->SetActive(left > 0);
	btnExchange->object->SetActive(canExchange);
	btnExchangeDis->object->SetActive(left > 0 && !canExchange);
	btnOutOfChance->SetActive(!left);
}

void ExchangeController::ShowOffers() {
	offers->DestroyChildren();
	for (auto& item : ExchangeManager::SortExchangeItemsByChancesUsed()) {
		auto* row = Templates::Open("prefabs/ui/eventocean/ExchangeItem", *offers)->Get<ExchangeItem>();
		row->Init(item);
		row->btnExchange->OnTap([this, item] { Exchange(item); });
	}
}
void ExchangeController::Refresh() {
	offers->EachBelow<ExchangeItem>([](auto& row) { row.Refresh(); });
}

void ExchangeController::Exchange(const ExchangeItemConfig& item) {
	if (!ExchangeManager::Exchange(item)) return;
	// The item is copied here because ShowOffers destroys the rows, and with them the tap handler
	// that holds the one referred to.
	ShakeHands([this, item] {
		ShowOffers();
		UIGameReward::Open({.rewards = {item.exchangedItem[0]},
			.addReward = false,
			.customizeTopBar =
				TopBarConfig{{TopBarItem::Gem, TopBarItem::Boost, TopBarItem::Heart, TopBarItem::FishCard, TopBarItem::Seashell}},
			.from = arms.empty() ? object : arms.back().Get()});
	});
}
void ExchangeController::ShakeHands(std::function<void()> then) {
	constexpr float Swing = 16, Time = .07f; // degrees, and seconds of a quarter
	preventTouch->object->SetActive(true);
	txtOctopus->Show("Ocean/octopus_deal");
	Tween shaking = Animate(this);
	for (auto& arm : arms) {
		shaking.Call([] { AudioManager::PlayAudio("Sound_Button"); });
		// The turns of 16, -32 and 16 degrees add up to 0, so each arm ends as it began.
		shaking.TurnBy(arm, Swing, Time).TurnBy(arm, -2 * Swing, Time).TurnBy(arm, Swing, Time);
	}
	auto end = [this, then = std::move(then)] {
		preventTouch->object->SetActive(false);
		txtOctopus->Show("Ocean/octopus_again");
		then();
	};
	shaking.Done(end).Real();
}

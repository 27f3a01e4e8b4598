/*
 * Photographs the wardrobe, the offer of an outfit and an outfit as a present, with the fashion
 * cards set to 8 beforehand.
 */
#include "game/decorate/outfits/UIBuyFashion.h"
#include "game/decorate/outfits/UIFashion.h"
#include "game/player/CurrencyManager.h"
#include "game/player/UIGameReward.h"
#include "tools/pictures/Photographer.h"

static const Pictures wardrobe("wardrobe", 2, 11, [](Photographer& player) {
	CurrencyManager::SetFashionCard(8);
	player.Show("wardrobe", UIFashion::Open);
	player.Show("wardrobe-hers", [] { UIFashion::Open()->Get<Tabs>()->Choose(1); });
	player.Show("wardrobe-thread", [&] {
		auto* wardrobe = UIFashion::Open();
		player.Wait(.6);
		// The item is chosen through its data instead of a tap, after a wait that gives the popup
		// time to fill its items.
		wardrobe->OnSelectedFashion(wardrobe->items[2]->data);
		player.Tap("btnBuyCard");
	});
	player.Show("outfit-offer", UIBuyFashion::Open);
	player.Show("present-outfit", [] {
		UIGameReward::Open(
			{.rewards = {{.type = RewardType::Gem, .number = 100}, {.type = RewardType::FASHION, .fashion_id = 13}},
				.addReward = false});
	});
});

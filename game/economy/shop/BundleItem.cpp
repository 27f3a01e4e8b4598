/*
 * Fills a bundle's card from its table row and sells it through ShopController on a tap.
 */
#include "game/economy/shop/BundleItem.h"
#include "game/economy/shop/ShopController.h"
#include "game/economy/shop/ShopOffers.h"

void BundleItem::Init(const BundleItemData& data) {
	txtName->Show("Shop/bundle_" + std::to_string(data.id));
	imgIcon->sprite = data.image;
	// The gems must be the first reward: this number comes from there, while the arrow below gets
	// Gem as the kind to leave out.
	txtGem->text = std::to_string(data.rewards[0].number);
	rewardArrow->SetUIData(data.rewards, false, {RewardType::Gem});
	price->Show(data.productId, data.sale);
	mostPopular->SetActive(data.item_type == 1);
	bestValue->SetActive(data.item_type == 2);
	btnBuy->OnTap([offer = ShopOffers::Of(data)] { ShopController::BuyProduct(offer); });
}

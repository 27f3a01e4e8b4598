#pragma once
#include "game/data/ShopTables.h"
#include "game/economy/Offer.h"

// What the shop's tables sell for money.
namespace ShopOffers {
Offer Of(const BundleItemData& bundle);
Offer Of(const IAPItemData& pack);
std::vector<Offer> GetAll();
}

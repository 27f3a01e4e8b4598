#pragma once
#include "game/data/ShopTables.h"
#include "game/economy/Offer.h"

struct Payment;

// What the shop's tables sell for money.
namespace ShopOffers {
Offer Of(const BundleItemData& bundle);
Offer Of(const IAPItemData& pack, int buy2Get1 = -1); // which of these offers runs
std::vector<Offer> GetAll();
std::optional<Offer> Noted(const Payment& payment);
}

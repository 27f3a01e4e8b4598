#pragma once
#include "game/economy/Offer.h"

struct Payment;
struct TulipPackData;

// What the Glasshouse sells: one pack after the other, each once in a run.
namespace TulipPackManager {
const TulipPackData* GetAvailablePackData(); // none: there is nothing to sell now
bool IsBuyPackId(int packId);                // in this run
Offer MakeOffer(const TulipPackData& pack);
std::vector<Offer> GetOffers();
std::optional<Offer> Noted(const Payment& payment);
}

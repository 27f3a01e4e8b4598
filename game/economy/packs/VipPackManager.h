#pragma once
#include "game/base/DateTime.h"
#include "game/economy/Offer.h"

struct VipPackData;

// What the player can do with a VIP pack now.
ENUM(VipState, Offline, Buy, Wait, Claim)

// Packs that bring something at once, and a gift on each of the following days. They run on the server's clock: nothing is sold or
// given before a login has brought it.
namespace VipPackManager {
std::vector<Offer> GetOffers();
Offer MakeOffer(const VipPackData& pack);
const VipPackData& GetPack(int number); // 1 or 2

bool IsUnLock(); // for ever, once one was bought
VipState GetState(const VipPackData& pack);
struct Period {
	DateTime bought, end;
};
Period GetPeriod(const VipPackData& pack);         // the server's time
int GetTimeRemaining(const VipPackData& pack);     // seconds until it ends
int GetTimeNextClaim(const VipPackData& pack);     // and until the next gift
int GetTotalClaimRemaing(const VipPackData& pack); // how many gifts can still be had
bool Claim(const VipPackData& pack);               // marks today's gift as taken; false: there is none
bool HasClaimAvailable();
bool ShowFirstGift(); // an automatic popup
}

#pragma once
#include "game/data/OutfitTables.h"
#include "game/economy/Offer.h"

// The staff's outfits: who may have which, what they cost, and what is worn now.
namespace FashionManager {
bool IsWaiters(const Fashion::FashionData& outfit); // or else the receptionist's
bool IsWorn(const Fashion::FashionData& outfit);
bool CheckIsUnlockHotel(const Fashion::FashionData& outfit); // the player has won its level
bool CheckIsOwnThisFashion(const Fashion::FashionData& outfit);
bool CheckIsUnlockThisFashion(const Fashion::FashionData& outfit); // it can be bought, or is owned

// ---- getting one
// Thread that is missing can be paid with gems.
struct Payment {
	int cards = 0, missing = 0, gems = 0;
};
Payment GetPayment(const Fashion::FashionData& outfit); // as much thread as the player has
// Pays, and puts it on.
void Buy(const Fashion::FashionData& outfit, const Payment& payment);
void Wear(const Fashion::FashionData& outfit);
// In a level the staff wear their uniforms, elsewhere what the player chose for them.
void DressStaff(const std::string& scene);

// ---- for money
Offer MakeOffer(const Fashion::FashionData& outfit);
std::vector<Offer> GetOffers();                               // of all that are ever sold
std::vector<Fashion::FashionData> FindListRecommendFashion(); // what the player can buy now, in the order of the hotels

// ---- texts
std::string GetName(const Fashion::FashionData& outfit); // a term
std::string GetUnlockText(const Fashion::FashionData& outfit);
std::string GetBonusText(const Fashion::FashionData& outfit); // a line for each
}

#pragma once
#include "game/data/OutfitTables.h"

// The staff's outfits: who may have which, and what they wear now.
namespace FashionManager {
bool CheckIsUnlockHotel(const Fashion::FashionData& outfit); // the player has won its level
bool CheckIsOwnThisFashion(const Fashion::FashionData& outfit);
bool CheckIsUnlockThisFashion(const Fashion::FashionData& outfit); // it can be bought, or is owned

bool IsWaiters(const Fashion::FashionData& outfit); // or else the receptionist's
bool IsWorn(const Fashion::FashionData& outfit);
void Own(const Fashion::FashionData& outfit);
void Wear(const Fashion::FashionData& outfit);
// In a level the staff wear their uniforms, elsewhere what the player chose for them.
void DressStaff(const std::string& scene);
}

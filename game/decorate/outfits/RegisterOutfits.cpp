#include "engine/Scenes.h"
#include "game/decorate/outfits/FashionManager.h"

void RegisterOutfits() { Scenes::Loaded().Add<&FashionManager::DressStaff>(); }

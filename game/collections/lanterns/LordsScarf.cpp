/*
 * Shows or hides the scarf through its image's alpha alone, 255 or 0.
 */
#include "game/collections/lanterns/LordsScarf.h"
#include "game/collections/lanterns/APIManager.h"

void LordsScarf::Refresh() { Get<Image>()->colour.a = EventHalloween::APIManager::HasDoubleCandy() ? 255 : 0; }

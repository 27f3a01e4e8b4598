/*
 * Paints a wardrobe entry from data, which must be set before Refresh. Each call sets all parts
 * anew, so nothing of an earlier state stays behind.
 */
#include "game/decorate/outfits/FashionItem.h"
#include "game/decorate/outfits/FashionManager.h"

void FashionItem::Refresh(bool isViewed) {
	bool isLocked = !FashionManager::CheckIsUnlockThisFashion(data);
	imgCharacter->drawing = data.prefab_name;
	txtName->Show(FashionManager::GetName(data));
	txtName->object->SetActive(!isLocked);
	imgHightLight->SetActive(isViewed);
	currentBG->SetActive(FashionManager::IsWorn(data));
	lockIcon->SetActive(isLocked);
	// A locked outfit of hotel 3 shows "hotel-icon-3"; an unlocked one, or one without a hotel,
	// clears the sprite.
	imgHotel->sprite = isLocked && data.unlock_hotel_id > 0 ? "hotel-icon-" + std::to_string(data.unlock_hotel_id) : "";
	txtLevel->text = data.unlock_hotel_level > 0 ? std::to_string(data.unlock_hotel_level) : "";
}

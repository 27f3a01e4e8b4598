#include "game/decorate/outfits/FashionItem.h"
#include "game/decorate/outfits/FashionManager.h"

Colour FashionItem::ColourOf(const Fashion::FashionData& outfit) {
	return FashionManager::CheckIsUnlockThisFashion(outfit) ? Colour() : Colour{128, 128, 128, 255};
}

void FashionItem::Refresh(bool isViewed) {
	bool isLocked = !FashionManager::CheckIsUnlockThisFashion(data);
	imgCharacter->drawing = data.prefab_name;
	imgCharacter->tint = ColourOf(data);
	txtName->Show(FashionManager::GetName(data));
	imgHightLight->SetActive(isViewed);
	currentBG->SetActive(FashionManager::IsWorn(data));
	lockIcon->SetActive(isLocked);
	imgHotel->sprite = isLocked && data.unlock_hotel_id > 0 ? "hotel-icon-" + std::to_string(data.unlock_hotel_id) : "";
	txtLevel->text = data.unlock_hotel_level > 0 ? std::to_string(data.unlock_hotel_level) : "";
}

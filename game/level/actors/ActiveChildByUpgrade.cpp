/*
 * Keeps count of the pieces by switching their objects on and off; there is no other counter.
 * Taking frees a place, and adding fills the first free one.
 */
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/UpgradeManager.h"

size_t ActiveChildByUpgrade::Quantity() const {
	auto* upgrade = UpgradeManager::GetUpgradeData(object->name);
	// Without an upgrade or a quantity all pieces may be used. Of 6 pieces a quantity of 4 allows
	// 4, and one of 9 allows 6.
	if (!upgrade || upgrade->quantity < 1) return listObject.size();
	return std::min(listObject.size(), static_cast<size_t>(upgrade->quantity));
}
void ActiveChildByUpgrade::Enabled() {
	for (auto& piece : listObject) piece->SetActive(false);
	if (!hideAllChildWhenStart) Fill();
}

Object* ActiveChildByUpgrade::Find(const std::string& itemName) const {
	for (auto& piece : listObject)
		if (piece->Active() && (itemName.empty() || piece->name == itemName)) return piece.Get();
	return nullptr;
}
Object* ActiveChildByUpgrade::Place() const {
	// Only the first Quantity() pieces are places, so a higher level of the upgrade opens further
	// ones.
	for (size_t i = 0; i < Quantity(); ++i)
		if (!listObject[i]->Active()) return listObject[i].Get();
	return nullptr;
}

bool ActiveChildByUpgrade::TakePiece(const std::string& itemName) {
	Object* piece = Find(itemName);
	if (piece) piece->SetActive(false);
	return piece;
}
void ActiveChildByUpgrade::AddPiece() {
	if (Object* place = Place()) place->SetActive(true);
}
void ActiveChildByUpgrade::Fill() {
	while (Object* place = Place()) place->SetActive(true);
}

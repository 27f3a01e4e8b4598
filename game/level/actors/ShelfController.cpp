/*
 * Keeps the bags that guests put down in a fixed row of places. The lists bags and listItem share
 * their index: an empty name means a free place, whose picture is off. Enabled sizes and clears
 * both, so it has to run first.
 */
#include "game/level/actors/ShelfController.h"
#include "game/level/APIManager.h"
#include "game/level/actors/GamePlayConfig.h"

void ShelfController::Enabled() {
	bags.assign(listItem.size(), "");
	for (auto& place : listItem) place->object->SetActive(false);
}
bool ShelfController::CusSetDownItem(const std::string& bag) {
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(bag);
	auto place = std::find(bags.begin(), bags.end(), "");
	// An unknown bag or a full shelf changes nothing.
	if (!food || place == bags.end()) return false;
	*place = bag;
	auto& image = listItem[static_cast<size_t>(place - bags.begin())];
	image->sprite = APIManager::GetNameFoodCustom(*food);
	image->object->SetActive(true);
	return true;
}

static bool LiesThere(const std::string& bag) { return !bag.empty(); }
bool ShelfController::HasItem() const { return std::any_of(bags.begin(), bags.end(), LiesThere); }
std::string ShelfController::CheckAndTakeItem() {
	auto bag = std::find_if(bags.begin(), bags.end(), LiesThere);
	if (bag == bags.end()) return "";
	listItem[static_cast<size_t>(bag - bags.begin())]->object->SetActive(false);
	// Empties the place and returns its bag in one step. The lowest filled place goes first, not
	// the oldest bag.
	return std::exchange(*bag, "");
}

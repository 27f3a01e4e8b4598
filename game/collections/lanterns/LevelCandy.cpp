/*
 * Decides which guests carry a sweet and hands it over as they come. When a normal level is set
 * up, guest numbers are drawn into listCusHasCandy; each arriving guest is looked up there, and
 * one of his orders gets the sweet. Sweets that are brought go on to CandyGamePlayController, and
 * a win is passed to the APIManager.
 */
#include "game/collections/lanterns/LevelCandy.h"
#include <numeric>
#include "engine/Contains.h"
#include "game/base/Dice.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/CandyGamePlayController.h"
#include "game/collections/lanterns/TableHalloween.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/actors/CustomerController.h"

using namespace EventHalloween;

static std::vector<int> listCusHasCandy; // the numbers of the guests who bring one

// What nobody serves in this hotel.
static std::vector<std::string> IgnoredFoods() {
	auto& rows = tableHalloween->halloweenConfig.foodIgnoreCandy;
	// A row for the current hotel goes before a row with hotel_id -1, which is the fallback.
	for (int hotel : {GamePlayManager::currentHotel, -1})
		for (auto& row : rows)
			if (row.hotel_id == hotel) return row.foods;
	return {};
}

static void Reset() {
	listCusHasCandy.clear();
	APIManager::OnResetLevel();
}
static void CreatDataCandy() {
	Reset();
	if (GamePlayManager::currentMode != LevelModeType::Normal) return;
	// A negative num_cus becomes 0 before the cast, which would otherwise make it a huge size.
	// With 4 guests the numbers are 1 to 4.
	std::vector<int> guests(static_cast<size_t>(std::max(GamePlayManager::Instance()->currentLevelData.num_cus, 0)));
	std::iota(guests.begin(), guests.end(), 1);
	for (int left = APIManager::GetNumCandyInlevel(GamePlayManager::currentLevel); left > 0 && !guests.empty(); --left)
		listCusHasCandy.push_back(Dice::Take(guests));
}

// Numbers come again after a second chance, but each brings a sweet only once.
static void CheckRandomCandy(CustomerController& guest) {
	// The number is struck off before the orders are looked at, so it is used up even if all his
	// dishes are ignored.
	if (!std::erase(listCusHasCandy, GamePlayManager::dataCount.num_cus)) return;
	std::vector<int> orders;
	auto ignored = IgnoredFoods();
	for (int order = 0; order < std::ssize(guest.Orders()); ++order)
		if (!Contains(ignored, guest.Orders()[static_cast<size_t>(order)])) orders.push_back(order);
	if (!orders.empty()) guest.Bring(Dice::Take(orders), "candy");
}
static void TakeCandy(CustomerController& guest) {
	CandyGamePlayController::Take(*guest.bubble->object, APIManager::CountCandyInLevel());
}

void LevelCandy::Listen() {
	GamePlayManager::onSetUpLevel.Add<&CreatDataCandy>();
	GamePlayManager::onResetLevel.Add<&Reset>();
	CustomerController::onCame.Add<&CheckRandomCandy>();
	CustomerController::onBrought.Add<&TakeCandy>();
	LevelManager::Won.Add(150, [](const LevelResult&) { APIManager::AddCandyWin(); });
}

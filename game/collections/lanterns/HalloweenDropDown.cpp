/*
 * Shows the purse before a level and lets the sweets of the last win fly in.
 */
#include "game/collections/lanterns/HalloweenDropDown.h"
#include "engine/Tween.h"
#include "game/collections/lanterns/APIManager.h"

using namespace EventHalloween;

void HalloweenDropDown::Show() {
	// Starts at the total before the win: with 10 in the purse and 3 new it counts from 7 to 10.
	// The new ones are capped by the purse, so it can't start below 0 if some were spent
	// meanwhile.
	int candy = APIManager::Board().purse(), added = std::min(APIManager::TakeNewCandy(), candy);
	txtQuantity->text = std::to_string(candy - added);
	txtAddAmount->text = "+" + std::to_string(added);
	if (added < 1) return;
	Animate(this)
		.Wait(delayShow)
		.Call([this] { flyObject->SetActive(true); })
		.MoveBy(flyObject, {0, -20}, .5f)
		.With(Ease::BackOut)
		.Done([this] { flyObject->SetActive(false); })
		.Count(candy - added, candy, .5f, [this](int now) { txtQuantity->text = std::to_string(now); })
		.Real();
}

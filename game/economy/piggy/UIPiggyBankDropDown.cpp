/*
 * Shows the bank after a win and lets the new gems fly into it. Everything is read once in
 * Started; the tween then works with those copies, and a full bank gets no tween.
 */
#include "game/economy/piggy/UIPiggyBankDropDown.h"
#include "engine/Tween.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/economy/piggy/UIPiggyBank.h"

// Its popup opens just before the win is counted. By now it is.
void UIPiggyBankDropDown::Started() {
	panel->SetActive(PiggyBankManager::CanShowPiggyBankButton());
	int amount = PiggyBankManager::GetCurrentAmount(), added = PiggyBankManager::GetAddedValue();
	bool isFull = PiggyBankManager::IsFull();
	imgPiggy->sprite = UIPiggyBank::GetPicture();
	bubbleFull->SetActive(isFull);
	// With 50 inside, 10 of them new, it starts at 40 and counts to 50 after the flight. A full
	// bank shows its final amount at once.
	txtQuantity->text = std::to_string(isFull ? amount : amount - added);
	txtAddAmount->text = "+" + std::to_string(added);
	if (isFull) return;
	auto fly = [this] { flyObject->SetActive(true); };
	auto arrive = [this] { flyObject->SetActive(false); };
	auto count = [this](int now) { txtQuantity->text = std::to_string(now); };
	Animate(this)
		.Wait(delayShow)
		.Call(fly)
		.MoveBy(flyObject, {0, -20}, .5f)
		.With(Ease::BackOut)
		.Done(arrive)
		.Count(amount - added, amount, .5f, count)
		.Real();
}

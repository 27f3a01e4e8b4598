/*
 * Shows hearts by looking at them five times a second. Refresh takes the unlimited time as a new
 * baseline, and Show compares each later reading with it. Time that was added in between is held
 * back from the display until the next Refresh.
 */
#include "game/player/HeartCounter.h"
#include "engine/Localisation.h"
#include "game/base/ComponentExtensions.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GameUtils.h"
#include "game/player/Hearts.h"

void HeartCounter::Created() {
	TopBarCounter::Created();
	EventManager::Subscribe<&HeartCounter::OnChange>(this);
}
void HeartCounter::Enabled() {
	TopBarCounter::Enabled();
	Refresh();
	// More often than once a second, or it would skip one now and then.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Show(); }, 0.2f, 0.2f);
}

void HeartCounter::Refresh() {
	const Hearts* hearts = Hearts::Of(item);
	secondsLeft = hearts ? hearts->GetUnlimitTime() : 0;
	onTheirWay = 0;
	Show();
}
void HeartCounter::Show() {
	const Hearts* hearts = Hearts::Of(item);
	if (!hearts) return;
	imgIcon->sprite = hearts->icon;
	int left = hearts->GetUnlimitTime();
	// If 100 seconds were left and now there are 3700, then 3600 are held back and 100 still show.
	// A baseline below 0 counts as 0, or time that ran out long ago would be added to the present.
	if (left > secondsLeft) onTheirWay += left - std::max(secondsLeft, 0); // time alone only runs down
	secondsLeft = left;
	left -= onTheirWay;
	RefreshPlus();
	bool endless = left > 0;
	unlimited->SetActive(endless);
	txtHeart->object->SetActive(!endless);
	txtHeart->text = std::to_string(hearts->GetHeart());
	if (endless)
		txtState->text = GameUtils::GetTimeStringFormat(left);
	else if (hearts->IsFull())
		txtState->text = Localisation::Term("heart_full");
	else
		txtState->text = GameUtils::GetTimeString("%mm:%ss", hearts->GetTimeRecoverTimeLeft());
}

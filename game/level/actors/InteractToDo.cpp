/*
 * Shows itemShowWhenDoing only while the work runs; the item reaches the waiter, marked as made in
 * time, at its end.
 */
#include "game/level/actors/InteractToDo.h"

void InteractToDo::Enabled() {
	if (itemShowWhenDoing) itemShowWhenDoing->SetActive(false);
}
void InteractToDo::Prepare() {
	if (itemShowWhenDoing) itemShowWhenDoing->SetActive(true);
	WorkInTime([this] {
		if (itemShowWhenDoing) itemShowWhenDoing->SetActive(false);
		SetFoodToPlayer(itemTake, true);
	});
}

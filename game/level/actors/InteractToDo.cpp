#include "game/level/actors/InteractToDo.h"
#include "game/level/actors/PlayerController.h"

void InteractToDo::Enabled() { itemShowWhenDoing->SetActive(false); }

void InteractToDo::Prepare() {
	float seconds = ShowFoodTimer::GetTimePlay(object->name);
	PlayerController::Instance()->DoingInTime(seconds);
	itemShowWhenDoing->SetActive(true);
	timer->Play(seconds, [this] {
		itemShowWhenDoing->SetActive(false);
		SetFoodToPlayer();
		PlayerController::Instance()->BecomeFree();
	});
}

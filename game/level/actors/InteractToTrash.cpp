#include "game/level/actors/InteractToTrash.h"
#include "game/level/GamePlayManager.h"

void InteractToTrash::DoWork() {
	UseItem();
	WorkInTime([] { GamePlayManager::Instance()->AddCleanRoom(); }); // the room is clean when this is gone
}

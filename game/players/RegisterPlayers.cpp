#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/players/Face.h"
#include "game/players/UserResourceManager.h"
#include "game/players/WordFilterManager.h"

void RegisterPlayers() {
	Templates::Know<Face, UserAvatarItem>();
	GameEventManager::loggedIn.Add(10, UserResourceManager::UpdateMyProfile);
	DownloadData::steps.Add(120, WordFilterManager::Init);
}

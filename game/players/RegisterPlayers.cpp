/*
 * Makes the components of the profile screens known to the templates and ties the player's own
 * profile to login: his cached entry is brought up to date, and a change that waited for the
 * server is sent. The word lists are read as a step of the download.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/players/Face.h"
#include "game/players/MyProfile.h"
#include "game/players/RankMark.h"
#include "game/players/UIUserProfile.h"
#include "game/players/UserResourceManager.h"
#include "game/players/WordFilterManager.h"

void RegisterPlayers() {
	Templates::Know<Face, ProfileAvatarItem, ProfileButton, RankMark, UIUserProfile, UserAvatarItem>();
	GameEventManager::loggedIn.Add(10, UserResourceManager::UpdateMyProfile);
	GameEventManager::loggedIn.Add(15, MyProfile::SendWaiting);
	DownloadData::steps.Add(120, WordFilterManager::Init);
}

/*
 * Has unsent scores sent at a login and when the map has loaded.
 */
#include "game/boot/DownloadData.h"
#include "game/contests/UnsentScore.h"
#include "game/eventbus/EventManager.h"

void RegisterContests() {
	EventManager::Subscribe<&UnsentScore::OnLogin>();
	DownloadData::mapLoaded.Add<&UnsentScore::SendAll>();
}

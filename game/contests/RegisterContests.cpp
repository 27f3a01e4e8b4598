#include "game/boot/DownloadData.h"
#include "game/contests/UnsentScore.h"
#include "game/eventbus/EventManager.h"

static void OnScene(const std::string& name) {
	if (name == "Map") UnsentScore::SendAll();
}

void RegisterContests() {
	EventManager::Subscribe<&UnsentScore::OnLogin>();
	DownloadData::sceneLoaded.Add<&OnScene>();
}

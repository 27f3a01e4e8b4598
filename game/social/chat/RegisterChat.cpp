#include "game/boot/DownloadData.h"
#include "game/social/chat/GameSocketManager.h"

void RegisterChat() {
	DownloadData::steps.Add(48, [] { GameSocketManager::Instance(); }); // before the login, of which it hears
}

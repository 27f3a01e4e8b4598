#include "game/level/LevelManager.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/UpgradeManager.h"
#include "game/player/HeartManager.h"

void LevelManager::OnGameWin(int hotelId, int levelId) {
	DataManager::Get().GetDataHotel(hotelId)->SetLevel(levelId);
	UpgradeManager::ResetCountLose();
	Won();
}
void LevelManager::OnGameLose() {
	HeartManager::Minus();
	UpgradeManager::CountLoseTime();
	Lost();
}
int LevelManager::GetNextLevelPlay(int hotelId) { return DataManager::Get().GetDataHotel(hotelId)->Level() + 1; }

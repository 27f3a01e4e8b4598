/*
 * Waits a moment, initialises the tables and then runs the steps; also chooses between the first
 * level and the map.
 */
#include "game/data/DownloadData.h"
#include "game/core/GameSceneManager.h"
#include "game/data/DataManager.h"
#include "game/data/DownloadDataScene.h"
#include "game/data/TableManager.h"

bool DownloadData::IsFirstTimePlay() { return DataManager::Get().currency.GetLevelMap(1) == 0; }

void DownloadData::Started() { Run(GetReady()); }

Routine DownloadData::GetReady() {
	co_await RealSeconds(1.1);
	TableManager::Get().Init();
	// A new player is spared this wait: 1.1 seconds in all instead of 1.6.
	if (!IsFirstTimePlay()) co_await RealSeconds(0.5);
	steps.Run();
}

void DownloadData::LoadNextScene() {
	// Without playFirstLevel, a new player goes to the map too.
	if (IsFirstTimePlay() && playFirstLevel) return playFirstLevel();
	GameSceneManager::LoadSceneCustom("Map", [](float part) { DownloadDataScene::ShowProgress("loading", part); });
}

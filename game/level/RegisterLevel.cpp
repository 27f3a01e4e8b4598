#include "engine/Template.h"
#include "game/Features.h"
#include "game/data/DownloadData.h"
#include "game/data/DownloadManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/actors/GamePlayConfig.h"

void RegisterLevel() {
	Templates::Know<GamePlayConfig>();
	DownloadData::steps.Add(10, GamePlayDataManager::GetGeneralData);
	DownloadManager::AssetsArrived.Add<&GamePlayDataManager::ClearCache>();
}

#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/GameManager.h"
#include "game/core/HeartManager.h"
#include "game/core/LoadingController.h"
#include "game/data/DownloadData.h"
#include "game/data/DownloadDataScene.h"

void RegisterBoot() {
	Templates::Know<DownloadData, DownloadDataScene, LoadingController>();
	GameManager::tick.Add(10, HeartManager::Regenerate);
	DownloadData::steps.Add(20, [] { GameManager::Instance()->Init(); });
	DownloadData::steps.Add(140, DownloadData::LoadNextScene);
}

/*
 * Fills the start scene's bar and percentage, and closes the failure message, which
 * DownloadManager waits for before it tries again.
 */
#include "game/player/DownloadDataScene.h"

void DownloadDataScene::ShowProgress(const std::string& term, float part) {
	DownloadDataScene* scene = Instance();
	if (!scene) return;
	scene->groupProcess->SetActive(true);
	scene->imgProcess->fill = part;
	// The cast cuts off the fraction: 0.999 shows as 99.
	scene->txtPercent->Show(term, {{"NUM", std::to_string(static_cast<int>(part * 100))}});
}
void DownloadDataScene::Started() {
	btnOk->OnTap([this] { uiForceDownLoad->SetActive(false); });
}

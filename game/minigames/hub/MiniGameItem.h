#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/eventbus/DownloadEvents.h"
#include "game/minigames/MiniGameTables.h"

// One machine of the games room. It shows a small moving picture of its game, and starts it.
class MiniGameItem : public Component {
public:
	Ref<Object> preview;
	Ref<Localised> txtName;
	Ref<Button> btnPlay;
	Ref<Object> groupDownload; // its files aren't there yet
	Ref<Image> imgProcess;
	FIELDS_OF(Component, preview, txtName, btnPlay, groupDownload, imgProcess)

	void SetData(const MiniGameModel& newModel);
	void OnClickBtnPlay();

	void Created() override;
	void OnDownloading(FileDownloadingEvent event) { ShowDownload(event.fileKey, event.progress, true); }
	void OnDownloadFinish(FileDownloadFinishEvent event) { ShowDownload(event.fileKey, 1, false); }
	void OnDownloadError(FileDownloadErrorEvent event) { ShowDownload(event.fileKey, 0, false); }

private:
	void ShowDownload(const std::string& fileKey, float progress, bool isUnderWay);
	void Play();
	void Download();
	MiniGameModel model;
	bool isDownloading = false;
};

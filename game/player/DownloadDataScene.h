#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/base/SingletonOnce.h"

// What the first scene shows while the game gets ready: its name, and a bar as soon as there is something to wait for.
class DownloadDataScene : public SingletonOnce<DownloadDataScene> {
public:
	Ref<Object> groupProcess; // the bar and its text
	Ref<Image> imgProcess;
	Ref<Localised> txtPercent;
	Ref<Object> uiForceDownLoad; // says that a download without which nobody can play has failed
	Ref<Button> btnOk;
	FIELDS_OF(Component, groupProcess, imgProcess, txtPercent, uiForceDownLoad, btnOk)

	// From 0 to 1, in a text like "loading". Nothing happens once another scene is there.
	static void ShowProgress(const std::string& term, float part);
	void AskToTryAgain() { uiForceDownLoad->SetActive(true); }
	static bool IsAsking() { return Instance() && Instance()->uiForceDownLoad->Active(); }

	void Started() override;
};

#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// Covers the change from one scene to the next, with a bar and a tip. GameSceneManager opens it.
class LoadingController : public UIPopup {
public:
	Ref<Image> imgFillAmount;
	Ref<Localised> txtLoading, txtTips;
	FIELDS_OF(UIPopup, imgFillAmount, txtLoading, txtTips)

	static LoadingController* Open();
	static LoadingController* Instance() { return instance.Get(); } // none while no scene is loading

	void OnShow() override;
	void Enabled() override;
	Tween FillBar(); // in a second

private:
	void ShowProgress(float part);
	static inline Ref<LoadingController> instance;
};

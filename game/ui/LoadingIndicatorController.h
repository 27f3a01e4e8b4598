#pragma once
#include "engine/ui/Image.h"
#include "game/ui/UIPopup.h"

// Holds the player back while a server or a shop is asked. It is seen only if that takes a while. UIUtils::ShowLoadIndicator
// opens one.
class LoadingIndicatorController : public UIPopup {
public:
	Ref<Image> imgProgress;
	Ref<Object> imgBg, wheel; // the wheel is all that turns
	FIELDS_OF(UIPopup, imgProgress, imgBg, wheel)

	// `seenAtOnce`: the wheel, while a video loads, or the browser opens.
	void Init(float time, std::function<void()> onHide, bool seenAtOnce);
	void Frame(float) override;
};

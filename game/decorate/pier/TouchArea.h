#pragma once
#include "engine/ui/Touch.h"
#include "engine/ui/TouchArea.h"
#include "game/decorate/pier/ResourceFile.h"

namespace Decorate {
// Where a thing of the pier takes taps, whatever it looks like. Once it is done, a tap lets it swell, and who holds it can choose another
// look for it.
class TouchArea : public ::TouchArea, public PressListener {
public:
	float requireHoldTime = .1f;
	FIELDS_OF(::TouchArea, requireHoldTime)

	void Created() override;
	void Frame(float) override;
	void Pressed(Vec2 at) override;
	void Released(Vec2 at, bool inside) override;
	void OnDoItem(DecorateDoItemEvent event);
	void OnFocusStart(DecorateFocusLoadSceneItem event);

private:
	Ref<ResourceFile> resourceFile;
	bool mouseDown = false, isHolding = false;
	float mouseDownTimer = 0;
	Vec2 mouseDownPos;
};
}

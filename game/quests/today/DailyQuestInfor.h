#pragma once
#include "engine/Tween.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"

// The notice on the map that says which of today's tasks have moved on, one after the other. It covers no popup: whatever opens is seen
// first, and the next level's goal leaves it room.
class DailyQuestInfor : public Component {
public:
	Ref<Object> notice, onMap, belowPopup, imgDone;
	Ref<Localised> txtContent;
	Ref<Image> imgProcess;
	Ref<Icon> iconType;
	FIELDS_OF(Component, notice, onMap, belowPopup, imgDone, txtContent, imgProcess, iconType)

	void Started() override;
	void Frame(float) override;

private:
	Object* Place() const; // none: it has to wait
	void ShowNextProcess();
	Tween fill, next;
};

#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/quests/moments/TableDailyHappiness.h"
#include "game/ui/UIPopup.h"

// Something small to do while time passes. One that takes long goes on without this popup.
class UIWaitTask : public UIPopup {
public:
	Ref<Localised> txtContent;
	Ref<Text> txtTime;
	FIELDS_OF(UIPopup, txtContent, txtTime)

	static UIWaitTask* Open(const TaskConfig& task, std::function<void()> onDone);

private:
	void UpdateTimer(); // every second
	void ShowTime(int seconds);
	int secondsLeft = 0;
	bool isLong = false;
	std::function<void()> onDone;
};

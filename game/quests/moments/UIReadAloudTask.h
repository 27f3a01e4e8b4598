#pragma once
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// A sentence that writes itself, slowly enough to be read aloud.
class UIReadAloudTask : public UIPopup {
public:
	Ref<Text> txtContent;
	Ref<Button> btnDone;
	FIELDS_OF(UIPopup, txtContent, btnDone)

	static UIReadAloudTask* Open(std::function<void()> onDone);
	void SetupButtonsEvent() override;

	static std::vector<std::string> SplitLetters(const std::string& text); // an accent belongs to its letter

private:
	void PlayText(const std::string& text);
	std::function<void()> onDone;
};

#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/Localised.h"
#include "game/quests/moments/TableDailyHappiness.h"
#include "game/ui/UIPopup.h"

// A question to the player. What he writes is his alone: it is gone with the popup.
class UIFillTextTask : public UIPopup {
public:
	Ref<Localised> txtContent;
	Ref<InputField> inputField;
	Ref<Button> btnDone;
	FIELDS_OF(UIPopup, txtContent, inputField, btnDone)

	static UIFillTextTask* Open(const TaskConfig& task, std::function<void()> onDone);
	void SetupButtonsEvent() override;

private:
	void OnValidInputField();
	void OnClickBtnDone();
	std::function<void()> onDone;
};

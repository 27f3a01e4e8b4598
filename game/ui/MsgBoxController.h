#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// A question or a notice. All texts are terms.
struct MessageBoxData {
	std::string title, message;
	TextParameters msgI18n_params; // of the message
	std::string yesText, noText;   // a button without a text is hidden
	std::function<void()> chooseYes, chooseNo, chooseClose, chooseOutside;
	bool closeAfterChooseNo = true;
	bool hideCloseBtn = false, hideOutSideBtn = false; // the player must answer
	bool uiTopLayer = false;                           // in front of everything, also of what opens later
};

// The box that shows it. UIUtils::ShowMsgBox opens one.
class MsgBoxController : public UIPopup {
public:
	Ref<Localised> txtTitle, txtMessage, txtYes, txtNo;
	Ref<Button> btnYes, btnNo;
	FIELDS_OF(UIPopup, txtTitle, txtMessage, txtYes, txtNo, btnYes, btnNo)

	void SetData(const MessageBoxData& newData);

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { Answer(data.chooseClose, true); }
	void OnClickBtnOutSide() override;

private:
	void Answer(std::function<void()> chosen, bool close);
	MessageBoxData data;
};

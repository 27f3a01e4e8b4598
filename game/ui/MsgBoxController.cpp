/*
 * Fills the box from its data and passes the player's choice to the matching callback. Yes, no and
 * close go through Answer, which calls first and closes afterwards; a tap outside closes first.
 */
#include "game/ui/MsgBoxController.h"
#include "engine/ui/Canvas.h"

constexpr int TopOrder = 200;

void MsgBoxController::SetData(const MessageBoxData& newData) {
	data = newData;
	txtTitle->Show(data.title);
	txtMessage->Show(data.message, data.msgI18n_params);
	txtYes->Show(data.yesText);
	txtNo->Show(data.noText);
	btnYes->object->SetActive(!data.yesText.empty());
	btnNo->object->SetActive(!data.noText.empty());
	btnClose->object->SetActive(!data.hideCloseBtn);
	// Escape counts as yes only where yes is the one button left.
	btnYes->escape = data.hideCloseBtn && data.noText.empty();
	if (!data.uiTopLayer) return;
	Get<Canvas>()->layer = Layer::UITop;
	Get<Canvas>()->order = TopOrder;
}

void MsgBoxController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnYes->OnTap([this] { Answer(data.chooseYes, true); });
	btnNo->OnTap([this] { Answer(data.chooseNo, data.closeAfterChooseNo); });
}

// The answer may open or close anything, this box too. One that fails doesn't keep the player here.
void MsgBoxController::Answer(std::function<void()> chosen, bool close) {
	// `chosen` is a copy, so it outlives the box and its data if the answer destroys them.
	if (chosen) Guarded(object, "answer", chosen);
	if (close && !Dead()) OnHideAnimation();
}
void MsgBoxController::OnClickBtnOutSide() {
	if (data.hideOutSideBtn) return;
	OnHideAnimation();
	if (auto call = data.chooseOutside) call();
}

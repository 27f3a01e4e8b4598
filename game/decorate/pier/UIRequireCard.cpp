#include "game/decorate/pier/UIRequireCard.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/ui/PopupManager.h"

void UIRequireCard::Open(int missing) {
	auto* popup = PopupManager::Open<UIRequireCard>("Prefabs/UI/Decorate/UIRequireCard");
	if (popup)
		popup->txtNumCard->Show(missing == 1 ? "Decorate/missing_one" : "Decorate/missing", {{"NUM", std::to_string(missing)}});
}
void UIRequireCard::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] {
		hideCallBack = [] { UIDecorateController::Instance()->OnClickBtnBack(); };
		OnHideAnimation();
	});
}

#include "game/level/popups/UIHelp.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/ui/PopupManager.h"

UIHelp* UIHelp::Open() { return PopupManager::Open<UIHelp>("Prefabs/UI/GamePlay/UIHelp"); }

void UIHelp::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	for (auto& item : GamePlayConfig::Instance()->listFoodInfor) {
		if (!item.isTrash) continue; // in this hotel it is gathered by hand, without a broom
		iconClean->sprite = item.foodImage;
		txtClean->Show("Help/" + item.nameCode);
	}
}
void UIHelp::OnShowAnimation() {
	UIPopup::OnShowAnimation();
	float delay = 0;
	for (auto& page : listItemHelp) {
		page->scale = {};
		Animate(this).Wait(delay).ScaleTo(page, 1.03f, 0.2f).ScaleTo(page, 0.98f, 0.15f).ScaleTo(page, 1, 0.15f).Real();
		delay += 0.15f;
	}
}

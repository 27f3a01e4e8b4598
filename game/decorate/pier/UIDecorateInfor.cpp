#include "game/decorate/pier/UIDecorateInfor.h"
#include "game/ui/PopupManager.h"

UIDecorateInfor* UIDecorateInfor::Open() { return PopupManager::Open<UIDecorateInfor>("Prefabs/UI/Decorate/UIDecorateInfor"); }

void UIDecorateInfor::OnShowAnimation() {
	LockButtons();
	auto shown = [this] {
		UnLockButtons();
		SetShowCallBack();
	};
	Later(this, EventHT::ItemInfor::ShowAll(listEventInfor, timeDelayShowItemInfor), shown).Real();
}

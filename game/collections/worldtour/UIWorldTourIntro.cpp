#include "game/collections/worldtour/UIWorldTourIntro.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/collections/worldtour/UIWorldTour.h"
#include "game/ui/PopupManager.h"

using namespace EventWT;

UIPopup* UIWorldTourIntro::Open() { return PopupManager::Open<UIWorldTourIntro>("Prefabs/UI/WorldTour/UIWorldTourIntro"); }

void UIWorldTourIntro::OnShow() {
	countdown->Start([] { return EventManagers::Tour().TimeLeft(); }, [this] { btnStart->object->SetActive(false); });
	UIPopup::OnShow();
}
void UIWorldTourIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnStart->OnTap([this] { OnClickBtnClose(); });
}
void UIWorldTourIntro::OnClickBtnClose() {
	OnHideAnimation();
	if (auto* ladder = UIWorldTour::Open()) ladder->OnClickBtnInfor();
}

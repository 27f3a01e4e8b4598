#include "engine/Template.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/events/EventIntro.h"
#include "game/map/MapController.h"

using namespace EventHalloween;

static UIPopup* OpenWithInfo() {
	auto* popup = HalloweenController::Open();
	if (popup) popup->showCallBack = [popup] { popup->OnClickBtnInfo(); };
	return popup;
}
static bool ShowIntro() {
	if (!APIManager::IsShowFirstTime() || !EventIntro::Open("btnHalloween", OpenWithInfo)) return false;
	APIManager::SetKeyShowFirstTime();
	return true;
}

void RegisterLanterns() {
	Templates::Know<HalloweenController, LanternStreet>();
	APIManager::Lanterns().AddButton({.name = "btnHalloween",
		.icon = "halloween",
		.order = 18,
		.onTap =
			[] {
				HalloweenController::Open();
				GameAnalytics::TrackEvent("ClickBtnHalloween");
			},
		.isShown = [] { return APIManager::IsOn() && APIManager::Lanterns().TimeLeft() >= 1; },
		.hasRedDot = [] { return APIManager::Board().CanFlip(); },
		.opensAt = [] { return TableManager::Get().tableGlobal->halloweenUnlock; }});
	MapController::AddAutoPopup(AutoPopup::HalloweenIntro, ShowIntro);
}

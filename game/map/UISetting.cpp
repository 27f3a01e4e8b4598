#include "game/map/UISetting.h"
#include "game/base/AppVersion.h"
#include "game/map/UILanguage.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UISetting* UISetting::Open() { return PopupManager::Open<UISetting>("Prefabs/UI/Map/UISetting"); }

void UISetting::Created() {
	UIPopup::Created();
	txtVersion->Show("content_about3", {{"VERSION", AppVersion}});
}

void UISetting::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnLanguage->OnTap([] {
		AudioManager::PlayButtonAudio();
		UILanguage::Open();
	});
}

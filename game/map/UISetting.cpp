#include "game/map/UISetting.h"
#include "game/base/AppVersion.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIConstants.h"

void UISetting::Created() {
	UIPopup::Created();
	txtVersion->Show("content_about3", {{"VERSION", AppVersion}});
}

void UISetting::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnLanguage->OnTap([] {
		AudioManager::PlayButtonAudio();
		PopupManager::OpenPopup(UIConstants::UILanguage);
	});
}

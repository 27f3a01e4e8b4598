/*
 * Adds to the common popup the version of the app, put into a translated text, and a button that
 * opens the choice of language.
 */
#include "game/core/UISetting.h"
#include "game/core/AppVersion.h"
#include "game/core/AudioManager.h"
#include "game/core/PopupManager.h"
#include "game/core/UIConstants.h"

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

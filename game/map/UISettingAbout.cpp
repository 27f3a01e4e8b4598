/*
 * Shows the version and offers the privacy policy and the request for deletion, each of which
 * closes the popup after its tap.
 */
#include "game/map/UISettingAbout.h"
#include "game/base/AppVersion.h"
#include "game/data/TableManager.h"
#include "game/services/support/Browser.h"
#include "game/services/support/SupportMail.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UISettingAbout* UISettingAbout::Open() { return PopupManager::Open<UISettingAbout>("Prefabs/UI/Map/UISettingAbout"); }

void UISettingAbout::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	txtVersion->Show("content_about3", {{"VERSION", AppVersion}});
	// A copy, which the tap handler below keeps for itself; a reference to this local would dangle
	// by then.
	std::string policy = TableManager::Get().tableGlobal->linkPolicy;
	btnPolicy->object->SetActive(!policy.empty());
	// The request goes by mail, so it needs an address.
	btnDelete->object->SetActive(SupportMail::HasAddress());
	btnPolicy->OnTap([this, policy] {
		AudioManager::PlayButtonAudio();
		Browser::Open(policy);
		OnHideAnimation();
	});
	btnDelete->OnTap([this] {
		AudioManager::PlayButtonAudio();
		SupportMail::AskForDeletion();
		OnHideAnimation();
	});
}

#include "game/map/UISetting.h"
#include "game/base/AppVersion.h"
#include "game/map/UILanguage.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UISignIn.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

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
	btnConnect->OnTap([this] {
		AudioManager::PlayButtonAudio();
		OnHideAnimation();
		UISignIn::Open();
	});
	btnLogOut->OnTap([this] {
		AudioManager::PlayButtonAudio();
		OnHideAnimation();
		UIUtils::ShowMsgBox({.title = "Setting/logout",
			.message = "Setting/logout_ask",
			.yesText = "Setting/btn_logout",
			.noText = "stay",
			.chooseYes = [] { APIServerManager::Instance()->DoLogOut(); }});
	});
}

void UISetting::Frame(float) {
	bool connected = DataLoginUtils::SyncLoginType.Get() == static_cast<int>(LOGIN_TYPE::ACCOUNT);
	account->SetActive(APIServerManager::enable() && DataLoginUtils::SyncUserId.Get());
	if (!account->Active()) return;
	txtName->text = DataLoginUtils::SyncFullName.Get();
	txtId->Show("Account/guest", {{"ID", std::to_string(DataLoginUtils::SyncUserId.Get())}});
	btnConnect->object->SetActive(!connected);
	btnLogOut->object->SetActive(connected);
	txtCode->object->SetActive(connected && APIConstants::isShared);
	txtCode->Show("Account/for_device", {{"CODE", SocialPlatformManager::ReadableCode(DataLoginUtils::AccountCode.Get())}});
}

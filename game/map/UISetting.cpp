/*
 * Connects the buttons of the settings popup with what they open and keeps the account section up
 * to date. Buttons are set up once per SetupButtonsEvent, whereas Frame reads the login data again
 * and again, so a login or logout shows without any event. A hidden counter on one button leads to
 * the testers' panel.
 */
#include "game/map/UISetting.h"
#include "game/base/GameAnalytics.h"
#include "game/data/TableManager.h"
#include "game/map/UILanguage.h"
#include "game/map/UISettingAbout.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UISignIn.h"
#include "game/services/CheatManager.h"
#include "game/services/support/Browser.h"
#include "game/services/support/SupportMail.h"
#include "game/services/support/SupportPage.h"
#include "game/services/support/UIGiftCode.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

UISetting* UISetting::Open() { return PopupManager::Open<UISetting>("Prefabs/UI/Map/UISetting"); }

void UISetting::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Takes a plain function pointer, so the lambdas given to it can't capture anything. They also
	// drop the result of Open, as the pointer type returns void.
	auto opens = [](Button& button, void (*open)()) {
		button.OnTap([open] {
			AudioManager::PlayButtonAudio();
			open();
		});
	};
	opens(*btnLanguage, [] { UILanguage::Open(); });
	opens(*btnSupport, [] { SupportPage::Instance()->Open(); });
	opens(*btnGiftCode, [] { UIGiftCode::Open(); });
	opens(*btnAbout, [] { UISettingAbout::Open(); });
	opens(*btnContact, SupportMail::Write);
	opens(*btnFanpage, [] {
		Browser::Open(TableManager::Get().tableGlobal->linkFanpageAndroid);
		GameAnalytics::TrackEvent("ClickLikeFanpage");
	});
	btnCheat->OnTap([this] { OnClickBtnCheat(); });
	// Without a link the button disappears, so its tap never runs with an empty one.
	btnFanpage->object->SetActive(!TableManager::Get().tableGlobal->linkFanpageAndroid.empty());
	btnContact->object->SetActive(SupportMail::HasAddress());
	btnConnect->OnTap([this] {
		AudioManager::PlayButtonAudio();
		// The settings start to close before the next popup opens; logging out below does the
		// same.
		OnHideAnimation();
		UISignIn::Open();
	});
	btnLogOut->OnTap([this] {
		AudioManager::PlayButtonAudio();
		OnHideAnimation();
		// Nothing is logged out by the tap itself, only by choosing yes in the box.
		UIUtils::ShowMsgBox({.title = "Setting/logout",
			.message = "Setting/logout_ask",
			.yesText = "Setting/btn_logout",
			.noText = "stay",
			.chooseYes = [] { APIServerManager::Instance()->DoLogOut(); }});
	});
}

void UISetting::OnClickBtnCheat() {
	// Nine taps only count; the tenth starts the count anew and switches the panel. The taps
	// needn't be quick, as no time is measured.
	if (++countCheatTouch < 10) return;
	countCheatTouch = 0;
	if (CheatManager::IsEnableCheat())
		CheatManager::Instance()->HideCheat();
	else
		CheatManager::Instance()->CheckShowCheatBtn();
}

void UISetting::Frame(float) {
	bool connected = DataLoginUtils::HasAccount();
	// Needs both an enabled server and a user id other than 0.
	account->SetActive(APIServerManager::enable() && DataLoginUtils::SyncUserId.Get());
	// While the section is hidden its texts and buttons needn't be filled in.
	if (!account->Active()) return;
	txtName->text = DataLoginUtils::SyncFullName.Get();
	std::string id = std::to_string(DataLoginUtils::SyncUserId.Get());
	txtId->Show("Account/guest", {{"ID", id}});
	// For id 123 a name such as "Guest123" ends with it, so the separate line is hidden.
	txtId->object->SetActive(!txtName->text.ends_with(id)); // a guest's name says it already
	// Exactly one of the two buttons is visible: connect without an account, log out with one.
	btnConnect->object->SetActive(!connected);
	btnLogOut->object->SetActive(connected);
	txtCode->object->SetActive(connected && APIConstants::isShared);
	txtCode->Show("Account/for_device", {{"CODE", SocialPlatformManager::ReadableCode(DataLoginUtils::AccountCode.Get())}});
}

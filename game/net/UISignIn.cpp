/*
 * Lets the player connect by a name, by a code or with a button for an account known on this
 * device. One input field serves for both name and code, and Ask switches it while isCode
 * remembers which is meant. Connect checks the text and the connection, then asks
 * SocialPlatformManager. Its answer and the buttons both lead to LogIn, which hides the popup and
 * starts the login.
 */
#include "game/net/UISignIn.h"
#include "engine/Localisation.h"
#include "engine/ui/Text.h"
#include "game/data/TableManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

UISignIn* UISignIn::Open() { return PopupManager::Open<UISignIn>("Prefabs/UI/Account/UISignIn"); }

void UISignIn::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Must come before Ask, which puts it into the field.
	typedName = DataLoginUtils::SyncFullName.Get();
	Ask(false);
	btnOther->OnTap([this] { Ask(!isCode); });
	btnConnect->OnTap([this] { Connect(); });
	input->onDone = [this] { Connect(); };

	auto accounts = SocialPlatformManager::Known();
	knownAccounts->SetActive(!accounts.empty());
	// There are as many buttons as the popup has: accounts beyond them, the oldest, aren't
	// offered, and buttons without an account are hidden.
	for (size_t i = 0; i < known.size(); ++i) {
		known[i]->object->SetActive(i < accounts.size());
		if (i >= accounts.size()) continue;
		known[i]->object->GetBelow<Text>()->text = accounts[i].name;
		known[i]->OnTap([this, account = accounts[i]] { LogIn(account); });
	}
}

void UISignIn::Ask(bool code) {
	// The name is kept while the field asks for a code, and comes back afterwards. A typed code is
	// lost on switching.
	if (code) typedName = input->text;
	isCode = code;
	input->text = code ? "" : typedName;
	input->limit = code ? 20 : TableManager::Get().tableGlobal->maxTextName;
	txtAsk->Show(code ? "Account/code" : "Account/name");
	txtOther->Show(code ? "Account/new" : "Account/have_code");
}

constexpr float ReadingTime = 3; // of its messages

void UISignIn::Connect() {
	std::string text = input->text;
	// Empty or nothing but spaces. Any other text is sent as it was typed, with its spaces.
	if (text.find_first_not_of(' ') == text.npos)
		return UIUtils::ShowTipPopup({.message = isCode ? "Account/bad_code" : "Account/bad_name"}, ReadingTime);
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	UIUtils::ShowLoadIndicator(10, {}, "Account");
	// The popup may be gone when the answer comes: the indicator is hidden even so, but nobody is
	// logged in. The mode is copied, as the player may have switched it since.
	auto signedIn = [sheet = Ref(this), code = isCode](const std::optional<Account>& account, bool isAnswered) {
		UIUtils::HideLoadIndicator("Account");
		if (!sheet) return;
		if (account) return sheet->LogIn(*account);
		if (!isAnswered) return UIUtils::NoInternetConnection();
		UIUtils::ShowTipPopup({.message = code ? "Account/bad_code" : "unexpected_error_content"}, ReadingTime);
	};
	SocialPlatformManager::Instance()->OnSignIn(text, isCode, signedIn);
}
void UISignIn::LogIn(const Account& account) {
	OnHideAnimation();
	APIServerManager::Instance()->LoginAccount(account);
}

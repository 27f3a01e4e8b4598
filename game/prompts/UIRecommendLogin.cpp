/*
 * Invites a logged-in player without an account to sign in, once the feature is unlocked, and
 * notes in the saved data that it has done so. The popup gets no word from the sign-in it opens:
 * it looks in each frame whether there is an account by now, and closes itself then.
 */
#include "game/prompts/UIRecommendLogin.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/UISignIn.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

UIRecommendLogin* UIRecommendLogin::Open() { return PopupManager::Open<UIRecommendLogin>("Prefabs/UI/Prompts/UIRecommendLogin"); }
bool UIRecommendLogin::Offer() {
	static constexpr const char* Shown = "popup_fb";
	DataCommon& common = DataManager::Get().common;
	bool isOpen = GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->loginFaceBookUnlock);
	// Open stands last because it has an effect: it runs only when the other tests have passed. If
	// it fails, the invitation isn't noted as shown and can be tried again.
	if (!isOpen || common.GetInt(Shown) || DataLoginUtils::HasAccount() || !APIServerManager::IsLoggedIn() || !Open())
		return false;
	common.SetInt(Shown, 1);
	return true;
}

void UIRecommendLogin::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnLater->OnTap([this] { OnHideAnimation(); });
	btnLogin->OnTap([] {
		// The popup stays open here, so he can tap again when the server can be reached.
		if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
		UISignIn::Open();
	});
}
void UIRecommendLogin::Frame(float) {
	if (DataLoginUtils::HasAccount()) OnHideAnimation(); // the accounts give the present for it
}

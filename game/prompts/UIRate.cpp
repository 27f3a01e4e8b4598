/*
 * Asks for a rating and leads on by the answer: to the review sheet, or to the store's page if the
 * sheet doesn't open, while a player who puts it off is taken to the support page.
 */
#include "game/prompts/UIRate.h"
#include "game/base/GameAnalytics.h"
#include "game/base/InternetManager.h"
#include "game/data/TableManager.h"
#include "game/prompts/ReviewSheet.h"
#include "game/prompts/UISupport.h"
#include "game/services/support/Browser.h"
#include "game/services/support/SupportPage.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

UIRate* UIRate::Open() { return PopupManager::Open<UIRate>("Prefabs/UI/Prompts/UIRate"); }

void UIRate::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnRate->OnTap([this] { OnClickRate(); });
	btnLater->OnTap([this] { OnClickBtnLater(); });
}

void UIRate::OnClickRate() {
	// Noted before the connection is tested: from now on CanShowRate says no, even if he is
	// offline and the popup stays open.
	UISupport::SetKeyRate();
	GameAnalytics::TrackEvent("ClickRate");
	if (!InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	const std::string& page = TableManager::Get().tableGlobal->linkRateAndroid;
	// The sheet is tried first, and the page opens only without it and if the table names one. The
	// popup closes in each case.
	if (!ReviewSheet::Open() && !page.empty()) Browser::Open(page);
	OnHideAnimation();
}
void UIRate::OnClickBtnLater() {
	OnHideAnimation();
	SupportPage::Instance()->Open();
	GameAnalytics::TrackEvent("ClickRateLater");
}

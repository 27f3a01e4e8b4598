/*
 * Posts a description of the player as JSON, saves the page that comes back and opens it in the
 * browser. It goes to the address in the global table or, if that is empty, to the game's own
 * server. `call` is set from Open until Hear, which keeps a second request from starting
 * meanwhile. Failures end in a message box with the reason.
 */
#include "game/services/support/SupportPage.h"
#include <sys/utsname.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/base/AppVersion.h"
#include "game/base/CurrentHotel.h"
#include "game/base/InternetManager.h"
#include "game/base/Md5Utils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/services/support/Browser.h"
#include "game/ui/UIUtils.h"

SupportPage::UserInfo SupportPage::GetUserInfo() {
	DataCurrency& player = DataManager::Get().currency;
	// Starts zeroed, so the names are empty text if uname fails.
	utsname device{};
	uname(&device);
	UserInfo info;
	info.user_id = DataLoginUtils::SyncUserId.Get();
	info.user_name = DataLoginUtils::SyncFullName.Get();
	info.os = std::string(device.sysname) + " " + device.release;
	// Only the first 8 digits of the hash leave the game, not the device ID itself. Letters from
	// SupportMail carry the same 8.
	info.device_id = Md5Utils::CreateMD5Hash(DataLoginUtils::GetDeviceID()).substr(0, 8);
	info.device_name = device.nodename;
	info.installed_version = AppVersion;
	info.money_spent = player.TotalMoneySpent;
	if (DataLoginUtils::HasAccount()) info.fb_id = DataLoginUtils::AccountId.Get();
	info.gem = player.Gems();
	info.buy_inapp = player.TotalBuyIAP;
	info.map = HotelDataManager::currentHotel;
	// The level is that of the hotel just stored in info.map, so the map has to be set first.
	info.level = player.GetLevelMap(info.map);
	info.no_ad = DataManager::Get().common.GetInt("adfree_bought") == 1 ? "Yes" : "No";
	info.count_reward_ad = player.TotalWatchAds;
	info.count_inter_ad = player.TotalWatchAdsInter;
	info.revenue_ad = player.TotalAdsRevenue;
	return info;
}

void SupportPage::Open() {
	if (call) return UIUtils::ShowLoadIndicator(5, {}, "Support"); // it takes long
	std::string url = TableManager::Get().tableGlobal->webHookUrl;
	bool isOurs = url.empty();
	// The game's own server has its own test; for a foreign address a working connection is
	// enough.
	if (isOurs ? !APIServerManager::CanReachServer() : !InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	HttpRequest request{isOurs ? APIConstants::API_URL + "/support" : url, "POST",
		{"Content-Type: application/json", "Accept-Language: " + Localisation::Language()}, ToJson(GetUserInfo())};
	request.timeout = 30;
	UIUtils::ShowLoadIndicator(5, {}, "Support");
	call = Http::Send(request, [this](const HttpAnswer& answer) { Hear(answer); });
}
void SupportPage::Hear(const HttpAnswer& answer) {
	// Until this is cleared, Open would only show the indicator again and send nothing.
	call.reset();
	UIUtils::HideLoadIndicator("Support");
	std::string page = App::DataFolder() + "support.html";
	if (answer.Good() && Files::Write(page, answer.body)) return Browser::OpenFile(page);
	// The transport's own error comes first; without one the player reads the number, such as
	// "status 503".
	std::string why = !answer.error.empty() ? answer.error : "status " + std::to_string(answer.status);
	UIUtils::ShowMsgBox(
		{.title = "unexpected_error_notice", .message = "Support/failed", .msgI18n_params = {{"ERROR", why}}, .yesText = "OK"});
}

/*
 * Takes pictures of the popups around gift codes, contact links and accounts. The account popups
 * read static login data, so ShowAccounts changes these between pictures, from a guest to a
 * connected player, and clears them at the end. The global table and the server address are
 * replaced only for a while and put back afterwards.
 */
#include "game/data/TableManager.h"
#include "game/map/UISetting.h"
#include "game/map/UISettingAbout.h"
#include "game/net/APIConstants.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UIChooseData.h"
#include "game/net/UISignIn.h"
#include "game/players/MyProfile.h"
#include "game/players/UIUserProfile.h"
#include "game/services/support/UIGiftCode.h"
#include "tools/pictures/Photographer.h"

// As if there were a server that others use, too.
static void ShowAccounts(Photographer& player) {
	// The old address is kept for the last line. Until then requests go to this machine.
	auto address = std::exchange(APIConstants::API_URL, "http://127.0.0.1:1");
	DataLoginUtils::SyncUserId.Set(1001);
	DataLoginUtils::SyncFullName.Set("Guest 1001");
	DataLoginUtils::AvatarId.Set(2);
	player.Show("settings-guest", UISetting::Open);
	player.Show("profile-asked", UIUserProfile::AskForName);
	MyProfile::Settle();
	player.Show("profile", UIUserProfile::Open);
	Preferences::SetText(SocialPlatformManager::KnownEntry, R"([{"id": "a", "name": "Mia", "access_token": "b"}])");
	player.Show("sign-in", UISignIn::Open);
	DataLoginUtils::SyncLoginType.Set(1);
	DataLoginUtils::SyncFullName.Set("Mia");
	DataLoginUtils::AccountCode.Set("K7QM3RXT9WHP");
	APIConstants::isShared = true;
	player.Show("settings-connected", UISetting::Open);
	// The two differ in every field, so the picture shows which side is which. Open takes the
	// server's first.
	ChooseDataModel local{1, 12, 620, 35, "home", "2026/12/23 18:05:00"}, server{2, 3, 240, 80, "", "2026/12/23 19:40:00"};
	player.Show("choose-data", [&] { UIChooseData::Open(server, local, DATA_SELECTION::SERVER); });
	DataLoginUtils::ClearLoginDatas();
	APIConstants::API_URL = address;
}

static const Pictures accounts("accounts", 1, 13, [](Photographer& player) {
	player.Show("gift-code", UIGiftCode::Open);
	player.Show("about", UISettingAbout::Open);
	TableGlobal& table = *TableManager::Get().tableGlobal;
	// A copy of the whole table, not a reference, or there would be nothing to restore from.
	TableGlobal before = table;
	table.supportEmail = table.linkPolicy = table.linkFanpageAndroid = "?"; // all addresses are known
	player.Show("about-links", UISettingAbout::Open);
	ShowAccounts(player);
	table = before;
});

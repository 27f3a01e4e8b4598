/*
 * Offers a newer version of the game in a popup and sends the player to its page. Offer compares
 * the running version with the one in the update table and opens the popup, whose texts and
 * buttons come from that same table. A forced update shows no button for later.
 */
#include "game/prompts/UpdateVersionController.h"
#include "game/base/AppVersion.h"
#include "game/base/GameAnalytics.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/player/GameUtils.h"
#include "game/services/support/Browser.h"
#include "game/ui/PopupManager.h"

static const UpdateVersionData& Update() { return TableManager::Get().tableUpdate->update_data; }
static const std::string& Page() { return TableManager::Get().tableGlobal->linkRateAndroid; }

bool UpdateVersionController::Offer() {
	bool isNeeded = !Page().empty() && GameUtils::IsNeedUpdateVersion(AppVersion, Update().version);
	if (!isNeeded || isShowUpdate) return false;
	// Only an update that may wait sets the flag, so a forced one (is_force 1) is offered again at
	// the next call.
	isShowUpdate = Update().is_force != 1;
	return PopupManager::Open<UpdateVersionController>("Prefabs/UI/Prompts/UIUpdateVersion");
}

void UpdateVersionController::OnShow() {
	UIPopup::OnShow();
	txtTitle->Show(Update().title);
	txtContent->Show(Update().content);
	btnLater->object->SetActive(Update().is_force != 1);
}
void UpdateVersionController::SetupButtonsEvent() { // nothing else closes it
	// Opening the page leaves the popup open.
	btnUpdate->OnTap([] {
		Browser::Open(Page());
		GameAnalytics::TrackEvent("UpdateVersionClick", {{"version", Update().version}});
	});
	btnLater->OnTap([this] {
		OnHideAnimation();
		GameAnalytics::TrackEvent("UpdateVersionClickLater", {{"version", Update().version}});
	});
}

/*
 * Decides on a present by three versions: the one noted last, the one the present is for, and that
 * of the running game. Offer notes the running version itself when there is nothing to give;
 * otherwise the note waits for the claim, so a present that wasn't claimed is offered again.
 */
#include "game/prompts/UIRewardUpdate.h"
#include "game/base/AppVersion.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

static const RewardUpdateVersionData& Present() { return TableManager::Get().tableUpdate->reward_update; }
static constexpr const char* LastVersion = "last_ver"; // whose present has been given, or that had none

bool UIRewardUpdate::Offer() {
	DataCommon& common = DataManager::Get().common;
	std::string last = common.GetString(LastVersion);
	bool hasAny = std::any_of(Present().rewards.begin(), Present().rewards.end(), std::mem_fn(&GameRewardItem::IsShown));
	// Noted 1.4, present and game 1.5: the popup opens. Nothing noted: a new player, who gets no
	// present, and 1.5 is noted below. Noted 1.5: it has been dealt with. A present for 1.4 in
	// game 1.5 is passed over. Versions are only compared for being equal, not for which is newer.
	if (hasAny && !last.empty() && last != Present().version && Present().version == AppVersion)
		return PopupManager::Open<UIRewardUpdate>("Prefabs/UI/Prompts/UIRewardUpdate");
	if (last != AppVersion) common.SetString(LastVersion, AppVersion);
	return false;
}

void UIRewardUpdate::OnShow() {
	UIPopup::OnShow();
	rewardUi->SetUIData(Present().rewards);
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .updateText = false});
	btnClaim->object->alpha = 0;
	// Hidden and locked until the figure has arrived; Done takes back both.
	btnClaim->locked = true;
	// Read before the figure is moved aside, since it is where the animation must bring it back
	// to.
	Vec2 place = mainChar->at;
	mainChar->at.x -= 600;
	Animate(this)
		.MoveTo(mainChar, place, .5f)
		.With(Ease::BackOut)
		.Done([this] {
			btnClaim->object->alpha = 1;
			btnClaim->locked = false;
		})
		.Real();
}
void UIRewardUpdate::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
}

void UIRewardUpdate::OnClickBtnClaim() {
	// Not unlocked again: the popup stays for another 1.5 seconds, and a second tap would give the
	// rewards twice.
	btnClaim->locked = true;
	const AnalyticsData report{{"version", Present().version}, {"detail", "claim thank update version"}};
	// Offer has made sure that this is also the running version, so the next Offer finds nothing
	// to give or to note.
	DataManager::Get().common.SetString(LastVersion, Present().version);
	GameUtils::SaveListGameRewardItem(Present().rewards, false, report);
	GameAnalytics::TrackEvent("ClaimUpdateVersion", report);
	rewardUi->FlyToTopbar();
	Later(this, 1.5f, [this] { OnHideAnimation(); }).Real();
}

/*
 * Hands out the present from the global table once, marks it as claimed and then leads to the
 * question for a rating, which is set as the callback for hiding.
 */
#include "game/prompts/UIRewardRate.h"
#include "game/data/TableManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/prompts/UIRate.h"
#include "game/prompts/UISupport.h"
#include "game/ui/PopupManager.h"

UIRewardRate* UIRewardRate::Open() { return PopupManager::Open<UIRewardRate>("Prefabs/UI/Prompts/UIRewardRate"); }

void UIRewardRate::OnShow() {
	UIPopup::OnShow();
	txtNumGem->text = "x" + std::to_string(TableManager::Get().tableGlobal->rewardRate.number);
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}, .updateText = false});
	// This way the question comes without the waiting time of CanShowRate, and CountShowRate
	// doesn't count it.
	hideCallBack = UIRate::Open;
}
void UIRewardRate::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
}

void UIRewardRate::OnClickBtnClaim() {
	// exchange sets the flag and returns its old value: the first tap gets false and goes on,
	// another one before the popup closes gets true and ends here. So the reward is saved once.
	if (std::exchange(isClaim, true)) return;
	const GameRewardItem& reward = TableManager::Get().tableGlobal->rewardRate;
	GameUtils::SaveGameRewardItem(reward, false, {{"change_type", "RATE"}, {"location", "Map"}});
	// Reward and mark are both set before anything flies, so neither depends on the animation
	// reaching its end.
	UISupport::SetKeyClaimRate();
	GameAnalytics::TrackEvent("ClaimRate");
	FlyingReward::ToTopBar(reward, *gem);
	btnClaim->locked = true;
	Later(this, 1.5f, [this] { OnHideAnimation(); }).Real();
}

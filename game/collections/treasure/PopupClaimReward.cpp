/*
 * Counts the player's share up from 0, beside the whole prize and the others who share it, then
 * lets him tap it away. The popup around it calls Initialize after the last jump; gems is kept
 * from there for the flight to the top bar, whose end closes that popup.
 */
#include "game/collections/treasure/PopupClaimReward.h"
#include "game/base/GameAnalytics.h"
#include "game/collections/treasure/AvatarGenerator.h"
#include "game/player/FlyingReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIPopup.h"

using namespace EventFindingTreasure;

void PopupClaimReward::Created() {
	btnTapToClaim->OnTap([this] { OnClickClaim(); });
}
void PopupClaimReward::Initialize(const Jump& last) {
	gems = last.gems;
	// The player is counted in after: with 4 left, 3 others are named and shown. If there are more
	// others than avatars, only the number in the text tells.
	int others = std::max(last.after - 1, 0);
	object->SetActive(true);
	AvatarGenerator::SetAvatars(*object);
	txtShareReward->Show("FindTreasure/you_win_desc", {{"USER", std::to_string(others)}});
	txtGrandPrize->text = std::to_string(FindingTreasureManager::GetConfigs().totalRewards);
	txtRewardAmount->text = "0";
	btnTapToClaim->object->SetActive(false);
	AudioManager::PlayAudio("FindingTreasure_Win");

	for (size_t i = 0; i < userAvatars.size(); ++i) userAvatars[i]->object->SetActive(static_cast<int>(i) < others);
	EventHT::ItemInfor::ShowAll(userAvatars, .1f);
	Animate(this)
		.Wait(.4f)
		.Count(0, gems, .5f, [this](int now) { txtRewardAmount->text = std::to_string(now); })
		.Wait(.5f)
		.Done([this] { btnTapToClaim->object->SetActive(true); })
		.Real();
}
void PopupClaimReward::OnClickClaim() {
	// A second tap would send the gems flying twice.
	btnTapToClaim->locked = true;
	GameAnalytics::TrackEventGamePlayOld("WinGreatBtnClick");
	auto close = [popup = object->Parent()->Get<UIPopup>()] { popup->OnHideAnimation(); };
	FlyingReward::ToTopBar({.type = RewardType::Gem, .number = gems}, *imgGem, close);
}

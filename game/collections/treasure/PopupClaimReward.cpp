#include "game/collections/treasure/PopupClaimReward.h"
#include "game/base/GameAnalytics.h"
#include "game/collections/treasure/AvatarGenerator.h"
#include "game/player/FlyingReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using namespace EventFindingTreasure;

void PopupClaimReward::Initialize(const Jump& last) {
	int others = std::max(last.after - 1, 0);
	object->SetActive(true);
	AvatarGenerator::SetAvatars(*object);
	txtShareReward->Show("FindTreasure/you_win_desc", {{"USER", std::to_string(others)}});
	txtGrandPrize->text = std::to_string(FindingTreasureManager::GetConfigs().totalRewards);
	txtRewardAmount->text = "0";
	btnTapToClaim->object->SetActive(false);
	btnTapToClaim->OnTap([this, gems = last.gems] { OnClickClaim(gems); });
	AudioManager::PlayAudio("FindingTreasure_Win");

	for (size_t i = 0; i < userAvatars.size(); ++i) userAvatars[i]->object->SetActive(static_cast<int>(i) < others);
	EventHT::ItemInfor::ShowAll(userAvatars, .1f);
	Animate(this)
		.Wait(.4f)
		.Count(0, last.gems, .5f, [this](int gems) { txtRewardAmount->text = std::to_string(gems); })
		.Wait(.5f)
		.Done([this] { btnTapToClaim->object->SetActive(true); })
		.Real();
}
void PopupClaimReward::OnClickClaim(int gems) {
	btnTapToClaim->locked = true;
	GameAnalytics::TrackEventGamePlayOld("WinGreatBtnClick");
	FlyingReward::ToTopBar({.type = RewardType::Gem, .number = gems}, *imgGem, [popup = Ref(PopupManager::Find<UIPopup>())] {
		if (popup) popup->OnHideAnimation();
	});
}

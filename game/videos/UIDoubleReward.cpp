/*
 * Offers to double a reward for a video and reports the choice through one of two callbacks. Open
 * prepares `answer`, which the buttons then use. If the popup can't be opened, the caller hears
 * "not doubled" at once, so the plain reward isn't lost.
 */
#include "game/videos/UIDoubleReward.h"
#include "game/base/GameAnalytics.h"
#include "game/ui/PopupManager.h"

UIDoubleReward* UIDoubleReward::Open(const std::vector<GameRewardItem>& currentReward, const std::string& trackingFunction,
	std::function<void()> onX2, std::function<void()> onNoX2) {
	auto* popup = PopupManager::Open<UIDoubleReward>("Prefabs/UI/Map/UIDoubleReward");
	if (!popup) {
		onNoX2();
		return nullptr;
	}
	// The flag is shared because copies of `answer` are kept in several callbacks: whichever is
	// called first sets it for the others.
	popup->answer = [onX2, onNoX2, given = std::make_shared<bool>(false)](bool doubled) {
		if (!std::exchange(*given, true)) doubled ? onX2() : onNoX2();
	};
	popup->btnX2->place = trackingFunction;
	popup->uiCurrentReward->SetUIData(currentReward, false);
	std::vector<GameRewardItem> twice = currentReward;
	for (auto& reward : twice) reward.number *= 2;
	popup->uiRewardX2->SetUIData(twice, false);
	return popup;
}

void UIDoubleReward::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnX2->ShowReward("x2");
	// Copies `answer`, so Open must have set it by the time this runs.
	btnX2->Offer([answer = answer] { answer(true); }, [this] { OnHideAnimation(); });
	btnNoX2->OnTap([this] { OnClickBtnClose(); });
}
void UIDoubleReward::OnClickBtnClose() {
	// A second tap while the popup is closing does nothing.
	if (std::exchange(isClaim, true)) return;
	GameAnalytics::LogEvent(btnX2->place + "Cancel", {{"is_test", "0"}});
	hideCallBack = [answer = answer] { answer(false); };
	OnHideAnimation();
}

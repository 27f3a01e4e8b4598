/*
 * Holds a closing popup back with one question, and asks again only after GoOn.
 */
#include "game/collections/board/LastLook.h"
#include "game/ui/UIUtils.h"

void LastLook::Begin(UIPopup& popup, std::function<void()> settle) {
	popup.btnOutSide = nullptr; // a tap there may still be meant for the map
	popup.hideCallBack = std::move(settle);
	isOn = mustAsk = true;
}
bool LastLook::HoldsBack(UIPopup& popup, bool hasMore) {
	// The exchange uses up the question even when nothing is left to use, so the next try to close
	// passes.
	if (!std::exchange(mustAsk, false) || !hasMore) return false;
	auto leave = [popup = Ref(&popup)] {
		if (popup) popup->OnHideAnimation();
	};
	UIUtils::ShowMsgBox(
		{.title = "notice", .message = "last_look_msg", .yesText = "stay", .noText = "last_look_leave", .chooseNo = leave});
	return true;
}

/*
 * Hands over what was left from a season and closes in two steps: the rewards fly to the top bar
 * first, and the popup hides 1.5 seconds later.
 */
#include "game/contests/ticket/UIGoldenTicketEnd.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

UIPopup* UIGoldenTicketEnd::Open() {
	auto* popup = PopupManager::Open<UIGoldenTicketEnd>("Prefabs/UI/GoldenTicket/UIGoldenTicketEnd");
	if (!popup) return nullptr;
	TopBarManager::ShowTopBar(
		*popup, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .hotelId = -2, .updateText = false});
	// Taken only now that there is a popup to show them.
	popup->rewardArrow->SetUIData(GoldenTicket::GoldenTicketManager::TakeLeftovers(), false);
	return popup;
}
void UIGoldenTicketEnd::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOK->OnTap([this] { OnClickBtnClose(); });
}
void UIGoldenTicketEnd::OnClickBtnClose() {
	// Taps outside come here, too; a second one mustn't send the rewards off again.
	if (std::exchange(isClosing, true)) return;
	rewardArrow->FlyToTopbar();
	for (auto& object : {txtContent, Ref(btnOK->object)}) object->SetActive(false);
	Later(this, 1.5f, [this] { OnHideAnimation(); }).Real();
}

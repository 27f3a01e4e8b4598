/*
 * Confirms the purchase. When it hides, it also sends away the popup that sold the ticket, if that
 * is still open, before the base class does its part.
 */
#include "game/contests/ticket/TicketPurchaseSuccess.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/ui/PopupManager.h"

void TicketPurchaseSuccess::Open() {
	PopupManager::Open<TicketPurchaseSuccess>("Prefabs/UI/GoldenTicket/UIGoldenTicketBuySuccess");
}
void TicketPurchaseSuccess::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOK->OnTap([this] { OnClickBtnClose(); });
}
void TicketPurchaseSuccess::SetHideCallBack() {
	if (auto* offer = PopupManager::Find<UIGoldenTicketPurchase>()) offer->OnHideAnimation();
	UIPopup::SetHideCallBack();
}

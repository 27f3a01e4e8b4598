/*
 * Shows the price for the product id in the season's table, and opens the purchase popup on a tap.
 */
#include "game/contests/ticket/GoldenTicketBundle.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"

void GoldenTicketBundle::Created() {
	price->Show(GoldenTicket::GoldenTicketManager::Table().product_id);
	btnBuy->OnTap([] { UIGoldenTicketPurchase::Open(); });
}

/*
 * Offers tickets for gems, for stones or for watching a video, each of which the table can switch
 * off. OnShow sets the prices, and Frame keeps the count, the amount on offer and the buttons up
 * to date, since tickets grow while the popup is open. A purchase closes the popup. Who lacks
 * stones is led on to converting coins, or to earning some.
 */
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/data/TableManager.h"
#include "game/map/UIMap.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

void UIBuyTicketMiniGame::Open() { PopupManager::Open<UIBuyTicketMiniGame>("Prefabs/UI/MiniGame/UIBuyTicketMiniGame"); }

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }

void UIBuyTicketMiniGame::OnShow() {
	btnBuy->SetPrice({.gems = Table().ticketMiniGameCost});
	btnBuy->object->SetActive(Table().ticketBuyGemMiniGame == 1);
	btnStone->SetPrice({.stones = Table().ticketMiniGameCostStone});
	btnStone->object->SetActive(Table().ticketBuyStoneMiniGame == 1);
	// The same single ticket that OnClickBtnStone adds; the gem offer's amount changes and is
	// written in Frame.
	txtCostStone->Show("MiniGame/txt_buy_ticket", {{"TICKET", "1"}});
	btnWatch->ShowReward("+" + std::to_string(Table().ticketMiniGameRewardVideoNum), "ticket_mini_game");
	btnWatch->object->SetActive(Table().ticketBuyAdsMiniGame == 1);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem, TopBarItem::Stone}});
}
void UIBuyTicketMiniGame::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnTap([] { GameAnalytics::TrackEvent("BuyTicketMiniGameByGem"); });
	btnBuy->OnBuy([this] { Buy(); });
	btnStone->OnBuy([this] { OnClickBtnStone(); });
	btnWatch->Get<Button>()->OnTap([] { GameAnalytics::TrackEvent("BuyTicketMiniGameByWatchAds"); });
	// Beyond what fits, if the last one grew during the film.
	btnWatch->Offer([] { dataMiniGame.AddTicket(Table().ticketMiniGameRewardVideoNum, true); }, [this] { OnHideAnimation(); });
}
void UIBuyTicketMiniGame::Frame(float) { // tickets grow meanwhile
	int tickets = TicketMiniGameManager::GetHeart();
	// With 5 per purchase, a maximum of 5 and 3 in hand, this shows min(5, max(2, 1)) = 2. When
	// full it still shows 1 rather than 0, but the buttons are off then.
	int bought = std::min(Table().ticketMiniGameBuyNum, std::max(Table().ticketMiniGameMax - tickets, 1)); // no more than fit
	txtNumTicket->text = std::to_string(tickets);
	txtCost->Show("MiniGame/txt_buy_ticket", {{"TICKET", std::to_string(bought)}});
	bool isFull = TicketMiniGameManager::IsFull();
	txtText->Show(isFull ? "MiniGame/tickets_full" : "MiniGame/tickets_text");
	btnBuy->usable = btnStone->usable = btnWatch->Get<Button>()->usable = !isFull;
}
void UIBuyTicketMiniGame::Buy() {
	// The button was set in the last frame, and a ticket may have grown since. Without this check
	// gems would be spent on a full stock.
	if (TicketMiniGameManager::IsFull()) return;
	TicketMiniGameManager::AddTicket(Table().ticketMiniGameBuyNum);
	CurrencyManager::CostGem(Table().ticketMiniGameCost, GameAnalytics::PurchaseReport("BUY_MINIGAME_TICKET"));
	OnHideAnimation();
}

// The last resort when no hotel has enough coins for even one stone: sends the player back to the
// levels.
static void OfferToEarnCoins() {
	auto play = [] {
		PopupManager::CloseAllPopups();
		MiniGameController::QuitGamePromote();
		// Without a map there is no level to start, so only the popups close.
		if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
	};
	UIUtils::ShowMsgBox({.title = "MiniGame/title_not_enough_coin",
		.message = "MiniGame/content_not_enough_coin",
		.yesText = "btn_play",
		.chooseYes = play});
}
// Pays with stones if there are enough. If not, one hotel with coins for a single stone is enough
// to open the conversion.
void UIBuyTicketMiniGame::OnClickBtnStone() {
	GameAnalytics::TrackEvent("BuyTicketMiniGameByStone");
	if (TicketMiniGameManager::IsFull()) return;
	DataMiniGame& save = dataMiniGame;
	if (save.Stone < Table().ticketMiniGameCostStone) {
		bool hasCoins = CurrencyManager::GetEnoughCoinHotelId(Table().convertRatioCoinToStoneMiniGame) > 0;
		return hasCoins ? UIConvertStoneMiniGame::Open() : OfferToEarnCoins();
	}
	const AnalyticsData report{{"change_type", "BUY_MINIGAME_TICKET"}};
	save.CostStone(Table().ticketMiniGameCostStone, report);
	save.AddTicket(1, true, report);
	OnHideAnimation();
}

#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/data/TableManager.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

void UIBuyTicketMiniGame::Open() { PopupManager::Open<UIBuyTicketMiniGame>("Prefabs/UI/MiniGame/UIBuyTicketMiniGame"); }

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }

void UIBuyTicketMiniGame::OnShow() {
	btnBuy->SetPrice({.gems = Table().ticketMiniGameCost});
	btnBuy->object->SetActive(Table().ticketBuyGemMiniGame == 1);
	txtNumTicket->text = "+" + std::to_string(Table().ticketMiniGameBuyNum);
	btnWatch->ShowReward("+" + std::to_string(Table().ticketMiniGameRewardVideoNum), "ticket_mini_game");
	btnWatch->object->SetActive(Table().ticketBuyAdsMiniGame == 1);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}});
}
void UIBuyTicketMiniGame::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnTap([] { GameAnalytics::TrackEvent("BuyTicketMiniGameByGem"); });
	btnBuy->OnBuy([this] { Buy(); });
	btnWatch->Get<Button>()->OnTap([] { GameAnalytics::TrackEvent("BuyTicketMiniGameByWatchAds"); });
	btnWatch->Offer(
		[] { TicketMiniGameManager::AddTicket(Table().ticketMiniGameRewardVideoNum); }, [this] { OnHideAnimation(); });
}
void UIBuyTicketMiniGame::Frame(float) { // tickets grow meanwhile
	btnBuy->usable = btnWatch->Get<Button>()->usable = !TicketMiniGameManager::IsFull();
}
void UIBuyTicketMiniGame::Buy() {
	if (TicketMiniGameManager::IsFull()) return;
	TicketMiniGameManager::AddTicket(Table().ticketMiniGameBuyNum);
	CurrencyManager::CostGem(Table().ticketMiniGameCost, GameAnalytics::PurchaseReport("BUY_MINIGAME_TICKET"));
	OnHideAnimation();
}

#include "game/level/popups/BuyHeartController.h"
#include "game/data/TableManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

BuyHeartController* BuyHeartController::Open() { return PopupManager::Open<BuyHeartController>("Prefabs/UI/Map/UIBuyHeart"); }

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }

// What the player gets of so many hearts: no more than he lacks.
static std::string Gain(int hearts) {
	return "+" + std::to_string(std::min(hearts, Table().heartMax - HeartManager::GetHeart()));
}

void BuyHeartController::OnShow() {
	btnBuy->SetPrice({.gems = Table().heartCost});
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Heart, TopBarItem::Gem}});
}
void BuyHeartController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] { Buy(); });
	btnWatch->Offer([] { HeartManager::AddHeart(Table().heartRewardVideoNum); }, [this] { OnHideAnimation(); });
}
void BuyHeartController::Frame(float) { // hearts grow meanwhile
	btnBuy->usable = btnWatch->Get<Button>()->usable = !HeartManager::IsFull();
	txtNumHeart->text = Gain(Table().heartBuyNum);
	btnWatch->ShowReward(Gain(Table().heartRewardVideoNum), "heart");
}

void BuyHeartController::Buy() {
	if (HeartManager::IsFull()) return;
	HeartManager::AddHeart(Table().heartBuyNum);
	CurrencyManager::CostGem(Table().heartCost, GameAnalytics::PurchaseReport("BUY_HEART"));
	OnHideAnimation();
}

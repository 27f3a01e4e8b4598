#include "game/level/popups/BuyHeartController.h"
#include "game/data/TableManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

BuyHeartController* BuyHeartController::Open() { return PopupManager::Open<BuyHeartController>("Prefabs/UI/Map/UIBuyHeart"); }

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }

void BuyHeartController::OnShow() {
	txtCost->text = std::to_string(Table().heartCost);
	txtNumHeart->text = "+" + std::to_string(Table().heartBuyNum);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Heart, TopBarItem::Gem}});
}
void BuyHeartController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnTap([this] { OnClickBtnBuy(); });
}
void BuyHeartController::Frame(float) { btnBuy->usable = !HeartManager::IsFull(); } // hearts grow meanwhile

void BuyHeartController::OnClickBtnBuy() {
	if (HeartManager::IsFull()) return;
	int missing = Table().heartCost - CurrencyManager::GetGem();
	if (missing > 0) return UIUtils::OpenSmallIAP(missing, *btnBuy->object);
	btnBuy->locked = true; // while the popup leaves
	HeartManager::AddHeart(Table().heartBuyNum);
	CurrencyManager::CostGem(Table().heartCost, GameAnalytics::PurchaseReport("BUY_HEART"));
	OnHideAnimation();
}

/*
 * A popup that sells one pack of a booster for gems. Open creates it and Init fills it from the
 * booster table, keeping the row in boostData. Report and Buy later work from that row, so the
 * price shown is the price charged.
 */
#include "game/level/popups/BuyBoostController.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

BuyBoostController* BuyBoostController::Open(BoostType type) {
	auto* popup = PopupManager::Open<BuyBoostController>("Prefabs/UI/Map/UIBuyBoost");
	if (popup) popup->Init(type);
	return popup;
}
void BuyBoostController::Init(BoostType type) {
	// The result is dereferenced at once, so each type passed to Open needs a row in the table.
	boostData = *TableManager::Get().tableBooster->GetBoostData(type);
	txtTitle->Show(boostData.name);
	txtDes->Show(boostData.des);
	imgIcon->sprite = boostData.img;
	txtQuantity->text = "x" + std::to_string(boostData.quantity);
	btnBuy->SetPrice({.gems = boostData.cost});
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}});
}
void BuyBoostController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Two separate signals: a tap is merely reported, while the purchase waits for the price
	// button's OnBuy.
	btnBuy->OnTap([this] { Report(); });
	btnBuy->OnBuy([this] { Buy(); });
}

void BuyBoostController::Report() const {
	if (GamePlayManager::inGame)
		GameAnalytics::TrackEventGamePlay(
			"Gp_BuyBoostClickBuy", {{"boost_type", boostData.type}, {"boost_name", boostData.name}});
}
void BuyBoostController::Buy() {
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY_BOOST");
	auto type = static_cast<BoostType>(boostData.type);
	CurrencyManager::AddBooster(type, boostData.quantity, true, report, CURRENCY_CHANGE_TYPE::PURCHASE);
	// Added between the two calls, so the report of the gems names the booster, while the one
	// handed to AddBooster has no detail yet.
	report["detail"] = ToName(type);
	CurrencyManager::CostGem(boostData.cost, report);
	OnHideAnimation();
}

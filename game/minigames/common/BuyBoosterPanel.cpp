/*
 * Sells a booster of the mini-games. Open looks up the row of the booster and Init copies it into
 * the panel, from where the buttons take texts, amounts and price. Both ways of getting it, gems
 * and video, end in Add.
 */
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/ui/PopupManager.h"

void BuyBoosterPanel::Open(const IMiniGame& game, BoostType type) {
	auto* row = tableMiniGameBooster->GetMiniGameBoostData(type);
	// Without a row for this type no panel is opened at all.
	auto* panel = row ? PopupManager::Open<BuyBoosterPanel>("Prefabs/UI/MiniGame/UIBuyBooster") : nullptr;
	if (panel) panel->Init(game, *row);
}
void BuyBoosterPanel::Init(const IMiniGame& game, const MiniGameBoostData& row) {
	miniGameBoostData = row;
	txtTitle->Show(row.name);
	txtDes->Show(row.content_buy);
	imgIcon->sprite = row.img;
	txtQuantity->text = "x" + std::to_string(row.quantity);
	btnBuy->SetPrice({.gems = row.cost});
	btnWatchAds->ShowReward("x" + std::to_string(row.quantity_ads), row.img);
	auto& rules = game.rules;
	// A game may name its own place and report for the video; empty ones are replaced by names
	// built from the current game and the booster.
	btnWatchAds->place = rules.boosterPlace.empty()
		? "MiniGameWatchAdsBoostByGame_" + MiniGameController::currentModelGame.game_name
		: rules.boosterPlace;
	report = rules.boosterReport.empty() ? "WATCH_ADS_BOOST" + row.name + "_CLICK" : rules.boosterReport;
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}});
}

// Both ways count for the chapters too, with the number of boosters and not of purchases.
static void Add(const MiniGameBoostData& row, int number, const AnalyticsData& report) {
	dataMiniGame.AddMiniGameBooster(static_cast<BoostType>(row.type), number, true, report, CURRENCY_CHANGE_TYPE::PURCHASE);
	ChapterManager::CountMinigameBuyItemShop(number);
}
void BuyBoosterPanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] { Buy(); });
	btnWatchAds->Get<Button>()->OnTap([this] { GameAnalytics::TrackEvent(report); });
	// The reward holds its own copy of the row, so Init must have filled it before the buttons are
	// set up. The report above is read only when the button is tapped.
	btnWatchAds->Offer(
		[row = miniGameBoostData] { Add(row, row.quantity_ads, GameAnalytics::PurchaseReport("BUY_MINIGAME_BOOST_ADS")); },
		[this] { OnHideAnimation(); });
}
void BuyBoosterPanel::Buy() {
	AnalyticsData purchase = GameAnalytics::PurchaseReport("BUY_MINIGAME_BOOST");
	Add(miniGameBoostData, miniGameBoostData.quantity, purchase);
	// Added after the boosters were booked, so only the report of the spent gems carries this
	// detail.
	purchase["detail"] = ToName(static_cast<BoostType>(miniGameBoostData.type));
	CurrencyManager::CostGem(miniGameBoostData.cost, purchase);
	OnHideAnimation();
}

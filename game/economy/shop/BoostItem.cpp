/*
 * Sells one kind of booster for gems. Init fills the card from its table row and decides whether
 * it is locked; Buy takes the gems, adds the boosters and lets them fly. The quantity on the card
 * is read from CurrencyManager, first in Init and then whenever a booster change is announced.
 */
#include "game/economy/shop/BoostItem.h"
#include "game/eventbus/EventManager.h"
#include "game/level/BoostManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "game/ui/AudioManager.h"
#include "game/ui/HintText.h"
#include "game/ui/UIUtils.h"

void BoostItem::Init(const BoostData& data) {
	// A copy, because the tap handlers and UpdateQuantity need the row long after Init has
	// returned.
	boostData = data;
	txtName->Show(data.name);
	imgIcon->sprite = data.img;
	imgQuantity->sprite = data.img_quantity;
	btnBuy->SetPrice({.gems = data.cost_shop});
	btnBuy->OnBuy([this] { Buy(); });
	// Read once: the owned quantity and the lock below both follow from it, and exactly one of
	// them is shown.
	btnBuy->usable = BoostManager::IsUnLock(static_cast<BoostType>(data.type));
	btnInfor->OnTap([this] { HintText::Show(*btnInfor->object, boostData.des); });

	txtYouHave->object->SetActive(btnBuy->usable);
	txtUnlock->Show("Upgrade/txt_unlock", {{"LEVEL", std::to_string(data.unlockAtLvl)}});
	lockRoot->object->SetActive(!btnBuy->usable);
	lockRoot->OnTap([this] {
		UIUtils::ShowMsgBox({.title = boostData.name,
			.message = "Booster/unlock_at",
			.msgI18n_params = {{"LEVEL", std::to_string(boostData.unlockAtLvl)},
				{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(boostData.hotelId)}},
			.yesText = "OK"});
	});
	EventManager::Subscribe<&BoostItem::OnBoostChange>(this);
	UpdateQuantity();
}

// It reads its own type's total afresh, so an event about another booster does no harm.
void BoostItem::UpdateQuantity() {
	int quantity = CurrencyManager::GetBoosterQuantity(static_cast<BoostType>(boostData.type));
	txtYouHave->Show("Booster/you_have", {{"NUM", std::to_string(quantity)}});
}

void BoostItem::Buy() {
	auto type = static_cast<BoostType>(boostData.type);
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY_BOOST");
	// Both the spending and the gain below carry this same report.
	report["detail"] = "SHOP";
	CurrencyManager::CostGem(boostData.cost_shop, report);
	CurrencyManager::AddBooster(type, boostData.quantity_shop, true, report, CURRENCY_CHANGE_TYPE::PURCHASE);
	AudioManager::PlayAudio("Clean_Done");
	FlyingReward::Rise(
		{.type = RewardKinds::Of(type).type, .number = boostData.quantity_shop}, *imgIcon->object, btnBuy.Get(), .8f, 150);
}

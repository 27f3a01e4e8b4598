/*
 * Shows one VIP pack and switches its buttons by the state that VipPackManager reports. Init fills
 * in what stays the same and starts a check each second; UpdateUi then shows the button for
 * buying, for claiming or for an explanation. Purchases and claims refresh the item at once,
 * without waiting for the next check.
 */
#include "game/economy/packs/VipPackItem.h"
#include "game/base/ComponentExtensions.h"
#include "game/base/TimeUtils.h"
#include "game/data/ShopTables.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/UIVipPackInfor.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/map/MapButtons.h"
#include "game/ui/UIUtils.h"

static void SayServerIsAway() {
	UIUtils::ShowMsgBox({.title = "notice", .message = "vip_pack_cannot_connect_server", .yesText = "OK"});
}

void VipPackItem::Init(int newNumber, UIPopup& newPopup) {
	number = newNumber;
	// Kept for Buy, which hands it to the IAPManager.
	popup = &newPopup;
	const VipPackData& pack = VipPackManager::GetPack(number);
	instantReward->SetUIData(pack.instant_reward, false);
	dailyReward->SetUIData(pack.daily_reward, false);
	txtDaily->Show("vip_pack_daily", {{"NUM", std::to_string(pack.total_claim)}});
	// Only the first of the total rewards is shown, and the line is hidden if there is none or its
	// number is 0.
	int total = pack.total_reward.empty() ? 0 : pack.total_reward[0].number;
	txtTotal->object->SetActive(total > 0);
	txtTotal->Show("vip_pack_total", {{"NUM", std::to_string(total)}});
	price->Show(pack.product_id, pack.sale);
	timerRoot->format = GameUtils::GetTimeStringFormat2;
	// Captures just the number and looks the pack up at each call. It gives 0 unless the pack is
	// running and the server's time is known.
	timerRoot->Start([number = number] {
		const VipPackData& pack = VipPackManager::GetPack(number);
		VipState state = VipPackManager::GetState(pack);
		return state == VipState::Wait || state == VipState::Claim ? VipPackManager::GetTimeRemaining(pack) : 0;
	});
	btnBuy->OnTap([this] { Buy(); });
	btnGetNow->OnTap([this] { Claim(); });
	btnGetNowDis->OnTap([this] { ExplainWait(); });
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { UpdateUi(); }, 0, 1);
}

void VipPackItem::UpdateUi() {
	const VipPackData& pack = VipPackManager::GetPack(number);
	VipState state = VipPackManager::GetState(pack);
	canBuyRoot->SetActive(state == VipState::Buy);
	btnGetNow->object->SetActive(state == VipState::Claim);
	// Offline uses this button too, so that a tap on it can explain the missing connection.
	btnGetNowDis->object->SetActive(state == VipState::Wait || state == VipState::Offline);
	if (state == VipState::Wait)
		txtNextClaim->text = GameUtils::GetTimeStringFormat(VipPackManager::GetTimeNextClaim(pack));
	else
		txtNextClaim->text = Localisation::Term("vip_pack_get_now");
}

void VipPackItem::Buy() {
	const VipPackData& pack = VipPackManager::GetPack(number);
	GameAnalytics::TrackEvent("VIP_PACK_BUY_CLICK", {{"detail", std::to_string(pack.id)}});
	// The pack's period is reckoned from the server's time, so nothing can be bought without it.
	if (!TimeUtils::HasServerTime()) return SayServerIsAway();
	IAPManager::Instance()->BuyProduct(VipPackManager::MakeOffer(pack), *popup, [item = Ref(this)] { item->UpdateUi(); });
}
void VipPackItem::Claim() {
	const VipPackData& pack = VipPackManager::GetPack(number);
	// The manager notes the gift as taken before the reward opens. If it refuses, nothing is
	// given, but the buttons are still brought up to date.
	if (VipPackManager::Claim(pack))
		UIGameReward::Open({.rewards = pack.daily_reward}, GameAnalytics::PurchaseReport("VIP_PACK_CLAIM"));
	UpdateUi();
	MapButtons::RefreshAll();
}
void VipPackItem::ExplainWait() {
	if (!TimeUtils::HasServerTime()) return SayServerIsAway();
	UIVipPackInfor::Open(number);
}

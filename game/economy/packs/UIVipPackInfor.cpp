/*
 * Shows the dates of a VIP pack, the gifts left and the wait for the next one. Open sets the
 * pack's number and starts a Refresh that reads everything anew each second, so the wait counts
 * down.
 */
#include "game/economy/packs/UIVipPackInfor.h"
#include "game/base/ComponentExtensions.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/ShopTables.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"

void UIVipPackInfor::Open(int number) {
	auto* popup = PopupManager::Open<UIVipPackInfor>("Prefabs/UI/Map/UIVipPackInfor");
	if (!popup) return;
	// This must come before the repeating call, since Refresh picks the pack by this number.
	popup->number = number;
	ComponentExtensions::InvokeRepeatingSafe(
		*popup, [popup] { popup->Refresh(); }, 0, 1);
}
void UIVipPackInfor::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOk->OnTap([this] { OnHideAnimation(); });
}

void UIVipPackInfor::Refresh() {
	const VipPackData& pack = VipPackManager::GetPack(number);
	// Turns the server's time into the player's local day. The date is cut by position, so it must
	// begin with a year of four digits, then a separator, a month of two, another separator and
	// the day.
	auto day = [](DateTime utc) {
		std::string date = DateTimeUtils::ToShortDateStringExact(TimeUtils::ToLocal(utc));
		return Localisation::Term(
			"vip_pack_date", {{"YEAR", date.substr(0, 4)}, {"MONTH", date.substr(5, 2)}, {"DAY", date.substr(8)}});
	};
	auto [bought, end] = VipPackManager::GetPeriod(pack);
	txtBuyAt->Show("vip_pack_time_buy", {{"TIME", day(bought)}});
	txtLastClaimTime->Show("vip_pack_last_time_claim", {{"TIME", day(end)}});
	txtTotalClaimRemaing->Show("vip_pack_claim_remaining", {{"NUM", std::to_string(VipPackManager::GetTotalClaimRemaing(pack))}});
	std::string next = GameUtils::GetTimeStringFormat(VipPackManager::GetTimeNextClaim(pack));
	txtNextClaim->Show("vip_pack_claim_next_time", {{"TIME", next}});
}

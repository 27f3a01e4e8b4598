/*
 * Keeps the VIP packs' state in the save, under keys that end in the pack's id, and measures it
 * against the server's time. A purchase runs OnBought, which writes the period and the first
 * waiting time. GetState derives from these what the player can do, and Claim goes ahead only in
 * the state Claim, then sets the next waiting time. The caller of Claim hands out the gift itself.
 */
#include "game/economy/packs/VipPackManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/packs/UIVipPack.h"
#include "game/player/GameUtils.h"

constexpr int Day = 86400;

static const TableVipPack& Table() { return *TableManager::Get().tableVipPack; }
static DataCommon& Store() { return DataManager::Get().common; }
static DateTime Now() { return TimeUtils::GetStableServerTime(); }
static std::string Key(const char* name, const VipPackData& pack) { return name + std::to_string(pack.id); }
static int SecondsUntil(const char* name, const VipPackData& pack) {
	return DateTimeUtils::SecondsUntil(Store().GetString(Key(name, pack)), Now());
}
static bool IsBuy(const VipPackData& pack) { return Store().GetInt(Key("vpack", pack)) == 1; }

// Every number other than 1 gives the second pack.
const VipPackData& VipPackManager::GetPack(int number) { return number == 1 ? Table().vipPack1 : Table().vipPack2; }

// The last second of the day. A gift taken in that second is followed by the next day's.
static std::string NextGift(const VipPackData& pack) {
	// With -1 the gifts go by calendar day, otherwise by a wait in seconds. A gift taken at
	// 10:00:00 sets 23:59:59 of the same day; one taken at 23:59:59 moves on to the next date by
	// the added second. Without that second, the same moment would come out again and the gift
	// could be taken twice.
	DateTime next = pack.time_next_claim == -1 ? (Now() + 1).Date() + (Day - 1) : Now() + pack.time_next_claim;
	return DateTimeUtils::GetStringFormatExact(next);
}
// Everything is written anew, so a pack bought again after its end starts with no gifts counted
// and no last-day mark. The first daily gift has to be waited for, like the later ones.
static void OnBought(const VipPackData& pack) {
	DataCommon& store = Store();
	store.SetInt(Key("vpack", pack), 1);
	store.SetString(Key("vpack_time", pack), DateTimeUtils::GetStringFormatExact(Now() + pack.time_end));
	store.SetString(Key("vpack_time_buy", pack), DateTimeUtils::GetStringFormatExact(Now()));
	store.SetString(Key("vpack_claim_time", pack), NextGift(pack));
	store.SetInt(Key("vpack_claim_count", pack), 0);
	store.SetInt(Key("vp_claim_last_day", pack), 0);
}

Offer VipPackManager::MakeOffer(const VipPackData& pack) {
	return {.productId = pack.product_id,
		.code = "VIP_PACK",
		.name = "VIP_PACK_" + std::to_string(pack.id),
		.price = pack.price,
		.sale = pack.sale,
		.rewards = pack.instant_reward,
		.canArrive = TimeUtils::HasServerTime,
		.report = GameAnalytics::PurchaseReport("BUY_VIP_PACK"),
		.onBought = [pack] { OnBought(pack); }};
}
// A pack needs both kinds of reward, a number of gifts and a duration, or it isn't offered.
static bool IsSold(const VipPackData& pack) {
	return !pack.instant_reward.empty() && !pack.daily_reward.empty() && pack.total_claim > 0 && pack.time_end > 0;
}
std::vector<Offer> VipPackManager::GetOffers() {
	std::vector<Offer> offers;
	for (int number : {1, 2})
		if (IsSold(GetPack(number))) offers.push_back(MakeOffer(GetPack(number)));
	return offers;
}

bool VipPackManager::IsUnLock() {
	// Both packs must be on sale, even for a player who has bought one.
	if (GetOffers().size() < 2) return false;
	return GameUtils::IsFeatureUnlocked(Table().unlock_at) || IsBuy(GetPack(1)) || IsBuy(GetPack(2));
}
VipPackManager::Period VipPackManager::GetPeriod(const VipPackData& pack) {
	Period period;
	DateTimeUtils::TryParseExact(Store().GetString(Key("vpack_time_buy", pack)), period.bought);
	DateTimeUtils::TryParseExact(Store().GetString(Key("vpack_time", pack)), period.end);
	return period;
}
int VipPackManager::GetTimeRemaining(const VipPackData& pack) { return SecondsUntil("vpack_time", pack); }
int VipPackManager::GetTimeNextClaim(const VipPackData& pack) { return SecondsUntil("vpack_claim_time", pack); }
static int GetTotalClaimed(const VipPackData& pack) { return Store().GetInt(Key("vpack_claim_count", pack)); }

// The order matters: a pack never bought can be shown for sale without the server, but one that
// was bought can't be judged without its time. A pack is over when its time is up, all gifts are
// taken or the last day's gift was claimed, and is then for sale again.
VipState VipPackManager::GetState(const VipPackData& pack) {
	if (!IsBuy(pack)) return VipState::Buy;
	if (!TimeUtils::HasServerTime()) return VipState::Offline;
	bool isOver = GetTimeRemaining(pack) < 1 || GetTotalClaimed(pack) >= pack.total_claim ||
		Store().GetInt(Key("vp_claim_last_day", pack)) == 1;
	if (isOver) return VipState::Buy;
	return GetTimeNextClaim(pack) < 1 ? VipState::Claim : VipState::Wait;
}

// Who stays away for a day misses its gift.
int VipPackManager::GetTotalClaimRemaing(const VipPackData& pack) {
	int left = pack.total_claim - GetTotalClaimed(pack);
	if (pack.time_next_claim != -1) return left;
	// Counts the dates after today up to the end, and today as well if its gift is due. With the
	// end on the 10th and today the 7th that is 3, or 4 with today's gift. It is never more than
	// the gifts not yet taken.
	auto days = (GetPeriod(pack).end.Date() - Now().Date()) / Day + (GetTimeNextClaim(pack) < 1 ? 1 : 0);
	return static_cast<int>(std::clamp<int64_t>(days, 0, left));
}

bool VipPackManager::Claim(const VipPackData& pack) {
	if (GetState(pack) != VipState::Claim) return false;
	// By calendar, the last gift is the one taken on the date of the end. By waiting time, it is
	// the one whose next wait wouldn't finish before the end: with a wait of 3600 and 3000 seconds
	// left, this is the last.
	bool isLast =
		pack.time_next_claim == -1 ? GetPeriod(pack).end.Date() == Now().Date() : pack.time_next_claim >= GetTimeRemaining(pack);
	// Ends the pack at once in GetState, though some of its time may be left.
	if (isLast) Store().SetInt(Key("vp_claim_last_day", pack), 1);
	Store().SetString(Key("vpack_claim_time", pack), NextGift(pack));
	int count = GetTotalClaimed(pack) + 1;
	Store().SetInt(Key("vpack_claim_count", pack), count);
	GameAnalytics::TrackEvent("VIP_PACK_CLAIM", {{"detail", std::to_string(pack.id)}, {"des", std::to_string(count)}});
	return true;
}
bool VipPackManager::HasClaimAvailable() {
	return GetState(GetPack(1)) == VipState::Claim || GetState(GetPack(2)) == VipState::Claim;
}

bool VipPackManager::ShowFirstGift() {
	DataItemBase& shown = DataManager::Get().tutorial;
	if (!IsUnLock() || !HasClaimAvailable() || shown.GetInt("tut_vip") != 0) return false;
	// Marked before the popup opens, so this is tried only once.
	shown.SetInt("tut_vip", 1);
	return UIVipPack::Open();
}

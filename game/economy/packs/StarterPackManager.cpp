/*
 * Runs a hotel's starter offers as a chain whose progress is kept in the save. Current picks the
 * first kind that the hotel has and that is neither bought nor over. ShowNext writes the end time
 * of one that hasn't begun and opens its popup; from then on GetRunningPack and OpenRunningPack
 * find it, until its time ends or the offer's onBought marks it as bought. GetOffers stands apart
 * from this and turns every table row into an offer.
 */
#include "game/economy/packs/StarterPackManager.h"
#include "engine/Contains.h"
#include "game/base/CurrentHotel.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/data/WaitClock.h"
#include "game/economy/packs/UIStarterPack.h"
#include "game/player/GameUtils.h"

namespace {
// The two references point into the loaded tables, so a Kind is no use without them. The name is
// part of the save keys: "super" in hotel 3 gives "b_super3", and another name would lose what was
// bought.
struct Kind {
	STARTER_PACK pack;
	std::string name; // in the save
	const TableStarterPack& table;
	const std::vector<int>& excluded; // hotels
};
}

// The order of this list is the order in which the packs take their turn.
static std::vector<Kind> Kinds() {
	TableManager& tables = TableManager::Get();
	const TableStarterPackConfig& config = *tables.tableStarterPackConfig;
	return {{STARTER_PACK::WELCOME, "welcome", *tables.tableStarterPack, config.pack1_exclude},
		{STARTER_PACK::SUPER, "super", *tables.tableStarterPackSuper, config.pack2_exclude},
		{STARTER_PACK::MEGA, "mega", *tables.tableStarterPackMega, config.pack3_exclude}};
}
static DataItemBase& Store() { return DataManager::Get().starterPack; }
static std::string Bought(const Kind& kind, int hotel) { return "b_" + kind.name + std::to_string(hotel); }
static std::string Started(const Kind& kind, int hotel) { return "sh_" + kind.name + std::to_string(hotel); }
static std::string End(const Kind& kind, int hotel) { return "time_" + kind.name + std::to_string(hotel); }

// onBought holds the finished key by value, so it still works when kind and pack are gone.
static Offer MakeOffer(const Kind& kind, const StarterPackData& pack) {
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY_STARTER_PACK");
	report["detail"] = ToName(kind.pack);
	report["item_id"] = "starter_pack_" + std::to_string(pack.hotelId);
	return {.productId = pack.productId,
		.code = "STARTER_PACK",
		.name = "STARTER_PACK_" + std::to_string(pack.hotelId),
		.price = pack.price,
		.sale = pack.sale,
		.rewards = pack.rewards,
		.report = report,
		.onBought = [name = Bought(kind, pack.hotelId)] { Store().SetInt(name, 1); }};
}
std::vector<Offer> StarterPackManager::GetOffers() {
	std::vector<Offer> offers;
	for (auto& kind : Kinds())
		for (auto& pack : kind.table.configs) offers.push_back(MakeOffer(kind, pack));
	return offers;
}

static bool IsUnlocked(int hotel) {
	const TableStarterPackConfig& config = *TableManager::Get().tableStarterPackConfig;
	auto* rule = FindRow(config.unlock_config, [hotel](auto& row) { return row.hotel == hotel; });
	return rule && !Contains(config.exclude_hotel, hotel) && GameUtils::IsFeatureUnlocked(*rule);
}
// Null means that this hotel has no such pack: no countdown, an excluded hotel, no row or a row
// without rewards.
static const StarterPackData* PackOf(const Kind& kind, int hotel) {
	if (kind.table.countDown < 1 || Contains(kind.excluded, hotel)) return nullptr;
	return FindRow(kind.table.configs, [hotel](auto& row) { return row.hotelId == hotel && !row.rewards.empty(); });
}
static int SecondsLeft(const Kind& kind, int hotel) { return WaitClock::SecondsUntil(Store().GetString(End(kind, hotel))); }
// ShowNext alone writes the end time, so an empty one tells a pack still to come from one that is
// over.
static bool HasBegun(const Kind& kind, int hotel) { return !Store().GetString(End(kind, hotel)).empty(); }

// The one whose turn it is: neither bought nor over.
static std::optional<Kind> Current(int hotel) {
	if (!IsUnlocked(hotel)) return {};
	// With the welcome pack bought and the super pack's time over, this gives the mega pack. A
	// pack that hasn't begun holds back those after it.
	for (auto& kind : Kinds())
		if (PackOf(kind, hotel) && Store().GetInt(Bought(kind, hotel)) != 1 &&
			(!HasBegun(kind, hotel) || SecondsLeft(kind, hotel) > 0))
			return kind;
	return {};
}

STARTER_PACK StarterPackManager::GetRunningPack(int hotel) {
	auto kind = Current(hotel);
	return kind && HasBegun(*kind, hotel) ? kind->pack : STARTER_PACK::NONE;
}
int StarterPackManager::GetTimeLeft(int hotel, STARTER_PACK pack) {
	for (auto& kind : Kinds())
		if (kind.pack == pack) return SecondsLeft(kind, hotel);
	return -1;
}

void StarterPackManager::OpenRunningPack() {
	int hotel = HotelDataManager::currentHotel;
	if (auto kind = Current(hotel)) {
		// Current has already found this row, so PackOf isn't null here.
		const StarterPackData& pack = *PackOf(*kind, hotel);
		UIStarterPack::Open(kind->pack, pack, MakeOffer(*kind, pack));
	}
}
bool StarterPackManager::ShowNext() {
	int hotel = HotelDataManager::currentHotel;
	auto kind = Current(hotel);
	if (!kind || HasBegun(*kind, hotel)) return false;
	// The end must be written before the popup opens, as its countdown reads it. It also makes the
	// next call return false while this pack runs.
	Store().SetString(End(*kind, hotel), WaitClock::In(kind->table.countDown));
	Store().SetInt(Started(*kind, hotel), 1);
	OpenRunningPack();
	return true;
}

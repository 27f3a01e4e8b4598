/*
 * Chooses a pack after a lost level, lets it run for a while and ends it when it is bought.
 * ShowAfterLoss takes what FindPack finds and stores its end and the hotel in dataFailurePack. The
 * time left is read from there, and decides which packs are listed and whether a new one may be
 * offered. OnBought moves the end to now and clears the losses that led to the offer.
 */
#include "game/economy/packs/FailurePackManager.h"
#include "engine/Contains.h"
#include "game/base/CurrentHotel.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/data/WaitClock.h"
#include "game/economy/packs/DataFailurePack.h"
#include "game/economy/packs/UIBundleFailurePack.h"
#include "game/economy/packs/UiFailurePack.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ShopEvents.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"

static const TableStarterPackFailure& Table() { return *TableManager::Get().tableFailurePack; }
static DataFailurePack& Store() { return dataFailurePack; }

Offer FailurePackManager::MakeOffer(const FailurePackData& pack) {
	AnalyticsData report = GameAnalytics::PurchaseReport(pack.price_gem > 0 ? "BUY_FAILURE_PACK_GEM" : "BUY_FAILURE_PACK");
	report["pack_id"] = pack.pack_id;
	return {.productId = pack.iap_product_id,
		.code = "FAILURE_PACK",
		.name = "FAILURE_PACK_" + std::to_string(pack.pack_id),
		.price = pack.price_iap,
		.sale = atoi(pack.sale.c_str()), // "30%"
		.rewards = pack.reward,
		.report = report,
		.onBought = [id = pack.pack_id] { OnBought(id); }};
}
std::vector<Offer> FailurePackManager::GetOffers() {
	std::vector<Offer> offers;
	// Packs for gems are left out: FailurePackItem charges for them without the shop.
	for (auto& pack : Table().datas)
		if (pack.price_gem < 1) offers.push_back(MakeOffer(pack));
	return offers;
}

void FailurePackManager::OnBought(int packId) {
	auto offered = Store().GetModel(packId);
	auto* pack = FindRow(Table().datas, [packId](auto& row) { return row.pack_id == packId; });
	// Both are needed: the record tells the hotel, the row tells which losses to clear.
	if (!offered || !pack) return;
	offered->time = WaitClock::In(0);
	Store().SaveModel(*offered);
	// The hotel stored with the offer, as the player may be in another by now.
	DataHotel& hotel = *DataManager::Get().GetDataHotel(offered->mapId);
	hotel.ResetLoseTimeByIdType(static_cast<int>(pack->failReason));
	// A pack without a reason of its own was chosen by the total, so the total must go too, or it
	// would soon be due again.
	if (pack->failReason == GamePreviousState::None) hotel.LoseTimeTotal = 0;
	EventManager::Fire(BuyFailurePackEvent{packId});
}

int FailurePackManager::GetTimeRemainPack(int packId) {
	auto offered = Store().GetModel(packId);
	return offered ? std::max(WaitClock::SecondsUntil(offered->time), 0) : 0;
}
std::vector<const FailurePackData*> FailurePackManager::GetListPackAvailable() {
	std::vector<const FailurePackData*> running;
	for (auto& pack : Table().datas)
		if (GetTimeRemainPack(pack.pack_id) > 0) running.push_back(&pack);
	return running;
}

// Of those that fit, the last one in the table.
static const FailurePackData* LastFor(GamePreviousState reason, int losses) {
	int gems = CurrencyManager::GetGem();
	const FailurePackData* last = nullptr;
	// gem_from is included and gem_to is not, so ranges 0 to 100 and 100 to 500 don't overlap: 100
	// gems fit the second. With 6 losses, rows that need 3 and 5 both fit, and the later one wins.
	for (auto& pack : Table().datas)
		if (pack.failReason == reason && pack.lose_time <= losses && pack.gem_from <= gems && gems < pack.gem_to &&
			pack.time_count_down > 0 && !pack.reward.empty())
			last = &pack;
	return last;
}
const FailurePackData* FailurePackManager::FindPack(GamePreviousState lastEnd) {
	int hotelId = HotelDataManager::currentHotel;
	if (lastEnd == GamePreviousState::Win || lastEnd == GamePreviousState::None) return nullptr;
	if (Contains(Table().excludedRes, hotelId)) return nullptr;
	DataHotel& hotel = *DataManager::Get().GetDataHotel(hotelId);
	auto* pack = LastFor(lastEnd, hotel.GetLoseTimeByType(static_cast<int>(lastEnd)));
	// The total of losses is tried when no pack fits the reason. A pack that fits but isn't due,
	// as tested below, doesn't lead here.
	if (!pack) pack = LastFor(GamePreviousState::None, hotel.LoseTimeTotal);
	auto runs = [](int id) { return GetTimeRemainPack(id) > 0; };
	// A pack that still runs isn't offered again, so its end can't be pushed back; nor is one
	// offered while a pack in its ignore_pack runs.
	bool isDue = pack && !runs(pack->pack_id) && std::none_of(pack->ignore_pack.begin(), pack->ignore_pack.end(), runs);
	return isDue ? pack : nullptr;
}

void FailurePackManager::OpenRunningPacks() {
	auto running = GetListPackAvailable();
	if (running.size() > 1)
		UIBundleFailurePack::Open();
	else if (!running.empty())
		UiFailurePack::Open(*running[0]);
}
bool FailurePackManager::ShowAfterLoss() {
	auto* pack = FindPack(GamePlayManager::previousState);
	if (!pack) return false;
	Store().SaveModel({pack->pack_id, WaitClock::In(pack->time_count_down), HotelDataManager::currentHotel});
	return UiFailurePack::Open(*pack);
}

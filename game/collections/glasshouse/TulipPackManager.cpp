/*
 * Sells the packs of a run one after the other. The save keeps a mark for each bought pack;
 * GetAvailablePackData finds the next pack by these marks, and an offer's onBought sets them.
 * Noted rebuilds the offer from the run written on the payment, so that a late purchase is marked
 * in its own run.
 */
#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/glasshouse/TableTulipPack.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/economy/PracticeShop.h"
#include "game/map/MapButtons.h"
#include "game/player/GameUtils.h"

using EventTulip::APIManager::GetRunId;

static const std::vector<TulipPackData>& Packs() { return tableTulipPack->configs; }
// Pack 2 in run 7 has the key "b_7_2", which keeps the marks of different runs apart.
static std::string KeyOf(int packId, int run) { return "b_" + std::to_string(run) + "_" + std::to_string(packId); }
static const std::string Run = "tulip_"; // in which it was sold: there it counts, also if it arrives later

bool TulipPackManager::IsBuyPackId(int packId) { return dataTulip.GetInt(KeyOf(packId, GetRunId())) == 1; }

// The one after the last that was bought: what was skipped isn't offered any more.
const TulipPackData* TulipPackManager::GetAvailablePackData() {
	bool isOpen = EventTulip::APIManager::IsOn() && EventTulip::APIManager::Event().TimeLeft() > 0 &&
		GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->tulipUnlock);
	if (!isOpen) return nullptr;
	// Goes back from the end to the last bought pack: if only the second of four is bought, next
	// stops at 2 and the third is offered. With none bought it is the first; with the last one
	// bought there is none.
	size_t next = Packs().size();
	while (next > 0 && !IsBuyPackId(Packs()[next - 1].id)) --next;
	return next < Packs().size() ? &Packs()[next] : nullptr;
}

static Offer Make(const TulipPackData& pack, int run) {
	// The key is made now and kept by value, so the mark still belongs to this run if another has
	// begun when the purchase comes through.
	auto mark = [key = KeyOf(pack.id, run)] {
		dataTulip.SetInt(key, 1);
		MapButtons::RefreshAll();
	};
	return {.productId = pack.product_id,
		.code = "TULIP_PACK",
		.name = "TULIP_PACK_" + std::to_string(run),
		.price = std::max(pack.product_price, 0.f),
		.sale = pack.sale,
		.rewards = pack.reward,
		.report = {{"change_type", "BUY_TULIP_PACK"}, {"location", "Map"}, {"item_id", "tulip_" + pack.product_id}},
		.onBought = mark,
		.note = Run + std::to_string(run)};
}
Offer TulipPackManager::MakeOffer(const TulipPackData& pack) { return Make(pack, GetRunId()); }
std::vector<Offer> TulipPackManager::GetOffers() {
	std::vector<Offer> offers;
	std::ranges::transform(Packs(), std::back_inserter(offers), MakeOffer);
	return offers;
}
std::optional<Offer> TulipPackManager::Noted(const Payment& payment) {
	auto run = payment.Noted(Run);
	// No offer comes of a payment without the note, or of a product that the table doesn't list.
	auto* pack = run ? FindRow(Packs(), [&](auto& row) { return row.product_id == payment.productId; }) : nullptr;
	return pack ? std::optional(Make(*pack, std::atoi(run->c_str()))) : std::nullopt;
}

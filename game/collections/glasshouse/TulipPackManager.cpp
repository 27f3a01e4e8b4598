#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/data/DataManager.h"
#include "game/data/LadderStores.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/player/GameUtils.h"

using EventTulip::APIManager::GetRunId;

static const std::vector<TulipPackData>& Packs() { return TableManager::Get().tableTulipPack->configs; }
static std::string KeyOf(int packId) { return "b_" + std::to_string(GetRunId()) + "_" + std::to_string(packId); }

bool TulipPackManager::IsBuyPackId(int packId) { return DataManager::Get().tulip.GetInt(KeyOf(packId)) == 1; }

// The one after the last that was bought: what was skipped isn't offered any more.
const TulipPackData* TulipPackManager::GetAvailablePackData() {
	bool isOpen = EventTulip::APIManager::IsOn() && EventTulip::APIManager::Event().TimeLeft() > 0 &&
		GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->tulipUnlock);
	if (!isOpen) return nullptr;
	size_t next = Packs().size();
	while (next > 0 && !IsBuyPackId(Packs()[next - 1].id)) --next;
	return next < Packs().size() ? &Packs()[next] : nullptr;
}

Offer TulipPackManager::MakeOffer(const TulipPackData& pack) {
	auto mark = [id = pack.id] {
		DataManager::Get().tulip.SetInt(KeyOf(id), 1);
		MapButtons::RefreshAll();
	};
	return {.productId = pack.product_id,
		.code = "TULIP_PACK",
		.name = "TULIP_PACK_" + std::to_string(GetRunId()),
		.price = std::max(pack.product_price, 0.f),
		.sale = pack.sale,
		.rewards = pack.reward,
		.report = {{"change_type", "BUY_TULIP_PACK"}, {"location", "Map"}, {"item_id", "tulip_" + pack.product_id}},
		.onBought = mark};
}
std::vector<Offer> TulipPackManager::GetOffers() {
	std::vector<Offer> offers;
	std::ranges::transform(Packs(), std::back_inserter(offers), MakeOffer);
	return offers;
}

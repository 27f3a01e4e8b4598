/*
 * Compares the save on this device with what a login tells of the server's. GetCurrency turns the
 * login's text into a map of numbers, and the two readers of the server's side start from it.
 * GetDataSelection returns which save is ahead, while GetLocalData and GetServerData fill the same
 * model, so that both can be shown side by side. Nothing here writes to the save.
 */
#include "game/net/ChooseDataModel.h"
#include <ranges>
#include <sys/utsname.h>
#include "engine/Log.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"

using Numbers = std::map<std::string, int>;

std::optional<Numbers> ChooseData::GetCurrency(const JsonText& playerData) {
	struct {
		std::optional<Numbers> cr_i;
		FIELDS(cr_i)
	} server;
	std::optional<Numbers> whole;
	// The result is only assigned once parsing is through, so text that fails halfway gives none,
	// as does an empty one. An empty map means that cr_i was there with nothing in it.
	Guarded(nullptr, "player_data", [&] {
		if (!playerData.text.empty()) FromJson(playerData.text, server, "player_data");
		whole = std::move(server.cr_i);
	});
	return whole;
}
static int Value(const Numbers& numbers, const std::string& key) {
	auto found = numbers.find(key);
	return found == numbers.end() ? 0 : found->second;
}
static int Value(const Numbers& numbers, const char* key, int hotel) { return Value(numbers, key + std::to_string(hotel)); }
static int Gems(const Numbers& numbers) { return Value(numbers, "pg"); }

// The furthest hotel decides, then the one before it; at last the gems.
DATA_SELECTION ChooseData::GetDataSelection(const JsonText& playerData) {
	using namespace DataKeyConst;
	auto known = GetCurrency(playerData);
	if (!known) return DATA_SELECTION::NONE;
	if (known->empty()) return DATA_SELECTION::CLIENT; // the server has nothing of this player yet
	const Numbers& server = *known;
	const Numbers& local = DataManager::Get().currency.GetIntValuesDict();
	auto ahead = [](int a, int b) { return a > b ? DATA_SELECTION::SERVER : DATA_SELECTION::CLIENT; };
	for (auto& hotel : HotelDataManager::GetListMapData() | std::views::reverse)
		for (auto key : {KEY_UNLOCK, KEY_LEVEL, KEY_UPGRADE}) {
			int a = Value(server, key, hotel.hotel_id), b = Value(local, key, hotel.hotel_id);
			// Only 1 counts as open; anything else equals a missing entry.
			if (key == KEY_UNLOCK) a = a == 1, b = b == 1;
			// The first difference ends the search: with the last hotel open on both sides, level
			// 5 there against 7 here gives CLIENT, whatever the upgrades and gems are.
			if (a != b) return ahead(a, b);
		}
	return Gems(server) == Gems(local) ? DATA_SELECTION::NONE : ahead(Gems(server), Gems(local));
}

ChooseDataModel ChooseData::GetLocalData() {
	utsname device{};
	uname(&device);
	int hotel = HotelDataManager::GetNewestUnlockedHotelId();
	return {hotel, std::max(DataManager::Get().currency.GetLevelMap(hotel), 1), CurrencyManager::GetCoin(hotel),
		CurrencyManager::GetGem(), device.nodename, DataLoginUtils::SyncLastTime.Get()};
}
ChooseDataModel ChooseData::GetServerData(const JsonText& playerData) {
	Numbers server = GetCurrency(playerData).value_or(Numbers());
	ChooseDataModel model;
	// No break, so the last open hotel in the list wins.
	for (auto& hotel : HotelDataManager::GetListMapData())
		if (Value(server, DataKeyConst::KEY_UNLOCK, hotel.hotel_id) == 1) model.hotelId = hotel.hotel_id;
	// Keeps the model's level 1, where the lookup below would make it 0.
	if (server.empty()) return model;
	model.level = Value(server, DataKeyConst::KEY_LEVEL, model.hotelId);
	model.coin = Value(server, DataKeyConst::KEY_COIN, model.hotelId);
	model.gem = Gems(server);
	return model;
}

/*
 * Weeds out table rows that the games room could not use, and finds a booster's row by its type.
 * Each MakeSound hands its rows and a test to Keep, which erases the failures and logs their
 * number once for the table.
 */
#include "game/minigames/MiniGameTables.h"
#include <set>
#include "engine/Log.h"
#include "game/player/RewardKinds.h"

template <class Row, class Test> static void Keep(std::vector<Row>& rows, const char* table, Test isSound) {
	auto left = std::erase_if(rows, [&](auto& row) { return !isSound(row); });
	if (left > 0) Log::Error(std::string(table) + ": " + std::to_string(left) + " rows can't be used");
}
void TableMiniGame::MakeSound() {
	std::set<int> ids;
	Keep(config, "table_mini_game", [&](auto& game) {
		// Insert fails for an id already seen, so of several rows with one game_id only the first
		// can stay.
		return game.game_id > 0 && ids.insert(game.game_id).second && (game.is_coming_soon == 1 || !game.download_path.empty());
	});
}
void TableMiniGameBooster::MakeSound() {
	Keep(datas, "table_minigame_booster", [](auto& row) {
		auto type = static_cast<BoostType>(row.type);
		return BoostType::MiniGameReset <= type && type <= BoostType::MiniGameHint && row.cost > 0 && row.quantity > 0 &&
			row.quantity_ads > 0;
	});
}
void TableShopMiniGame::MakeSound() {
	Keep(shop_data, "table_shop_mini_game", [](auto& prize) {
		// This range follows the order of RewardType, so a kind moved out of it must pass by its
		// family instead.
		bool isOfRoom = RewardType::TICKET_MINI_GAME <= prize.type && prize.type <= RewardType::MINI_GAME_HINT;
		bool isSold = isOfRoom || RewardKinds::Of(prize.type).family != RewardFamily::None;
		return isSold && prize.number > 0 && prize.cost > 0;
	});
	// A ratio below 1 falls back to the default of a fresh table, 10.
	if (convert_ratio < 1) convert_ratio = TableShopMiniGame().convert_ratio;
}

const MiniGameBoostData* TableMiniGameBooster::GetMiniGameBoostData(BoostType type) const {
	return FindRow(datas, [type](auto& row) { return row.type == static_cast<int>(type); });
}

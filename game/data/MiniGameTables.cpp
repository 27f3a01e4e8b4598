/*
 * Reads the mini game tables and finds a booster's row by its type.
 */
#include "game/data/MiniGameTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadMiniGameTables(const TableReader& read) {
	read(tableMiniGame, "table_mini_game", &TableMiniGame::config);
	read(tableMiniGameBooster, "table_minigame_booster", &TableMiniGameBooster::datas);
	read(tableShopMiniGame, "table_shop_mini_game");
}

const MiniGameBoostData* TableMiniGameBooster::GetMiniGameBoostData(BoostType type) const {
	// Rows keep the type as a plain number, hence the cast. The result is null if no row matches.
	return FindRow(datas, [type](auto& row) { return row.type == static_cast<int>(type); });
}

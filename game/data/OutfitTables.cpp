/*
 * Loads the outfit table and looks outfits up by id in its two lists. The lookups hand out copies,
 * so a caller may keep or change one without touching the table.
 */
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadOutfitTables(const TableReader& read) { read(tableFashion, "table_fashion"); }

static Fashion::FashionData OutfitOf(const std::vector<Fashion::FashionData>& outfits, int id) {
	auto outfit = FindRow(outfits, [id](auto& row) { return row.id == id; });
	return outfit ? *outfit : Fashion::FashionData();
}
Fashion::FashionData TableFashion::GetFashionDataWaiter(int id) const { return OutfitOf(list_waiter, id); }
Fashion::FashionData TableFashion::GetFashionDataReceptionist(int id) const { return OutfitOf(list_receptionist, id); }
Fashion::FashionData TableFashion::GetFashionData(int id) const {
	// An id of 0 marks a miss here, so an id that stands in both lists gives the receptionist's
	// outfit.
	auto hers = GetFashionDataReceptionist(id);
	return hers.id == 0 ? GetFashionDataWaiter(id) : hers;
}

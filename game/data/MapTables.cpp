/*
 * Reads the tables of the map, its offers, tutorials, bundles and languages, then corrects what
 * play can't cope with: negative prices and hotels without levels.
 */
#include "game/data/MapTables.h"
#include "engine/Assets.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

// A hotel that is nowhere to be had would lock the player in.
static void DropMissingHotels(TableMap& map, const TableBundleGamePlay& bundles) {
	// A hotel stays if its levels are among the assets or a bundle offers them; one of the two is
	// enough.
	std::erase_if(map.datas, [&](const MapData& hotel) {
		return !Assets::Exists("hotels/" + std::to_string(hotel.hotel_id) + "/levels.json") &&
			!FindRow(bundles.configs, [&](auto& bundle) { return bundle.hotel_id == hotel.hotel_id; });
	});
	// Checked after the removal, so a first hotel that was just dropped also counts as missing.
	if (!FindRow(map.datas, [](auto& hotel) { return hotel.hotel_id == 1; }))
		throw std::invalid_argument("table_map: the first hotel is missing");
}

void TableManager::ReadMapTables(const TableReader& read) {
	read(tableBundleUi, "table_bundle_ui");
	read(tableAudio, "table_audio");
	read(tableMap, "table_map", &TableMap::datas);
	read(tableSecondChance, "table_second_chance", &TableSecondChance::datas);
	auto& offer = tableSecondChance->datas;
	// A price of -5 becomes 0; others stay as they are.
	offer.priceDefault = std::max(offer.priceDefault, 0);
	offer.priceAddNextTime = std::max(offer.priceAddNextTime, 0);
	read(tableReplay, "table_replay", &TableReplay::datas);
	read(tableBundleGamePlay, "table_bundle_gameplay", &TableBundleGamePlay::configs);
	read(tableTutorialMap, "table_tutorial_map", &TableTutorialMap::configs);
	read(tableLanguage, "table_language", &TableLanguage::configs);
	read(tableBundleDeco, "table_bundle_decorate", &TableBundleDecorate::configs);
	// Comes last because it compares two tables read above.
	if (read.HasFiles()) DropMissingHotels(*tableMap, *tableBundleGamePlay);
}

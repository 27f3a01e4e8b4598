/*
 * Holds the one set of tables and refills it from a chosen source. The first Get fills in
 * defaults; Init then reads the downloaded set or the built-in one, and runs the hand-off steps
 * once all tables are in place.
 */
#include "game/data/TableManager.h"
#include "engine/Log.h"
#include "game/data/DataManager.h"
#include "game/data/ModelDownload.h"
#include "game/data/TableReader.h"

TableManager& TableManager::Get() {
	static TableManager manager;
	return manager;
}

// Built on first use, so Add also works while static objects of other files are still being set
// up.
static std::vector<std::function<void(const TableReader&)>>& OwnTables() {
	static std::vector<std::function<void(const TableReader&)>> tables;
	return tables;
}
void TableManager::Add(std::function<void(const TableReader&)> readTable) { OwnTables().push_back(std::move(readTable)); }

// Steps with the same number are all kept, and run in the order they were added.
static std::multimap<int, void (*)()>& HandOffs() {
	static std::multimap<int, void (*)()> steps;
	return steps;
}
void TableManager::AddHandOff(int order, void (*step)()) { HandOffs().emplace(order, step); }
static void HandOff() {
	for (auto& [order, step] : HandOffs()) step();
}

// This runs while Get is still building its static object, so a table's read function must not
// call Get.
TableManager::TableManager() { ReadAll(TableReader(TableReader::Source::None)); }

void TableManager::ReadAll(const TableReader& read) {
	read(tableGlobal, "table_global");
	tableGlobal->MakeSound();
	ReadMapTables(read);
	ReadShopTables(read);
	ReadVideoTables(read);
	ReadOutfitTables(read);
	for (auto& readTable : OwnTables()) readTable(read);
}

void TableManager::Init() {
	if (DataManager::Get().download.GetInt("game_config") > DownloadDefine::DefaultVersion) {
		try {
			// A throw may leave some tables new and others old; the full built-in read below
			// replaces them all. An exception from a hand-off step lands there too, and the steps
			// then start again from the first.
			ReadAll(TableReader(TableReader::Source::Downloaded));
			HandOff();
			return;
		} catch (const std::exception& e) { Log::Error(std::string("msg : ") + e.what()); }
	}
	ReadAll(TableReader(TableReader::Source::BuiltIn));
	HandOff();
}

#pragma once
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

// A feature's own table. It stands below its class, with the name of its file, and with the field that this holds if it isn't the whole
// table:
//
//   inline OwnTable<TableOcean> tableOcean("table_ocean");
//   inline OwnTable<TableChapter> tableChapter("table_chapter", &TableChapter::configs);
//
// It holds its defaults until TableManager::Init reads it with all others, and then lets it MakeSound, if it has that. A copy of the
// pointer stays as it is when a later Init brings new ones.
template <class T> class OwnTable : public std::shared_ptr<T> {
public:
	template <class... Field> explicit OwnTable(const char* file, Field... field) : std::shared_ptr<T>(std::make_shared<T>()) {
		TableManager::Add([=, this](const TableReader& read) {
			read(*this, file, field...);
			if constexpr (requires(T & table) { table.MakeSound(); }) (*this)->MakeSound();
		});
	}
};

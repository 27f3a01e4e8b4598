#pragma once
#include "engine/Fields.h"

// Fills tables from the files that came with the game, or from downloaded ones.
class TableReader {
public:
	enum class Source { None, Downloaded, BuiltIn };
	explicit TableReader(Source from) : source(from) {}

	bool HasFiles() const { return source != Source::None; } // without files, every table gets its defaults

	// Most files hold the value of one field only; the others the whole table.
	template <class T> void operator()(std::shared_ptr<T>& table, const std::string& name) const {
		table = std::make_shared<T>();
		if (HasFiles()) FromJson(TextOf(name), *table, name, Lists::Append);
	}
	template <class T, class Field> void operator()(std::shared_ptr<T>& table, const std::string& name, Field T::*field) const {
		table = std::make_shared<T>();
		if (HasFiles()) FromJson(TextOf(name), (*table).*field, name, Lists::Append);
	}

private:
	std::string TextOf(const std::string& name) const;
	Source source;
};

// The first row that matches, or none.
template <class Row, class F> const Row* FindRow(const std::vector<Row>& rows, F&& matches) {
	auto found = std::find_if(rows.begin(), rows.end(), matches);
	return found == rows.end() ? nullptr : &*found;
}

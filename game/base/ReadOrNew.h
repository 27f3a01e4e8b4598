#pragma once
#include "engine/Fields.h"
#include "engine/Log.h"

// A record that was kept or sent as a text. An empty text is a new one; so is one that nobody can read, which is logged.
template <class T> T ReadOrNew(const std::string& text, const std::string& what) {
	T record;
	if (!text.empty()) Guarded(nullptr, what.c_str(), [&] { FromJson(text, record, what); });
	return record;
}

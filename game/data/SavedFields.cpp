/*
 * Turns a list of whole numbers into JSON text and back. Each Add reads, extends and rewrites the
 * whole list.
 */
#include "game/data/SavedFields.h"
#include "engine/Log.h"

std::vector<int> SavedList::Get() const {
	std::vector<int> list;
	std::string text = store.GetString(name);
	if (text.empty()) return list;
	try {
		FromJson(text, list, name);
	} catch (const std::exception& e) {
		Log::Error(e.what());
		// Parsing may have stopped halfway, so the items read until then are dropped.
		list.clear();
	}
	return list;
}
void SavedList::Set(const std::vector<int>& list) { store.SetString(name, ToJson(list)); }
void SavedList::Add(int item) {
	std::vector<int> list = Get();
	list.push_back(item);
	Set(list);
}

#pragma once
#include <string>
#include "engine/Assets.h"
#include "engine/Fields.h"

// The files of a hotel: its levels and upgrades are enciphered, as tables are. A downloaded copy comes before the built-in one.
namespace HotelFiles {
std::string PathOf(int hotel, const std::string& file); // "hotels/1/levels.json"
// Loads the pictures of a hotel and its guests in place of another one's, which have the same names. "coin" is its coin from now on.
void ShowArt(int hotel);
// The scene turned out to be damaged: the one before it comes back, with its parts and ways. False if there is none.
bool UseOlderScene(int hotel);
bool ReadInto(const std::string& path, void* record, const Type& type);
// Fills a record. A damaged copy gives way to the one before it. False, and a line in the log, if there is no good one.
template <class T> bool Read(const std::string& path, T& record) {
	do {
		record = {};
		if (ReadInto(path, &record, *TypeOf<T>())) return true;
	} while (Assets::UseOlder(path));
	return false;
}
}

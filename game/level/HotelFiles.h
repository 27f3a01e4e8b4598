#pragma once
#include <string>
#include "engine/Fields.h"

// The files of a hotel: its levels and upgrades are enciphered, as tables are. A downloaded copy comes before the built-in one.
namespace HotelFiles {
std::string PathOf(int hotel, const std::string& file); // "hotels/1/levels.json"
// Loads the pictures of a hotel in place of another one's, which have the same names. "coin" is its coin from now on.
void ShowArt(int hotel);
// Fills a record. False, and a line in the log, if the file is missing or damaged.
bool ReadInto(const std::string& path, void* record, const Type& type);
template <class T> bool Read(const std::string& path, T& record) { return ReadInto(path, &record, *TypeOf<T>()); }
}

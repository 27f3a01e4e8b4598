/*
 * Maps a hotel's number to its files, swaps its picture atlases for those of the hotel shown
 * before, and turns enciphered JSON into records. ReadInto makes a single attempt and reports an
 * absent or unreadable file as false, which lets Read in the header step back to an older copy and
 * try again.
 */
#include "game/level/HotelFiles.h"
#include "engine/Assets.h"
#include "engine/Log.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/data/FileCipher.h"
#include "game/ui/OwnArt.h"

std::string HotelFiles::PathOf(int hotel, const std::string& file) { return "hotels/" + std::to_string(hotel) + "/" + file; }

void HotelFiles::ShowArt(int hotel) {
	Painter::LetLookLike("coin", "coin" + std::to_string(hotel)); // a night may have had another one
	static int shown = 0;
	static std::vector<std::string> needed; // popups may show the same guests, and close later
	// The exchange stores the new number while comparing the old one, so a second call for the
	// same hotel leaves its atlases alone.
	if (std::exchange(shown, hotel) == hotel) return;
	for (auto& atlas : std::exchange(needed, {})) OwnArt::NeedNoMore(atlas);
	for (auto name : {"art", "people"}) {
		std::string atlas = PathOf(hotel, name);
		if (!Assets::Exists(atlas + ".json")) continue;
		OwnArt::Need(atlas);
		needed.push_back(atlas);
	}
}

bool HotelFiles::UseOlderScene(int hotel) {
	std::vector<std::string> files = Assets::Below(PathOf(hotel, "parts"));
	files.insert(files.end(), {PathOf(hotel, "scene.json"), PathOf(hotel, "walk.json")});
	bool any = false;
	// Unlike ||, |= doesn't stop at the first success, so each file of the scene gets set back,
	// not just one.
	for (auto& file : files) any |= Assets::UseOlder(file);
	if (any) Templates::Forget();
	return any;
}

bool HotelFiles::ReadInto(const std::string& path, void* record, const Type& type) {
	std::optional<std::string> text = Assets::Read(path);
	if (!text) return false;
	try {
		ReadJson(FileCipher::Decrypt(*text), record, type, path, Lists::Replace);
		return true;
	} catch (const std::exception& e) {
		Log::Error(path + ": " + e.what());
		return false;
	}
}

#include "game/level/HotelFiles.h"
#include "engine/Assets.h"
#include "engine/Log.h"
#include "game/data/FileCipher.h"

std::string HotelFiles::PathOf(int hotel, const std::string& file) { return "hotels/" + std::to_string(hotel) + "/" + file; }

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

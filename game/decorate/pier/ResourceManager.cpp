#include "game/decorate/pier/ResourceManager.h"
#include "engine/Assets.h"
#include "engine/Log.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/level/HotelFiles.h"
#include "game/player/HotelDataManager.h"

using namespace Decorate;

constexpr const char* Art = "art/pier";

// Guests of these hotels come to the pier, too.
static std::vector<std::string> PeopleElsewhere() {
	std::vector<std::string> atlases;
	for (int hotel : {1, 2, 3})
		if (hotel != HotelDataManager::currentHotel) atlases.push_back(HotelFiles::PathOf(hotel, "people"));
	return atlases;
}

static bool HasAllPictures() {
	bool all = true;
	for (int stage = 1; stage <= DecorateDataManager::GetNumStage(); ++stage)
		for (auto& item : DecorateDataManager::GetItems(stage))
			for (int look = 0; look <= 3; ++look) {
				std::string picture = item.img_load + "-" + std::to_string(look);
				if (Painter::Has(picture)) continue;
				Log::Error("decorated place: the picture " + picture + " is missing");
				all = false;
			}
	return all;
}

// All of its files, since they belong together. False: these are the oldest.
static bool UseOlder() {
	bool any = false;
	for (auto start : {"art/pier", "prefabs/decorate/pier", "game_config/deco_"}) {
		std::string path = start;
		for (auto& file : Assets::Below(path.substr(0, path.rfind('/'))))
			if (file.starts_with(path)) any |= Assets::UseOlder(file);
	}
	if (any) DecorateDataManager::LoadData();
	return any;
}

Object* ResourceManager::Open(Object& root) {
	for (auto& atlas : PeopleElsewhere()) Painter::LoadAtlas(atlas);
	for (;;) {
		Object* place = Painter::LoadAtlas(Art) ? Templates::Open("prefabs/decorate/Pier", root) : nullptr;
		bool isWhole = place && HasAllPictures();
		if (isWhole || !UseOlder()) return place;
		if (place) place->Destroy();
		Painter::UnloadAtlas(Art);
	}
}
void ResourceManager::ClearCache() {
	Painter::UnloadAtlas(Art);
	for (auto& atlas : PeopleElsewhere()) Painter::UnloadAtlas(atlas);
}

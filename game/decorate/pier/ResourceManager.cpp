#include "game/decorate/pier/ResourceManager.h"
#include <set>
#include "engine/Assets.h"
#include "engine/Log.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/TouchArea.h"
#include "game/level/HotelFiles.h"
#include "game/player/HotelDataManager.h"

using namespace Decorate;

constexpr const char* Art = "art/pier";

// Guests of these hotels come to the pier, too.
static std::vector<std::string> PeopleElsewhere() {
	std::vector<std::string> atlases;
	for (int hotel : {2, 3})
		if (hotel != HotelDataManager::currentHotel) atlases.push_back(HotelFiles::PathOf(hotel, "people"));
	return atlases;
}

static bool HasAllItems(const Object& place) {
	bool all = true;
	auto need = [&all](bool there, const std::string& what) {
		if (!there) Log::Error("decorated place: " + what + " is missing");
		all &= there;
	};
	std::set<int> things;
	place.EachBelow<Decorate::TouchArea>([&](auto& area) { things.insert(area.template Get<ResourceFile>()->id); });
	for (int stage = 1; stage <= DecorateDataManager::GetNumStage(); ++stage)
		for (auto& item : DecorateDataManager::GetItems(stage)) {
			need(things.contains(item.item_id), "the thing of item " + std::to_string(item.item_id));
			for (auto look : {"-0", "-1", "-2", "-3"})
				need(Painter::Has(item.img_load + look), "the picture " + item.img_load + look);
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
		bool isWhole = place && HasAllItems(*place);
		if (isWhole || !UseOlder()) return place;
		if (place) place->Destroy();
		Painter::UnloadAtlas(Art);
	}
}
void ResourceManager::ClearCache() {
	Painter::UnloadAtlas(Art);
	for (auto& atlas : PeopleElsewhere()) Painter::UnloadAtlas(atlas);
}

/*
 * Loads each hotel of the map table at its total_level and measures how much of every tappable
 * item is covered by people at their usual places. Groups collects from the loaded level who
 * stands where, Hidden samples an item's area against those places, and FootOf tells whether the
 * item is behind them. The level has to be loaded and laid out first, because they read the live
 * objects.
 */
#include <gtest/gtest.h>
#include "engine/ui/Screen.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/LineItem.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/Standing.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// What players see of a hotel while everybody stands where they usually do.
struct HotelViewTest : testing::Test {
	ScriptedPlayer player;

	// Who stands there at the same time: one of the staff at work, or all of a line.
	struct Group {
		std::string name;
		std::vector<int> places;
		// Key of the line, from the wish's addCusToDic. The test compares it with an item's
		// nameCodeManagerCus, so that a line isn't blamed for covering what serves it.
		std::string line;
	};
	static std::vector<Group> Groups() {
		auto& people = *CustomerManager::Instance();
		std::vector<Group> groups{{"the waiter", {people.mainCharStart}}, {"the receptionist", {people.receptionStart}}};
		World::Get().root.EachBelow<StaffItem>([&](auto& item) {
			groups.push_back({"who works at " + item.object->name, {item.ServePostion()}});
		});
		for (auto& wish : GamePlayConfig::Instance()->listFoodInfor)
			groups.push_back({"who waits for " + wish.nameCode, wish.listIdPostion, wish.addCusToDic});
		return groups;
	}

	// Goes up from the thing to the nearest Standing, its own or a parent's, and gives the world
	// height of its ground; 100 puts the rest behind everybody who stands lower.
	static float FootOf(const Object& thing) { // what has no Standing is part of the wall
		for (const Object* part = &thing; part; part = part->Parent())
			if (auto* standing = part->Get<Standing>()) return (part->ToWorld() * (part->Corner() + Vec2{0, standing->ground})).y;
		return 100;
	}
	// The part of it that is behind them, from 0 to 1.
	static float Hidden(const Object& thing, const std::vector<int>& places) {
		constexpr Vec2 Person{.76f, 1.6f};
		constexpr int Steps = 10;
		auto& paths = *PathController::Instance();
		// Y grows upwards: a person reaches 1.6 up from the foot and .38 to each side, and covers
		// only what has its own foot higher up. With a foot at (2, 1), the point (2.3, 2) can be
		// covered and (2.4, 2) can't.
		auto hides = [&](Vec2 point, int place) {
			Vec2 foot = paths.object->ToWorld() * paths.PlaceOf(place), way = point - foot;
			return FootOf(thing) > foot.y && std::abs(way.x) < Person.x / 2 && way.y > 0 && way.y < Person.y;
		};
		int hidden = 0;
		for (int i = 0; i < Steps * Steps; ++i) {
			// Middle of a cell in a grid of 10 by 10: i = 37 gives (.75, .35) of the size.
			Vec2 part{(i % Steps + .5f) / Steps, (i / Steps + .5f) / Steps};
			Vec2 point = thing.ToWorld() * (thing.Corner() + thing.Size() * part);
			// A point counts once, however many people cover it.
			hidden += std::ranges::any_of(places, [&](int place) { return hides(point, place); });
		}
		return static_cast<float>(hidden) / (Steps * Steps);
	}
};

TEST_F(HotelViewTest, NobodyStandsBeforeWhatIsTapped) {
	player.WaitForMap();
	for (auto& hotel : std::vector(TableManager::Get().tableMap->datas)) {
		player.WaitForMap(hotel.hotel_id, hotel.total_level);
		GamePlayManager::currentHotel = hotel.hotel_id;
		GamePlayManager::LoadToGameplay(hotel.total_level);
		player.WaitUntil([] { return GameUtils::InSceneGamePlay() && PopupManager::IsNoActivePopup(); });
		Screen::Get().LayoutNow();
		for (auto& group : Groups())
			World::Get().root.EachBelow<InteractItemBase>([&](auto& item) {
				auto* served = dynamic_cast<LineItem*>(&item); // guests themselves are tapped there
				if (item.object->name == "line" || (served && served->nameCodeManagerCus == group.line)) return;
				float hidden = Hidden(*item.object, group.places);
				EXPECT_LT(hidden, .5f) << "hotel " << hotel.hotel_id << ": " << group.name << " hides " << item.object->name;
			});
		GamePlayManager::ReturnToMap();
	}
}

/*
 * Checks the hotels' data files against each other: scene, levels, upgrades, ways, texts and
 * pictures. HotelCheck loads one hotel and gathers what doesn't fit as plain sentences, going from
 * the upgrades over places and vehicles down to each wish in each order. A wish is then followed
 * back to the things that can fulfil it in that level. One test runs this over the hotels on disk;
 * two others spoil a loaded hotel on purpose and look for the sentence that must come. The
 * pictures have to be loaded before the check, because it asks Painter for them.
 */
#include <filesystem>
#include <gtest/gtest.h>
#include "engine/Assets.h"
#include "engine/Json.h"
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "engine/ui/KnowAll.h"
#include "game/Features.h"
#include "game/data/FileCipher.h"
#include "game/level/HotelFiles.h"
#include "game/level/LevelData.h"
#include "game/level/UpgradeData.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/CreateOtherItemWhenChangeState.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemCounter.h"
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/actors/InteractToCollectGarbage.h"
#include "game/level/actors/InteractToCreatOtherItem.h"
#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/InteractToPickUp.h"
#include "game/level/actors/InteractToTrash.h"
#include "game/level/actors/LineItem.h"
#include "game/level/actors/MoverController.h"
#include "game/level/actors/MusicShowController.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/ResourceFile.h"
#include "game/level/actors/ShelfController.h"
#include "game/level/actors/TouchItem.h"
#include "tests/HouseOfAll.h"

// Looks for what a hotel's designer may have got wrong: its levels, upgrades, ways and things must fit together.
struct HotelCheck {
	explicit HotelCheck(int number) : hotel(number), scene(Templates::Build(HotelFiles::PathOf(hotel, "scene"))) {
		HotelFiles::Read(HotelFiles::PathOf(hotel, "levels.json"), levels);
		HotelFiles::Read(HotelFiles::PathOf(hotel, "upgrades.json"), upgrades);
		FromJson(Assets::Read(scene->GetBelow<PathController>()->file).value(), ways);
	}
	// Must stay declared before scene, which is built with this number: members are initialised in
	// the order of their declaration.
	int hotel;
	std::unique_ptr<Object> scene;
	std::map<int, LevelData> levels;
	UpgradeConfig upgrades;
	WalkGraph ways;

	// Starts from an empty set, so it can be called again after a change to the loaded data. The
	// set also sorts the sentences and merges equal ones, such as a wish without a picture that
	// occurs in many levels.
	std::vector<std::string> Faults() {
		faults.clear();
		scene->EachBelow<ResourceFile>([this](auto& thing) {
			if (!UnlockAt(thing.object->name)) Fault(thing.object->name + " has no upgrade");
		});
		for (auto& row : upgrades.data) {
			if (!scene->Find(row.configName)) Fault("the upgrade " + row.configName + " has nothing in the scene");
			if (!Painter::Has(row.img)) Fault("the upgrade " + row.configName + " lacks the picture " + row.img);
			if (upgrades.auto_upgrade) continue; // nobody sells it
			// What is recommended earlier must not cost more than what is recommended later: rank
			// 1 for 300 coins and rank 2 for 200 is a fault. Rows with rank 0 don't take part as
			// the earlier pick.
			for (auto& other : upgrades.data)
				if (0 < row.recommend && row.recommend < other.recommend && row.costCoin > other.costCoin)
					Fault(row.configName + " is the best pick before " + other.configName + ", which costs less");
			// Row 3 of hotel 1 needs texts that end in upgr_1_3 and upgr_des_1_3, a name and a
			// description with the table's prefix before them.
			std::string number = std::to_string(hotel) + "_" + std::to_string(row.id);
			for (const char* kind : {"upgr_", "upgr_des_"}) CheckTerm("Upgrade/" + upgrades.prefix_multi + kind + number);
		}
		CheckKeys<std::map<int, LevelData>>("levels.json");
		CheckKeys<UpgradeConfig>("upgrades.json");
		if (!upgrades.auto_upgrade) { // an event's house isn't on the map
			CheckTown();
			CheckNight();
		}
		CheckHelp();
		CheckPlaces();
		CheckPieces();
		CheckVehicles();
		scene->EachBelow<MusicShowController>([this](auto& stage) { CheckStage(stage); });
		for (auto& [number, level] : levels) {
			if (level.orders.size() < static_cast<size_t>(level.num_cus))
				Fault("level " + std::to_string(number) + " has fewer orders than guests");
			CheckLevel(number, level);
		}
		return {faults.begin(), faults.end()};
	}

private:
	void Fault(const std::string& text) { faults.insert(text); }
	// A thing may have several rows, one for each of its levels; the first in the table decides
	// when it opens. No value means that it has no upgrade.
	std::optional<int> UnlockAt(const std::string& thing) const {
		for (auto& row : upgrades.data)
			if (row.configName == thing) return row.unlockAt;
		return std::nullopt;
	}
	// What has no upgrade counts as open from level 1.
	bool IsOpen(const Component& thing, int level) const { return UnlockAt(thing.object->name).value_or(1) <= level; }
	// Something of this class, open in this level, that matches.
	template <class T> bool Has(int level, const std::function<bool(T&)>& matches) const {
		bool found = false;
		// Once something is found, the remaining things are still visited but no longer asked.
		scene->EachBelow<T>([&](T& thing) { found = found || (IsOpen(thing, level) && matches(thing)); });
		return found;
	}

	template <class T> void CheckKeys(const std::string& file) {
		// Reads the file into a record, writes the record back and compares the two. A key that
		// the record doesn't know is missing from what was written, and so a misspelt name shows,
		// which reading alone would pass over.
		std::string path = HotelFiles::PathOf(hotel, file), text = FileCipher::Decrypt(Assets::Read(path).value());
		T record;
		FromJson(text, record, path);
		try {
			RefuseUnknown(ParseJson(text, path), WriteValue(&record, *TypeOf<T>()), path);
		} catch (const std::exception& misspelt) { Fault(misspelt.what()); }
	}
	void CheckTerm(const std::string& term) {
		if (!Localisation::HasTerm(term)) Fault("there is no text " + term);
	}
	void CheckTown() {
		std::string number = std::to_string(hotel);
		CheckTerm("hotel" + number);
		for (auto picture : {"coin", "hotel-icon-"})
			if (!Painter::Has(picture + number)) Fault("there is no picture " + (picture + number));
		for (auto path : {"prefabs/map/map_hotel_", "art/map_hotel_"})
			if (!Assets::Exists(path + number + ".json")) Fault("there is no " + (path + number) + " for the town around it");
	}
	void CheckHelp() {
		auto help = Templates::Build(HotelFiles::PathOf(hotel, "parts/Help"));
		// The rest needs the help to exist, so this is the one fault about it.
		if (!help) return Fault("there is no help");
		help->EachBelow<Image>([this](Image& image) {
			if (!image.sprite.empty() && !Painter::Has(image.sprite)) Fault("the help lacks the picture " + image.sprite);
		});
	}
	void CheckPlaces() {
		auto& people = *scene->GetBelow<CustomerManager>();
		std::map<int, Object*> owners;
		// Each thing must be within reach of whoever serves it, starting from that person's own
		// place.
		scene->EachBelow<StaffItem>([&](StaffItem& item) {
			int start = item.ServedBy() == CharType::MainChar ? people.mainCharStart : people.receptionStart;
			std::string name = item.object->name;
			if (ways.Route(start, item.ServePostion(), CharType::MainChar).empty()) Fault("nobody gets to " + name);
			// The first thing at a position becomes its owner. The comparison is by object, so two
			// components of one object may share a position, but two objects may not.
			if (owners.try_emplace(item.PositionId(), item.object).first->second != item.object)
				Fault(name + " has the place of another thing");
		});
		// The -1 is entered beforehand, so food with that touchId needs no place to show.
		std::set<int> places{-1};
		scene->EachBelow<TouchItem>([&](TouchItem& place) { places.insert(place.touchId); });
		for (auto& food : scene->GetBelow<GamePlayConfig>()->listFoodInfor)
			if (!places.contains(food.touchId)) Fault("nothing shows where to get " + food.nameCode);
		scene->EachBelow<InteractToMove>([&](InteractToMove& room) {
			if (ways.Route(people.cusStart, room.PositionId()).empty()) Fault("no guest gets into " + room.object->name);
		});
		scene->EachBelow<InteractToCleanRoom>([&](InteractToCleanRoom& room) {
			// Asked for level 1, since rooms have to be cleaned from the beginning.
			if (!IsToBeHad(room.handRequireItem, 1)) Fault("there is no " + room.handRequireItem + " to clean with");
		});
	}
	// Something can be had if an open thing gives it for nothing, or in return for another item
	// that can be had in the same level. The search follows such chains back to their start, and
	// it relies on them not leading round in a circle.
	bool IsToBeHad(const std::string& item, int level) const {
		return Has<StaffItem>(level, [&](auto& thing) {
			return std::ranges::any_of(thing.Trades(),
				[&](auto& trade) { return trade.take == item && (trade.require.empty() || IsToBeHad(trade.require, level)); });
		});
	}
	template <class T> bool HasAny() const { return scene->GetBelow<T>(); }

	void CheckPieces() {
		scene->EachBelow<ActiveChildByUpgrade>([&](auto& pieces) {
			std::string name = pieces.object->name;
			// An upgrade shows as many pieces as its quantity says, so the number must lie between
			// 1 and the pieces that the scene has.
			for (auto& row : upgrades.data)
				if (row.configName == name && (row.quantity < 1 || row.quantity > static_cast<int>(pieces.listObject.size())))
					Fault(name + " has no places for level " + std::to_string(row.level));
			// Pieces need a source: they fill themselves or start visible, a station creates them,
			// or the staff bring the required item. The level 1000 stands for a time when the
			// upgrades are bought, as it matters only that there is a source at all.
			bool fillsItself = pieces.template Get<CreateOtherItemWhenChangeState>() || !pieces.hideAllChildWhenStart;
			bool isFilled = Has<InteractToCreatOtherItem>(1000, [&](auto& station) { return station.objCreat.Get() == &pieces; });
			auto* filled = pieces.template Get<InteractToFillUp>();
			if (!fillsItself && !isFilled && !(filled && IsToBeHad(filled->itemRequire, 1000))) Fault("nobody can fill " + name);
		});
		// What is collected in a room must be accepted by a bin that is open from level 1, or the
		// waiter's hand stays full.
		scene->EachBelow<InteractToCollectGarbage>([&](auto& room) {
			if (!Has<InteractToTrash>(1, [&](auto& bin) { return bin.handRequireItem == room.itemTake; }))
				Fault("there is no bin for " + room.itemTake);
		});
		auto* shelf = scene->GetBelow<ShelfController>();
		size_t rooms = 0;
		scene->EachBelow<InteractToMove>([&](auto&) { ++rooms; });
		// A house without a shelf is fine; with one, there must be a place for the bag of each
		// room.
		if (shelf && shelf->listItem.size() < rooms) Fault("the shelf has fewer places for bags than there are rooms");
	}
	void CheckVehicles() {
		auto& config = *scene->GetBelow<GamePlayConfig>();
		// The wishes tell whether guests ride: some start with a vehicle, some call for one when
		// the guest leaves. Only then must there be one.
		bool arrive = false, leave = false;
		for (auto& food : config.listFoodInfor) {
			arrive = arrive || food.startUpWithMover;
			leave = leave || (food.cusOverrideData && food.cusOverrideData->creatMover);
		}
		// The vehicles for arriving are a class derived from MoverItem, so they must be sorted out
		// here; otherwise they would pass for one that fetches guests.
		auto leaves = [](MoverItem& mover) { return !dynamic_cast<MoverItemUsingStartUp*>(&mover); };
		if (arrive && !HasAny<MoverItemUsingStartUp>()) Fault("there is nothing on which guests arrive");
		if (leave && !Has<MoverItem>(1, leaves)) Fault("nothing fetches who leaves");
		scene->EachBelow<MoverItem>([&](auto& mover) {
			if (mover.speed <= 0) Fault(mover.object->name + " doesn't move");
		});
		auto& drive = config.moverStartUpData;
		// Without guests who arrive by vehicle, the settings for the ride aren't used and may stay
		// empty.
		if (!arrive) return;
		if (drive.speedCus <= 0 || drive.speedMainChar <= 0) Fault("who rides doesn't move");
		for (int place : {drive.carStorageId, drive.mainCharGoToIdWhenFinish})
			if (!ways.Has(place)) Fault("the waiter doesn't know where to ride");
	}
	void CheckStage(MusicShowController& stage) {
		auto& config = *scene->GetBelow<GamePlayConfig>();
		// Looked up once for the songs below; without a figure each song is reported as having no
		// dance.
		auto* figure = stage.skeletonMain->GetBelow<Skeleton>();
		for (auto& song : stage.listShow) {
			if (song.animName.empty() || !figure || figure->Length(song.animName) <= 0) Fault(song.showName + " has no dance");
			if (!config.GetFoodInforByNameCode(song.showName)) Fault("nothing is called " + song.showName);
		}
		if (!config.GetFoodInforByNameCode(stage.goToOrderIfFinishShow)) Fault("the audience wants nothing after the last song");
	}

	// Everything is open at night, and the orders come again.
	void CheckNight() {
		// AllOpen is passed as the level, so that upgrades with a later unlockAt count as open
		// too. Faults found through CheckLevel therefore speak of level 1000, not of the hour.
		constexpr int Hours = 10, AllOpen = 1000;
		CheckKeys<std::map<int, LevelData>>("endless.json");
		std::map<int, LevelData> hours;
		HotelFiles::Read(HotelFiles::PathOf(hotel, "endless.json"), hours);
		bool isGoneSpecial = false;
		for (int hour = 1; hour <= Hours; ++hour) {
			auto found = hours.find(hour);
			std::string where = "hour " + std::to_string(hour);
			if (found == hours.end() || found->second.orders.empty() || found->second.num_cus < 1) {
				Fault(where + " can't be played");
				// Such an hour may not even exist in the file, so nothing below could be read from
				// it.
				continue;
			}
			const LevelData& data = found->second;
			CheckLevel(AllOpen, data);
			if (data.special_orders.size() > 1 || data.num_music_show > 0)
				Fault(where + " has what belongs to a level's beginning");
			// Set before the question below: an hour that lacks the guest raises no fault itself,
			// but a later one that has him does. With guests in hours 1, 2 and 4, hour 4 is named.
			isGoneSpecial = isGoneSpecial || data.special_orders.empty();
			if (isGoneSpecial && !data.special_orders.empty()) Fault(where + " has a special guest whom an hour before lacks");
		}
	}
	void CheckLevel(int number, const LevelData& level) {
		auto& config = *scene->GetBelow<GamePlayConfig>();
		auto where = "level " + std::to_string(number);
		size_t special = level.special_orders.size(), seats = config.specialCusDataList.size();
		// No special orders at all is allowed; otherwise their number must equal that of the
		// special guests.
		if (special > 0 && special != seats) Fault(where + " doesn't have an order for each special guest");
		if (level.num_music_show > 0 && !HasAny<MusicShowController>()) Fault(where + " wants songs without a stage");
		for (auto* orders : {&level.orders, &level.tut_orders, &level.special_orders})
			for (auto& order : *orders) {
				if (order.size() > config.stepDefine.size()) Fault(where + " has an order with too many steps");
				// Goes no further than the defined steps; the surplus was reported above and has
				// no definition to be compared with.
				for (size_t step = 0; step < std::min(order.size(), config.stepDefine.size()); ++step)
					CheckStep(number, order[step], config.stepDefine[step]);
			}
	}
	// The counts stand in the same order as the step's choices: {0, 1} asks for the second. A
	// single count is checked even if it is 0, while among several those with 0 are passed over.
	void CheckStep(int level, const std::vector<int>& counts, const StepDefine& step) {
		auto where = "level " + std::to_string(level);
		if (counts.size() > step.subOrder.size()) return Fault(where + " has a step with too many choices");
		for (size_t i = 0; i < counts.size(); ++i)
			if (counts.size() == 1 || counts[i] > 0) CheckWish(level, step.subOrder[i]);
	}
	void CheckWish(int level, const std::string& wish) {
		auto& config = *scene->GetBelow<GamePlayConfig>();
		auto& people = *scene->GetBelow<CustomerManager>();
		auto where = "level " + std::to_string(level) + ": ";
		const FoodInfor* food = config.GetFoodInforByNameCode(wish);
		// Everything below reads the food's description, so an unknown name ends the check here.
		if (!food) return Fault(where + "nothing is called " + wish);
		if (!food->foodImage.empty() && !Painter::Has(food->foodImage)) Fault(wish + " has no picture");
		for (int place : food->listIdPostion)
			if (ways.Route(people.cusStart, place).empty()) Fault("no guest gets to the line for " + wish);

		bool isRoom = food->cusStatus == CharacterStatus::CheckIn;
		if (isRoom && !Has<InteractToMove>(level, [&](auto& room) { return room.nameCodeOrder == wish; }))
			Fault(where + "there is no " + wish);
		// A line and its server find each other by this shared name. Guests who wait or store
		// their bags are left out, as those lines need no server.
		auto serves = [&](auto& thing) { return thing.nameCodeManagerCus == food->addCusToDic; };
		bool isServed = food->cusStatus != CharacterStatus::StorageBag && food->cusStatus != CharacterStatus::Waitting;
		if (!food->listIdPostion.empty() && isServed && !Has<LineItem>(level, serves) && !Has<InteractItemCounter>(level, serves))
			Fault("nobody serves the line for " + wish);
		// What is ordered in the room has to be carried there, so the staff must be able to get it
		// in this very level, not just later.
		if (food->cusStatus == CharacterStatus::InRoom && !IsToBeHad(wish, level)) Fault(where + "nobody can serve " + wish);
	}

	std::set<std::string> faults;
};

struct HotelContentTest : testing::Test {
	World world;
	void SetUp() override {
		// Both come before a scene is built, because the scenes consist of these components.
		KnowAll();
		RegisterFeatures();
	}
};

TEST_F(HotelContentTest, EverythingInTheHotelsFitsTogether) {
	// The common pictures are loaded first, so that a hotel's picture of the same name can be
	// noticed below.
	for (auto& folder : std::filesystem::directory_iterator("content/art"))
		ASSERT_TRUE(Painter::LoadAtlas("art/" + folder.path().filename().string()));
	ASSERT_TRUE(Painter::LoadAtlas("art/people"));
	int hotels = 0;
	for (auto& folder : std::filesystem::directory_iterator("content/hotels")) {
		if (!folder.is_directory()) continue;
		std::string name = folder.path().filename();
		// Must run before the hotel's own pictures are loaded, or each would be found and reported
		// as its own double.
		for (auto& picture : std::filesystem::directory_iterator(folder.path() / "art"))
			EXPECT_FALSE(Painter::Has(picture.path().stem().string())) << picture.path() << " hides another picture of that name";
		Painter::LoadAtlas("hotels/" + name + "/art");
		// The folder's name has to be a number. Faults hands over copies, so the loop doesn't need
		// the check to live on.
		for (auto& fault : HotelCheck(std::stoi(name)).Faults()) ADD_FAILURE() << "hotel " << name << ": " << fault;
		// Otherwise the next hotel could pass with pictures that it lacks, or clash with these.
		Painter::UnloadAtlas("hotels/" + name + "/art");
		++hotels;
	}
	// An empty folder must not count as success.
	EXPECT_GT(hotels, 0);
}

TEST_F(HotelContentTest, NamesWhatDoesNotFit) {
	Painter::LoadAtlas("art/ui");
	Painter::LoadAtlas("hotels/1/art");
	using Check = HotelCheck;
	struct {
		std::function<void(Check&)> slip;
		const char* fault;
	} cases[] = {
		{[](Check& c) { c.scene->Find("coffee_machine")->Get<InteractToPickUp>()->itemTake = "tea"; },
			"level 1: nobody can serve coffee"},
		{[](Check& c) {
			 // The third step of the first order now asks for the second choice, cake, which hotel
			 // 1 can't yet serve in level 1.
			 c.levels[1].orders[0][2] = {0, 1};
		 },
			"level 1: nobody can serve cake"}, // too early
		{[](Check& c) {
			 // Four counts are more than the step has choices, so the step is refused before a
			 // wish is looked at.
			 c.levels[1].orders[0][2] = {0, 0, 0, 1};
		 },
			"level 1 has a step with too many choices"},
		{[](Check& c) { c.scene->Find("room_2")->name = "room_7"; }, "room_7 has no upgrade"},
		{[](Check& c) { c.scene->GetBelow<GamePlayConfig>()->listFoodInfor[3].foodImage = "?"; }, "coffee has no picture"},
		{[](Check& c) { std::erase_if(c.ways.points, [](auto& point) { return point.first == 22; }); },
			"nobody gets to cake_stand"},
		{[](Check& c) { c.scene->Find("broom_cupboard")->Destroy(); }, "there is no broom to clean with"},
	};
	for (auto& [slip, fault] : cases) {
		// Loaded anew for each case, since the slip changes the scene and the tables in memory.
		HotelCheck check(1);
		slip(check);
		auto faults = check.Faults();
		// Asks only whether the sentence is among the faults; one slip may well cause others.
		EXPECT_TRUE(std::count(faults.begin(), faults.end(), fault)) << fault;
	}
}

TEST_F(HotelContentTest, NamesWhatNobodyCouldDoOrReach) {
	HouseOfAll house;
	Painter::LoadAtlas("art/ui");
	using Check = HotelCheck;
	struct {
		std::function<void(Check&)> slip;
		const char* fault;
	} cases[] = {
		{[](Check& c) {
			 // Two orders, a number that differs from that of the house's special guests.
			 c.levels[1].special_orders = {{}, {}};
		 },
			"level 1 doesn't have an order for each special guest"},
		{[](Check& c) { c.scene->GetBelow<ShelfController>()->listItem.pop_back(); },
			"the shelf has fewer places for bags than there are rooms"},
		{[](Check& c) { c.scene->Find("camel")->Destroy(); }, "there is nothing on which guests arrive"},
		{[](Check& c) { c.scene->Find("carpet")->Get<MoverItem>()->speed = 0; }, "carpet doesn't move"},
		{[](Check& c) { c.scene->GetBelow<MusicShowController>()->listShow[0].animName = ""; }, "Open_Gift has no dance"},
		{[](Check& c) { c.upgrades.data[1].quantity = 0; }, "helmet_shelf has no places for level 1"},
		{[](Check& c) { c.scene->Find("crate")->Destroy(); }, "nobody can fill helmet_shelf"},
		{[](Check& c) { c.scene->Find("dragon")->Destroy(); }, "there is no bin for feathers"},
	};
	for (auto& [slip, fault] : cases) {
		HotelCheck check(2);
		// The sentence must be absent before the slip, which proves that the slip brings it about.
		auto before = check.Faults();
		EXPECT_FALSE(std::count(before.begin(), before.end(), fault)) << fault;
		slip(check);
		auto faults = check.Faults();
		EXPECT_TRUE(std::count(faults.begin(), faults.end(), fault)) << fault;
	}
}

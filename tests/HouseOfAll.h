/*
 * Builds a small hotel as JSON text and writes it as the files of hotel 2 when a HouseOfAll is
 * constructed. The walk is generated in the constructor, the rest are constants. Names and numbers
 * tie the texts together: an order in a level counts wishes by their position in the scene's
 * steps, a wish names the upgrade with its price and the walk points of its guests, and things
 * refer to each other by object name. A change in one text therefore often needs one in another.
 */
#pragma once
#include "game/data/FileCipher.h"
#include "tests/AssetFolder.h"

// A hotel with one thing of each kind, along a single corridor, in place of the second hotel. Everything that is brought or given costs
// 10 coins, a room 1 and leaving it 2.
struct HouseOfAll {
	// Gets the files in the constructor, so a test has to make the house before the game reads
	// hotel 2.
	AssetFolder assets;
	HouseOfAll() {
		// Both texts grow in the same loop, so the way names exactly the points that exist.
		std::string points, way;
		// The scene's places for people and things are numbers of these points; one beyond 40
		// would have no point.
		for (int i = 1; i <= 40; ++i) {
			// JSON allows no comma before the first entry.
			std::string number = std::to_string(i), comma = i > 1 ? ", " : "";
			// The points lie 45 apart at one height: 1 is at -875, 20 at -20 and 40 at 880.
			points += comma + "\"" + number + "\": [" + std::to_string(-920 + 45 * i) + ", -300]";
			// One list of all the numbers in order makes the single corridor: from 5 to 9 the way
			// leads past 6, 7 and 8.
			way += comma + number;
		}
		// The loop's texts become {"points": {"1": [-875, -300], ...}, "bothWays": [[1, 2, ...,
		// 40]]}. Levels and upgrades are encrypted while the walk, the scene and the prefabs stay
		// plain text, so a file added here has to be in the form that its reader expects. Thing
		// and Room get paths under test, by which the scene's "is" entries name them.
		assets.Write({{"hotels/2/walk.json", R"({"points": {)" + points + R"(}, "bothWays": [[)" + way + "]]}"},
			{"hotels/2/upgrades.json", FileCipher::Encrypt(Upgrades)}, {"hotels/2/scene.json", Scene},
			{"hotels/2/levels.json", FileCipher::Encrypt(Levels)}, {"test/Thing.json", Thing}, {"test/Room.json", Room}});
	}

	// The third level has it all.
	static constexpr auto Levels = R"({
		"1": {"num_cus": 5, "time_limit": 10000, "keys": 1, "orders": [[[], [1], [], [1], [], [0, 1]]]},
		"2": {"num_cus": 5, "time_limit": 10000, "keys": 1, "orders": [[[], [1], [], [1], [], [0, 1]]]},
		"3": {"num_cus": 12, "time_limit": 600, "match_keys": 11, "speedCus": 4, "num_music_show": 2, "time_delay_start_music_show": 5,
			"time_data": {"timeInitCusMin": 14, "timeInitCusMax": 16, "timeOrderRoom": {"timeHappy": 40, "timeSad": 20, "timeAngry": 20}, "timeOrderFood": {"timeHappy": 40, "timeSad": 20, "timeAngry": 20}},
			"special_orders": [[[0, 1], [], [], [], [1, 1]]],
			"orders": [
				[[], [1], [], [1], [0, 1], [0, 1]], [[], [1], [1, 0], [1], [], [0, 1]], [[], [1], [0, 1], [1], [], [0, 1]], [[], [1], [0, 0, 1], [1], [], [0, 1]],
				[[1, 0], [1], [], [1], [], [0, 1]], [[], [1], [], [1], [], [0, 1], [1]], [[], [1], [], [1], [0, 0, 1], [0, 1]], [[], [1], [], [1], [0, 0, 0, 1], [0, 1]],
				[[], [1], [], [1], [0, 0, 0, 0, 1], [0, 1]], [[], [1], [], [1], [], [1, 1]], [[], [1], [1, 0], [1], [1, 1], [0, 1]], [[1, 0], [1], [0, 0, 1], [1], [], [1, 1], [1]]]}})";

	// The configName is the link to the scene: wishes name kitchen in priceFoodByUpgrade, and
	// helmet_shelf, room_1 and room_2 are also names of objects there. The kitchen has the same
	// price for a happy, a sad and an angry guest, so a sum doesn't depend on how long somebody
	// waited: a room, a cake and the checkout make 1 + 10 + 2 = 13. The tower unlocks at 5, beyond
	// the three levels above. Id 5 comes before id 4, so an id doesn't tell the position in the
	// list.
	static constexpr auto Upgrades = R"({"data": [
		{"id": 1, "configName": "kitchen", "level": 1, "unlockAt": 1, "foodPrice": 10, "foodSadPrice": 10, "foodAngryPrice": 10},
		{"id": 2, "configName": "helmet_shelf", "level": 1, "unlockAt": 1, "quantity": 2},
		{"id": 3, "configName": "room_1", "level": 1, "unlockAt": 1, "checkinPrice": 1, "checkoutPrice": 2, "productionTime": 1},
		{"id": 5, "configName": "tower", "level": 1, "unlockAt": 5},
		{"id": 4, "configName": "room_2", "level": 1, "unlockAt": 1, "checkinPrice": 1, "checkoutPrice": 2, "productionTime": 1}]})";

	// Base for most things of the scene: a touch area of 80 by 80 with a place, and a timer of one
	// second that starts inactive. $id stands for the id given beside "is"; a thing without one,
	// like robot_in, keeps -1, which is no point of the walk. The texts here are raw literals and
	// end at the first closing parenthesis followed by a quote, so no JSON string in them may end
	// in a parenthesis.
	static constexpr auto Thing = R"({"defaults": {"id": -1}, "width": 80, "height": 80, "TouchArea": {}, "children": [
		{"is": "prefabs/level/Place", "id": "$id"}, {"is": "prefabs/level/WorkTimer", "name": "timer", "active": false, "seconds": 1}]})";

	// Base of the two rooms, used like Thing but with a second parameter: before goes to
	// ServeInRoom, and the scene passes the same number for it as for id. InteractToMove has two
	// entries. The first overrides nothing; the second names Lounge and Order, which are the
	// addCusToDic and cusStatus of the scene's lounge wish, so these have to change together. The
	// timer is given no seconds here, unlike the one in Thing.
	static constexpr auto Room = R"({"defaults": {"id": -1, "before": -1}, "width": 300, "height": 200, "y": 350, "TouchArea": {},
		"ResourceFile": {}, "InteractToMove": {"nameCodeOrder": "room", "data": [{}, {"nameCodeManager": "Lounge", "targetStatus": "Order", "onlyWhenOffered": false}]},
		"ServeInRoom": "$before", "children": [
		{"name": "sleep"}, {"is": "prefabs/level/RoomStates", "y": -60}, {"is": "prefabs/level/RoomBag", "y": -60},
		{"is": "prefabs/level/WorkTimer", "name": "timer", "active": false}, {"is": "prefabs/level/Place", "id": "$id"}]})";

	// stepDefine gives the orders of the levels their meaning by position: [[], [1], [], [1], [0,
	// 0, 1], [0, 1]] is room, go_room, air and checkout. A name inserted into a subOrder shifts
	// the meaning of the numbers after it. Each name there needs its entry in listFoodInfor;
	// entries in no step, like bench or crate, are used by things instead. A thing that serves a
	// line repeats the wish's addCusToDic as its nameCodeManagerCus. The two check-in desks name
	// each other's id in sameIdPostiton, so renumbering one changes both.
	static constexpr auto Scene =
		R"({"children": [{"name": "place", "scale": 0.01, "PathController": "hotels/2/walk.json", "InteractItemManager": {}, "children": [
		{"name": "people", "touchable": false, "CustomerManager": {"listCustomerName": ["girl"], "specialCusNameList": ["grandpa", "granny"], "cusStart": 1, "mainCharStart": 20, "receptionStart": 21}},
		{"TutorialController": {"tutConfigs": {"2": [
			{"trigger": "StartGame", "keyContent": "clean", "focusByName": "btnGenie", "action": "UsingGenie", "createOneSpecialCus": true, "roomOverrides": ["room_1"]},
			{"trigger": "FoodBubbleShow", "keyContent": "coffee", "focusByName": "cake"},
			{"trigger": "MainCharFinishAction", "keyContent": "serve", "focusByName": "armchair"},
			{"trigger": "OnCusFinishHappy", "keyContent": "play"}]}}},
		{"GamePlayConfig": {
			"specialCusDataList": [{"animWaittingOrder": "Wait"}],
			"moverStartUpData": {"carStorageId": 38, "mainCharGoToIdWhenFinish": 30},
			"stepDefine": [{"subOrder": ["camel", "armchair", "ghost_table", "lounge"]}, {"subOrder": ["room"]}, {"subOrder": ["helmet", "towel", "bag"]}, {"subOrder": ["go_room"]},
				{"subOrder": ["cake", "toast", "air", "milk", "pizza"], "canSleep": true}, {"subOrder": ["flower", "checkout"]}, {"subOrder": ["carpet"]}],
			"listFoodInfor": [
				{"nameCode": "camel", "foodImage": "bell", "cusStatus": "Order", "addCusToDic": "Camel", "listIdPostion": [3, 4], "priceFoodByUpgrade": ["kitchen"], "startUpWithMover": true, "missOrderGoOut": true},
				{"nameCode": "bench", "cusStatus": "Waitting", "addCusToDic": "Bench", "listIdPostion": [13, 14]},
				{"nameCode": "armchair", "cusStatus": "Order", "addCusToDic": "Armchair", "listIdPostion": [24]},
				{"nameCode": "ghost_table", "cusStatus": "Order", "addCusToDic": "GhostTable", "listIdPostion": [27, 26]},
				{"nameCode": "lounge", "foodImage": "bell", "cusStatus": "Order", "addCusToDic": "Lounge", "listIdPostion": [12]},
				{"nameCode": "room", "foodImage": "bell", "cusStatus": "CheckIn", "addCusToDic": "CheckIn", "listIdPostion": [5, 6], "missOrderGoOut": true},
				{"nameCode": "helmet", "foodImage": "bell", "cusStatus": "Order", "addCusToDic": "Armoury", "listIdPostion": [7], "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "towel", "foodImage": "bell", "cusStatus": "Order", "addCusToDic": "Towels", "listIdPostion": [8], "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "bag", "foodImage": "bell", "isBag": true, "cusStatus": "StorageBag", "listIdPostion": [9]},
				{"nameCode": "go_room", "cusStatus": "OrderDone"},
				{"nameCode": "cake", "foodImage": "cake", "cusStatus": "InRoom", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "toast", "foodImage": "cake", "cusStatus": "InRoom", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "air", "foodImage": "cake", "cusStatus": "InRoom", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "milk", "foodImage": "cake", "cusStatus": "InRoom", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "pizza", "foodImage": "cake", "cusStatus": "InRoom", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "flower", "foodImage": "bell", "cusStatus": "Order", "addCusToDic": "Flower", "listIdPostion": [10], "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "checkout", "foodImage": "bell", "cusStatus": "CheckOut", "addCusToDic": "CheckOut", "listIdPostion": [11], "missOrderGoOut": true},
				{"nameCode": "carpet", "cusStatus": "Waitting", "addCusToDic": "Carpet", "listIdPostion": [15], "cusOverrideData": {}},
				{"nameCode": "Open_Gift", "foodImage": "bell", "priceFoodByUpgrade": ["kitchen"]}, {"nameCode": "bouquet", "foodImage": "bell", "priceFoodByUpgrade": ["kitchen"]},
				{"nameCode": "broom", "foodImage": "broom"}, {"nameCode": "bread", "foodImage": "cake"}, {"nameCode": "crate", "foodImage": "cake"},
				{"nameCode": "feathers", "foodImage": "broom", "isTrash": true, "touchId": 36}]}},

		{"is": "test/Room", "name": "room_1", "id": 17, "before": 17, "x": -600, "InteractToCleanRoom": "broom"},
		{"is": "test/Room", "name": "room_2", "id": 18, "before": 18, "x": -200, "InteractToCollectGarbage": "feathers"},

		{"is": "test/Thing", "name": "desk_in", "id": 5, "x": -900, "InteractToCheckIn": {"nameCodeManagerCus": "CheckIn", "sameIdPostiton": 6}},
		{"is": "test/Thing", "name": "desk_twin", "id": 6, "x": -800, "InteractToCheckIn": {"nameCodeManagerCus": "CheckIn", "sameIdPostiton": 5, "setReceptionFlipX": true}},
		{"is": "test/Thing", "name": "desk_out", "id": 11, "x": -700, "InteractToCheckOut": "CheckOut"},
		{"is": "test/Thing", "name": "robot_in", "x": -600, "InteractItemCounter": "CheckIn"},
		{"is": "test/Thing", "name": "robot_out", "x": -500, "InteractItemCounter": "CheckOut"},
		{"is": "test/Thing", "name": "cake", "id": 21, "x": -400, "InteractToPickUp": "cake"},
		{"is": "test/Thing", "name": "cupboard", "id": 22, "x": -300, "InteractToPickUp": "broom"},
		{"is": "test/Thing", "name": "bread", "id": 23, "x": -200, "InteractToPickUp": "bread"},
		{"is": "test/Thing", "name": "oven", "id": 25, "x": -100, "InteractToChangeItemInTime": [{"itemRequire": "crate", "itemTake": "cake"}, {"itemRequire": "bread", "itemTake": "toast"}]},
		{"is": "test/Thing", "name": "armchair", "id": 24, "x": 0, "ServeOutRoom": "Armchair"},
		{"is": "test/Thing", "name": "table_1", "id": 26, "x": 100, "ServeOutRoom": {"nameCodeManagerCus": "GhostTable", "findCusById": true, "servePostion": 28}},
		{"is": "test/Thing", "name": "table_2", "id": 27, "x": 200, "ServeOutRoom": {"nameCodeManagerCus": "GhostTable", "findCusById": true, "servePostion": 28}},
		{"is": "test/Thing", "name": "crate", "id": 29, "x": 300, "InteractToPickUp": "crate"},
		{"is": "test/Thing", "name": "helmet_shelf", "id": 30, "x": 400, "ActiveChildByUpgrade": {}, "InteractToFillUp": "crate", "children": [
			{"name": "listObject", "children": [{"name": "helmet"}, {"name": "helmet"}, {"name": "helmet"}]}]},
		{"is": "test/Thing", "name": "armoury", "id": 7, "x": 500, "ServeInTime": {"nameCodeManagerCus": "Armoury", "fillUpItemBy": "helmet_shelf", "takeItemOnHead": "helmet"}},
		{"is": "test/Thing", "name": "towels", "id": 8, "x": 600, "ServeInTime": {"nameCodeManagerCus": "Towels", "target": "MainChar"}},
		{"is": "test/Thing", "name": "bag_shelf", "id": 9, "x": 700, "InteractToPickUpBag": {}, "ShelfController": {}, "children": [
			{"name": "listItem", "children": [{"Image": {}}, {"Image": {}}]}]},
		{"is": "test/Thing", "name": "arch", "id": 4, "x": 800, "InteractToStorageMover": {"nameCodeManagerCus": "Camel", "addToDicIfNotEnoughPosition": "bench"}},

		{"is": "test/Thing", "name": "air_tank", "id": 31, "x": -900, "y": 130, "InteractToCreatOtherItem": "air_rack"},
		{"is": "test/Thing", "name": "air_rack", "id": 32, "x": -800, "y": 130, "InteractToPickUp": "air", "ActiveChildByUpgrade": {}, "children": [
			{"name": "listObject", "children": [{"name": "air"}, {"name": "air"}]}]},
		{"is": "test/Thing", "name": "cow", "id": 33, "x": -700, "y": 130, "InteractToPickUp": "milk", "ActiveChildByUpgrade": {}, "CreateOtherItemWhenChangeState": {},
			"StateFlow": [["rests", "chews"]], "children": [{"name": "rests"}, {"name": "chews"}, {"name": "listObject", "children": [{"name": "milk"}, {"name": "milk"}]}]},
		{"is": "test/Thing", "name": "printer", "id": 34, "x": -600, "y": 130, "InteractToCreatOtherItem": "tray"},
		{"is": "test/Thing", "name": "tray", "id": 35, "x": -500, "y": 130, "InteractToPickUp": "pizza", "ActiveChildByUpgrade": {}, "CreateOtherItemWhenChangeState": {"activeWhenStart": false}, "children": [
			{"name": "listObject", "children": [{"name": "pizza"}, {"name": "pizza"}]}]},
		{"is": "test/Thing", "name": "dragon", "id": 36, "x": -400, "y": 130, "InteractToTrash": "feathers"},
		{"is": "test/Thing", "name": "seeds", "id": 37, "x": -300, "y": 130, "InteractToSeedsFlower": {}},
		{"is": "test/Thing", "name": "pump", "id": 38, "x": -200, "y": 130, "InteractToStartPumps": {}},
		{"is": "test/Thing", "name": "flowers", "id": 10, "x": -100, "y": 130, "InteractToServeFlower": "Flower"},
		{"is": "test/Thing", "name": "bed_1", "x": 0, "y": 130, "FlowerGrowthItem": 39, "StateFlow": [["Base", "Seeds", "Done"]], "children": [{"name": "Base"}, {"name": "Seeds"}, {"name": "Done"}]},
		{"is": "test/Thing", "name": "bed_2", "x": 100, "y": 130, "FlowerGrowthItem": 40},
		{"is": "test/Thing", "name": "stage", "id": 19, "x": 200, "y": 130, "MusicShowController": {"listShow": [{"showName": "Open_Gift", "animName": "Happy"}], "goToOrderIfFinishShow": "bouquet", "idGoToAfterReceptionDone": 21}, "children": [
			{"is": "prefabs/level/OrderBubble", "name": "orderAuto", "active": false, "OrderAuto": {}},
			{"name": "skeletonMain", "children": [{"Skeleton": "girl"}]}, {"name": "viewer", "children": [{"Skeleton": "granny"}]}, {"name": "objectActiveWhenShow"}]},

		{"name": "movers", "touchable": false, "MoverController": {"startPos": [900, 300], "midlePos": [-245, -300], "endPos": [-900, 300]}, "children": [
			{"name": "carpet", "MoverItem": {}, "Standing": {}, "children": [{"name": "root", "y": 20}]},
			{"name": "camel", "MoverItemUsingStartUp": {"endPos": [900, -300]}, "Standing": {}, "children": [{"name": "root", "y": 90}]}]}
	]}]})";
};

// What a hotel's scene says about its order items, rooms and walks. Position ids are numbers of the walk graph's points, from 1 on;
// -1 is none.
#pragma once
#include "engine/Fields.h"
#include "engine/Geometry.h"

ENUM(CharType, Customer, MainChar, Reception)
ENUM(CharacterStatus, CheckIn, MissOrder, CheckOut, Working, OrderDone, InRoom, Free, DoneServeAll, None, Order, Waitting, Drive,
	StorageBag)
// Of a room: it is empty and clean, has a guest who wants nothing now, or one who waits to be served, or was left by its guest.
ENUM(ItemStatus, Free, CheckIn, Order, Dirty)
ENUM(BubbleStatus, Happy, Sad, Angry, None)

// What a guest does at its place instead of showing what it wants.
struct CusOverrideData {
	std::string cusAnim = "Wait";
	bool creatMover = true; // who is first in line calls a vehicle that takes it away
	FIELDS(cusAnim, creatMover)
};

// Something a guest can want, or the waiter can carry: a kind of room, a dish, checking out, a broom.
struct FoodInfor {
	std::string nameCode;
	std::vector<int> listIdPostion; // where guests wait for it, from the back of the line to its front; none: in their room
	bool flipXChar = false;         // they look to the right there
	int touchId = -1;               // the place to point at when it is needed
	float foodHandScale = 1;
	Vec2 offsetHand;
	std::string addCusToDic;                              // the line of guests to join
	std::string foodImage;                                // its picture, without upgrade levels; empty: the guest shows no bubble
	std::string bonusPatience;                            // the upgrade that makes guests wait longer for it
	std::vector<std::string> loadFoodByUpgrade;           // upgrades whose levels are part of the picture's name
	std::vector<std::string> priceFoodByUpgrade;          // upgrades whose prices are paid
	CharacterStatus cusStatus = CharacterStatus::CheckIn; // of a guest who wants it
	bool missOrderGoOut = false;                          // a guest who waited in vain leaves at once,
	std::string missOrderGoToOrder;                       // or goes on with this item
	int missOrderGoToId = -1, doneOrderGoToId = -1;       // where they leave
	bool hideOrderIfNotFirst = false;                     // only the first in line shows the bubble
	// The level doesn't wait for a guest who is done with it: it counts as gone as soon as it leaves the line, always or after a miss.
	bool checkFinishLevel = false, checkFinishLevelIfMissOrder = false;
	bool isTrash = false, isBag = false; // he can't throw it away: a tap on it points at the place where it belongs
	bool startUpWithMover = false;       // a guest whose first wish it is comes riding
	std::optional<CusOverrideData> cusOverrideData;
	FIELDS(nameCode, listIdPostion, flipXChar, touchId, foodHandScale, offsetHand, addCusToDic, foodImage, bonusPatience,
		loadFoodByUpgrade, priceFoodByUpgrade, cusStatus, missOrderGoOut, missOrderGoToOrder, missOrderGoToId, doneOrderGoToId,
		hideOrderIfNotFirst, checkFinishLevel, checkFinishLevelIfMissOrder, isTrash, isBag, startUpWithMover, cusOverrideData)
};

// One step of every order, and what can be wanted at it.
struct StepDefine {
	std::vector<std::string> subOrder;
	bool canSleep = false; // who takes none of it sleeps instead
	FIELDS(subOrder, canSleep)
};

// Where a special guest stays, and what it does there.
struct CusOrderSpecialData {
	std::string animWaittingOrder = "Wait";
	bool flipX = false;         // it looks to the right
	int startIndex = -1;        // where it appears; none: where all others do
	int finishOrderGoToId = -1; // where it leaves; none: it stays till the end of the level
	FIELDS(animWaittingOrder, flipX, startIndex, finishOrderGoToId)
};

// How guests arrive riding, and how the waiter takes the animal or vehicle away.
struct MoverStartUpData {
	std::string animCus = "Idle", animMainChar = "Idle"; // in the saddle
	float speedCus = 3, speedMainChar = 5;
	int carStorageId = -1;             // where he takes it,
	int mainCharGoToIdWhenFinish = -1; // and where he runs back to
	FIELDS(animCus, animMainChar, speedCus, speedMainChar, carStorageId, mainCharGoToIdWhenFinish)
};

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
	FIELDS(nameCode, listIdPostion, flipXChar, touchId, foodHandScale, offsetHand, addCusToDic, foodImage, bonusPatience,
		loadFoodByUpgrade, priceFoodByUpgrade, cusStatus, missOrderGoOut, missOrderGoToOrder, missOrderGoToId, doneOrderGoToId,
		hideOrderIfNotFirst)
};

// What others need to know of a room.
struct RoomInfor {
	std::string roomName;      // of its object, and of its upgrade
	std::string nameCodeOrder; // the kind of room that it is
	int roomPositionId = -1;   // where the guest goes
};

// One step of every order, and what can be wanted at it.
struct StepDefine {
	std::vector<std::string> subOrder;
	bool canSleep = false; // who takes none of it sleeps instead
	FIELDS(subOrder, canSleep)
};

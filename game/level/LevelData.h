// What describes a level: its guests, their orders and patience, its goal and its rules.
#pragma once
#include <map>
#include "game/base/GamePreviousState.h"
#include "game/data/UnlockData.h"

ENUM(LevelModeType, Normal, Endless, WorldTour, Tulip)

// The seconds of a guest's three moods.
struct TimeOrder {
	float timeHappy = 10, timeSad = 8, timeAngry = 8;
	FIELDS(timeHappy, timeSad, timeAngry)
};

// A level's rhythm, in whole seconds. Ranges leave out their maximum.
struct TimeConfig {
	int timeInitCusMin = 2, timeInitCusMax = 2;             // between two guests
	int minTimeCallNextOrder = 1, maxTimeCallNextOrder = 3; // until a guest in a room orders again
	int timeCusSleepMin = 1, timeCusSleepMax = 3;
	int timeInitCusSpecialMin = 5, timeInitCusSpecialMax = 10; // between two special guests
	int timeCallMusicShowMiss = 10;                            // until the stage wants something again
	TimeOrder timeOrderRoom, timeOrderFood;                    // patience at the desk, and in the room
	FIELDS(timeInitCusMin, timeInitCusMax, minTimeCallNextOrder, maxTimeCallNextOrder, timeCusSleepMin, timeCusSleepMax,
		timeInitCusSpecialMin, timeInitCusSpecialMax, timeCallMusicShowMiss, timeOrderRoom, timeOrderFood)
};

// One order: for each step of the hotel how often each of its choices is taken. [] leaves the step out, [1] takes its first choice.
using Order = std::vector<std::vector<int>>;

struct LevelData {
	int num_cus = 0;    // guests
	int time_limit = 0; // seconds
	// The goal is the one of these that is set.
	int match_keys = 0, smiles = 0, likes = 0, gold = 0, keys = 0;
	// Rules that end the level: an order expired, a guest left without a room, something thrown away.
	int no_expire = 0, no_banished = 0, no_trash = 0;
	int is_hard = 0;
	int card_deco = 0; // decoration cards for the win
	float speedCus = 2.5f;
	TimeConfig time_data;
	int num_music_show = 0;                                // songs that the audience wants
	float time_delay_start_music_show = 0;                 // seconds
	std::vector<Order> orders, tut_orders, special_orders; // drawn without putting back
	FIELDS(num_cus, time_limit, match_keys, smiles, likes, gold, keys, no_expire, no_banished, no_trash, is_hard, card_deco,
		speedCus, time_data, num_music_show, time_delay_start_music_show, orders, tut_orders, special_orders)
};

// What holds in every level.
struct GeneralData {
	int maxCacheCharPosition = 4;                                   // taps that the waiter remembers
	int coinLvMissKey = 25, coinLvTrash = 25, coinLvMissOrder = 25; // for a win under each rule
	int coinLike = 2, coinSmile = 4, coinMatchKey = 4;
	UnlockData unlockLike, unlockSmile, unlockMatchKey; // from when on they count
	std::string colorBgHappy = "61c920", colorFillHappy = "aaf979", colorBgSad = "f3c90c", colorFillSad = "fffd79";
	std::string colorBgAngry = "e2553d", colorFillAngry = "eb8d7d", colorBgOut = "828da2", colorFillOut = "f3c90c";
	FIELDS(maxCacheCharPosition, coinLvMissKey, coinLvTrash, coinLvMissOrder, coinLike, coinSmile, coinMatchKey, unlockLike,
		unlockSmile, unlockMatchKey, colorBgHappy, colorFillHappy, colorBgSad, colorFillSad, colorBgAngry, colorFillAngry,
		colorBgOut, colorFillOut)
};

// The boosters that work in this level.
struct UsingBoostData {
	bool superStaff = false, superMachines = false, doubleIncome = false;
};

// What happened in the running level.
struct LevelDataCount {
	int num_cus = 0; // guests that came
	int gold = 0, likes = 0, smiles = 0, keys = 0, match_keys = 0;
	int no_expire = 0, no_banished = 0, no_trash = 0;
	int num_cus_checkout = 0;
	int countUsingNSC = 0, countUsingMusicShow = 0, countUsingMagicWand = 0; // second chances, rockets and genies
	int cleanRooms = 0;
	std::map<std::string, int> dishes; // served, by their names; a room and checking out are orders like any other
};

#pragma once
#include "engine/Fields.h"

// What a reward can be. The numbers stand in tables, saves and messages of the server.
ENUM(RewardType, Coin = 0, Gem = 1, SuperStaff = 2, Rocket = 3, Genie = 4, SuperMachines = 5, DoubleIncome = 6, InfiniteLives = 7,
	NMC = 8, NMT = 9, NSC = 10, HEART = 11, CARD_FASHION = 12, CARD_DECO = 13, FASHION = 14, HEART_WT = 15, CardSuperMachine = 16,
	CardDoubleIncome = 17, CardSuperStaff = 18, CardRocket = 19, CardGenie = 20, HEART_TULIP = 21, SUPER_STAFF_UNLIMIT = 22,
	SUPER_MACHINE_UNLIMIT = 23, DOUBLE_INCOME_UNLIMIT = 24, RUBY = 25, TICKET_MINI_GAME = 26, MINI_GAME_RESET = 27,
	MINI_GAME_UNDO = 28, MINI_GAME_ADD_TUBE = 29, MINI_GAME_HINT = 30, MINI_GAME_STONE = 31, Pumpkin = 32, Candy = 33,
	DoubleCandy = 34, FISH_CARD = 35, SEASHELL = 36, PEARL = 37)

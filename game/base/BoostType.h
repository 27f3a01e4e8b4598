#pragma once
#include "engine/Fields.h"

// The boosters, their cards and their unlimited forms.
ENUM(BoostType, SuperStaff = 0, Rocket = 1, Genie = 2, SuperMachines = 3, DoubleIncome = 4, InfiniteLives = 5, CardSuperStaff = 6,
	CardSuperMachine = 7, CardDoubleIncome = 8, CardRocket = 9, CardGenie = 10, SuperStaff_Unlimit = 11,
	SuperMachines_Unlimit = 12, DoubleIncome_Unlimit = 13, MiniGameReset = 14, MiniGameUndo = 15, MiniGameAddTube = 16,
	MiniGameHint = 17, DoubleCandy = 18)

// Why a booster count changes.
ENUM(CURRENCY_CHANGE_TYPE, EARN = 0, PURCHASE = 1, CONVERT_CARD = 2)

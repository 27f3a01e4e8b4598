/*
 * Tells which booster, or card of one, a reward stands for, and gives nothing for other rewards.
 */
#include "game/base/BoostType.h"
#include "game/base/RewardType.h"

std::optional<BoostType> BoosterOf(RewardType reward) {
	// Matched by name, so the two enums may number their values differently. InfiniteLives, the
	// unlimited forms, the MiniGame values and DoubleCandy never come out of here.
	switch (reward) {
	case RewardType::SuperStaff: return BoostType::SuperStaff;
	case RewardType::Rocket: return BoostType::Rocket;
	case RewardType::Genie: return BoostType::Genie;
	case RewardType::SuperMachines: return BoostType::SuperMachines;
	case RewardType::DoubleIncome: return BoostType::DoubleIncome;
	case RewardType::CardSuperMachine: return BoostType::CardSuperMachine;
	case RewardType::CardDoubleIncome: return BoostType::CardDoubleIncome;
	case RewardType::CardSuperStaff: return BoostType::CardSuperStaff;
	case RewardType::CardRocket: return BoostType::CardRocket;
	case RewardType::CardGenie: return BoostType::CardGenie;
	default: return std::nullopt;
	}
}

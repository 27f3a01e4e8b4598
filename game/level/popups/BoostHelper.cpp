/*
 * Builds the list of explanations once, when the popup is created. It goes through the boosters in
 * a fixed order, takes the picture and texts of each from the booster table, and hands them to the
 * row's template as Json. A booster that isn't in the table gets no row.
 */
#include "game/level/popups/BoostHelper.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/ui/PopupManager.h"

BoostHelper* BoostHelper::Open() { return PopupManager::Open<BoostHelper>("Prefabs/UI/GamePlay/UIBoosterHelp"); }

// Those for a whole level come first.
constexpr BoostType Order[]{
	BoostType::SuperStaff, BoostType::SuperMachines, BoostType::DoubleIncome, BoostType::Rocket, BoostType::Genie};

void BoostHelper::Created() {
	for (BoostType type : Order)
		if (auto* row = TableManager::Get().tableBooster->GetBoostData(type)) {
			Json texts{{"icon", row->img}, {"name", row->name}, {"des", row->des}};
			Templates::Open("prefabs/ui/gameplay/boost_helper_item", *listBoost, texts.dump());
		}
}

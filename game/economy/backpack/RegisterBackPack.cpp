/*
 * Ties the backpack to the map, to presents and to tutorials. RegisterBackPack mostly hands over
 * callbacks that run later: the map button asks BackPackManager whether cards can be converted, a
 * present that opens is searched for cards to explain, and two named actions let a tutorial open
 * the popup and reach its convert button.
 */
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/economy/backpack/BackPackManager.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"

// The first cards that the player gets are explained in their present.
static void ExplainCards(UIGameReward& present) {
	for (int card : TableManager::Get().tableGlobal->listRewardConvert) {
		Object* cell = present.grid->CellOf(static_cast<RewardType>(card));
		// Tested for each card anew, because the call below may start a tutorial; the remaining
		// cards are then passed over.
		if (!cell || TutorialMapManager::IsRunning()) continue;
		cell->Add<TutorialGetPosition>()->objectName = "card_boost_item";
		TutorialMapManager::CheckCustomTut("cb_tut");
	}
}

static void OpenForTutorial() {
	// Without a popup there is nothing to select.
	if (auto* popup = UIBackPack::Open()) popup->AutoSelectItem(UIBackPack::rewardTypeTut);
}

void RegisterBackPack() {
	Templates::Know<UIBackPack, UIBackPackItem>();
	MapButtons::Add({.name = "btnBackPack",
		.side = MapSide::Right,
		.order = 20,
		.onTap = UIBackPack::Open,
		.look = [] { return MapButtonLook{BackPackManager::HasBoostToConvert() ? "backpack_open" : "backpack_closed"}; },
		.hasRedDot = BackPackManager::HasBoostToConvert,
		.opensAt = [] { return TableManager::Get().tableGlobal->backPackUnlock; }});
	MapController::AddAutoPopup(AutoPopup::CardConversion, BackPackManager::ShowCardTutorial);
	UIGameReward::opened.Add<ExplainCards>();
	TutorialMapManager::AddAction("open_backpack", OpenForTutorial);
	TutorialMapManager::AddAction("click_convert_boost_button", &UIBackPack::btnConvert);
}

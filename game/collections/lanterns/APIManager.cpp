/*
 * Joins the event's table, its save and the board of sheets for the other classes. Sweets served
 * in a level gather in a counter that isn't saved; a win adds them to the save and remembers their
 * number once, for whoever shows it. The run and the board are built on first use and are given
 * functions instead of values, so they read what table and save hold at that moment.
 */
#include "game/collections/lanterns/APIManager.h"
#include "engine/Log.h"
#include "game/base/Dice.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/collections/lanterns/TableHalloween.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"

using namespace EventHalloween;

static const HalloweenConfig& Table() { return tableHalloween->halloweenConfig; }
static DataHalloween& Save() { return dataHalloween; }

static void Heard() {
	if (Table().stages.empty()) Log::Error("table_halloween: there are no stages");
	// Otherwise the end that was already seen would suppress the last look at the new end.
	if (Save().LastTimeShow && APIManager::Lanterns().TimeLeft() >= 1) Save().LastTimeShow = 0; // somebody has given it more days
	MapController::AskAgain(AutoPopup::HalloweenEnd);
}
TimedEvent& APIManager::Lanterns() {
	static TimedEvent lanterns({.type = [] { return tableHalloween->event_type; },
		.untilShowEnds = true,
		.savedRun = []() -> SavedInt& { return Save().EventId; },
		.store = &dataHalloween,
		.explained = []() -> SavedInt& { return Save().FirstTimeShow; },
		.wipesAtEnd = true,
		.heard = Heard});
	return lanterns;
}
bool APIManager::IsOn() { return Lanterns().IsOn() && !Table().stages.empty(); }
// Stricter than IsOn, which may still hold when no time is left so that sweets can be spent.
bool APIManager::IsPlayed() {
	return IsOn() && Lanterns().TimeLeft() >= 1 && GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->halloweenUnlock);
}

// ---- the sheets

static std::vector<HiddenBoard::Stage> Stages() {
	std::vector<HiddenBoard::Stage> stages;
	for (auto& street : Table().stages)
		stages.push_back({street.stageId, street.numRow, street.candyRequired, street.pumpkinRequired, street.tileReward,
			street.pumpkinReward});
	return stages;
}
static AnalyticsData Report(const char* changeType, int stage) {
	return {{"change_type", changeType}, {"location", "Map"}, {"stageIdx", stage}};
}
static void ReportTile(int stage, int place, int tile) {
	GameAnalytics::TrackEvent("ClaimTileHalloween", {{"stageIdx", stage}, {"tileIndex", place}, {"tileId", tile}});
}
const HiddenBoard& APIManager::Board() {
	static const HiddenBoard board{.stages = Stages,
		.values = []() -> BoardValues& { return Save().board; },
		.unlocked = []() -> SavedInt& { return Save().LastUnlockedStageIndex; },
		.purse = []() -> SavedInt& { return Save().Candy; },
		.currency = RewardType::Candy,
		.treasure = RewardType::Pumpkin,
		.onTooFew = HalloweenController::ShowPopupNotEnoughCandy,
		.onTurned = ReportTile,
		.onFinished =
			[](int stage) {
				GameAnalytics::TrackEvent("ClaimStageHalloween", {{"stageIdx", stage}});
			},
		.tileReport = [](int stage) { return Report("CLAIM_TILE_HALLOWEEN", stage); },
		.presentReport = [](int stage) { return Report("CLAIM_STAGE_HALLOWEEN", stage); }};
	return board;
}
bool APIManager::HasClaimedAllReward() { return Board().HasFlipAllTiles(); }

// ---- sweets in a level

static int countCandyLv = 0, newCandy = 0;

// With no sheet left to lift, guests stop bringing sweets.
bool APIManager::BringsCandy() { return IsPlayed() && !HasClaimedAllReward(); }
bool APIManager::HasDoubleCandy() { return Save().DoubleCandy == 1; }
int APIManager::GetNumCandyInlevel(int level) {
	if (!BringsCandy()) return 0;
	// The first row whose levels include this one decides, both ends counted. The upper bound is
	// one below maxCandy, but not below minCandy: 2 and 5 ask the dice for 2 to 4, 3 and 3 for 3
	// to 3. A level in no row gets none.
	for (auto& row : Table().candyPerLvl)
		if (row.levelFrom <= level && level <= row.levelTo)
			return Dice::Between(row.minCandy, std::max(row.minCandy, row.maxCandy - 1));
	return 0;
}
int APIManager::CountCandyInLevel() {
	// Doubled while counting, so three served with the scarf make 6, and AddCandyWin must not
	// double them again.
	int number = HasDoubleCandy() ? 2 : 1;
	countCandyLv += number;
	EventManager::Fire(CandyAddEvent{});
	return number;
}
int APIManager::GetNumCandyLevelAdd() { return countCandyLv; }
void APIManager::OnResetLevel() { countCandyLv = 0; }
void APIManager::AddCandyWin() {
	// The counter isn't cleared here: OnResetLevel has to run before the next level, or its sweets
	// would be added again. Outside the event the win brings nothing, and an older number is
	// forgotten too.
	newCandy = IsOn() ? countCandyLv : 0;
	if (newCandy < 1) return;
	Save().AddCandy(newCandy, {{"change_type", "GAMEPLAY_WIN"}, {"location", GameAnalytics::GetTrackingLocation()}}, true);
}
// Whoever asks second gets 0, so one win is shown as new only once.
int APIManager::TakeNewCandy() { return std::exchange(newCandy, 0); }
void APIManager::ForgetLevel() { countCandyLv = newCandy = 0; }

bool APIManager::IsShowLastTime() {
	// Needs a player who has opened the event before and hasn't yet closed its last look.
	return IsOn() && Lanterns().TimeLeft() <= 0 && Save().FirstTimeShow == 1 && Save().LastTimeShow != 1;
}
void APIManager::SetKeyShowLastTime() { Save().LastTimeShow = 1; }

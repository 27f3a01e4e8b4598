/*
 * Connects what is saved for the event with its clock and decides how a run ends. A run is settled
 * when the number in Claimed equals the one in Playing. When the time is up, the last look comes
 * first if something is left to do; after it, or without it, Convert pays for the rest and marks
 * the run as settled. If more time turns up later, Heard undoes that end.
 */
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"

using namespace EventOcean;

static const TableOcean& Table() { return *tableOcean; }
static DataOcean& Save() { return dataOcean; }
static SavedInt& Playing() { return DataManager::Get().common.OceanEventPlaying; }
static SavedInt& Claimed() { return DataManager::Get().common.OceanEventShowConvertGem; }
static bool IsSettled() { return Claimed() == Playing(); }

// It was over, and goes on: somebody has given it more days, or the clock was wrong.
static void ForgetEnd() {
	if (IsSettled()) {
		Claimed() = 0;
		OceanManager::Divers().TakeBack();
	}
	// With the mark gone, bought goods can arrive again and the next end can have its own last
	// look.
	if (Save().LastTimeShow) Save().LastTimeShow = 0;
}
static void Heard() {
	if (Table().gameStage.empty()) return Log::Error("table_ocean: there are no reefs");
	// The end is forgotten before the check below, so a run that goes on gets its board set up as
	// well.
	if (OceanManager::Divers().TimeLeft() >= 1) ForgetEnd();
	if (!IsSettled()) GameTab::GameBoardManager::SetInitialGridBoard();
}
TimedEvent& OceanManager::Divers() {
	static TimedEvent divers({.type = [] { return Table().EVENT_TYPE; },
		.untilShowEnds = true,
		.savedRun = Playing,
		.store = &dataOcean,
		.explained = []() -> SavedInt& { return Save().FirstTimeShow; },
		.heard = Heard});
	return divers;
}

bool OceanManager::IsOn() { return Divers().IsOn() && !Table().gameStage.empty(); }
bool OceanManager::IsUnlocked() { return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockOcean); }
// Time doesn't matter here: a purchase that arrives late still counts until the last look is
// marked or the run is settled.
bool OceanManager::CanTakeGoods() { return IsOn() && !IsSettled() && !Save().LastTimeShow; }
// The event id goes in as text, and ShopManager::GetOffer reads it back as text, so its type must
// stay the same.
AnalyticsData OceanManager::Report(const char* changeType) {
	return {{"change_type", changeType}, {"location", "Map"}, {"event_id", std::to_string(Divers().IsOn() ? Divers().Id() : -1)},
		{"event_type", Table().EVENT_TYPE}};
}

// ---- the end

// Only what is known to be over: no answer yet, or an error, says nothing.
static bool IsUnsettled() {
	auto& divers = OceanManager::Divers();
	// Without tiles saved for the first reef the player has no run, and nothing needs settling.
	bool hasRun = !Save().board.GetRandomTileListByIndex(0).empty();
	return divers.IsKnown() && divers.TimeLeft() < 1 && hasRun && !IsSettled();
}
static bool IsAnythingLeftToDo() {
	return GameTab::GameBoardManager::Board().CanFlip() || ExchangeTab::ExchangeManager::HasEnoughFishCards() ||
		MissionTab::MissionManager::HasUnclaimedMission();
}
// A player who never saw the introduction gets no last look and goes straight on to the
// conversion.
bool OceanManager::IsLastTimeDue() {
	return IsUnsettled() && IsUnlocked() && Save().FirstTimeShow == 1 && Save().LastTimeShow != 1 && IsAnythingLeftToDo();
}
void OceanManager::SetKeyShowLastTime() { Save().LastTimeShow = 1; }
bool OceanManager::IsConvertDue() { return IsUnsettled() && !IsLastTimeDue(); }

// Rounds to the nearest gem, with halves going up: at a ratio of 10, 34 left give 3 gems, 35 give
// 4 and 4 give none. A ratio below 1 turns the conversion off.
static int GemsFor(int left, int ratio) {
	return ratio < 1 ? 0 : static_cast<int>(std::lround(static_cast<float>(std::max(left, 0)) / static_cast<float>(ratio)));
}
OceanManager::Leftovers OceanManager::GetLeftovers() {
	Leftovers left{.seashells = Save().Seashell, .fishCards = Save().FishCard};
	// Seashells become gems only when no tile is left to open with them, and fish cards only when
	// everything has been exchanged.
	if (GameTab::GameBoardManager::Board().HasFlipAllTiles())
		left.totalGemSeashell = GemsFor(left.seashells, Table().convertSeashellRatio);
	if (ExchangeTab::ExchangeManager::HasExchangedAllItems())
		left.totalGemFishCard = GemsFor(left.fishCards, Table().convertFishCardRatio);
	return left;
}
void OceanManager::Convert() {
	AnalyticsData report = Report("OCEAN_CONVERT_GEM");
	report["des"] = "save_reward_convert_ocean";
	Leftovers left = GetLeftovers();
	if (int gems = left.Gems()) GameUtils::SaveGameRewardItem({.type = RewardType::Gem, .number = gems}, false, report);
	// Only what was paid for is cleared; an amount too small for a gem stays as it is.
	if (left.totalGemSeashell) Save().Seashell = 0;
	if (left.totalGemFishCard) Save().FishCard = 0;
	int run = Playing();
	Claimed() = run;
	Divers().PutAside();
}

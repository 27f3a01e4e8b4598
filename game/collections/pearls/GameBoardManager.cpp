/*
 * Describes the ocean's reefs to the shared HiddenBoard and counts the pearls found in them. Board
 * makes the description once, but the table and the save are reached through functions, so they
 * aren't copied into it. A stage's index, not its stageId, is the key to the saved values.
 */
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/TableOcean.h"

using namespace EventOcean;
using namespace EventOcean::GameTab;

static DataOcean& Save() { return dataOcean; }

static std::vector<HiddenBoard::Stage> Stages() {
	std::vector<HiddenBoard::Stage> stages;
	for (auto& reef : tableOcean->gameStage)
		stages.push_back(
			{reef.stageId, reef.numRow, reef.seashellRequired, reef.pearlRequired, reef.tileReward, reef.pearlReward});
	return stages;
}
static AnalyticsData Report(const char* changeType, int stage) {
	AnalyticsData report = OceanManager::Report(changeType);
	report["stage_index"] = std::to_string(stage);
	return report;
}
static void ReportTile(int stage, int place, int tile) {
	GameAnalytics::TrackEvent("OCEAN_CLAIM_TILE", {{"stageIndex", stage}, {"tileIndex", place}, {"tileId", tile}});
}
const HiddenBoard& GameBoardManager::Board() {
	static const HiddenBoard board{.stages = Stages,
		.values = []() -> BoardValues& { return Save().board; },
		.unlocked = []() -> SavedInt& { return Save().LastUnlockedStageIndex; },
		.purse = []() -> SavedInt& { return Save().Seashell; },
		.currency = RewardType::SEASHELL,
		.treasure = RewardType::PEARL,
		.onTooFew = OceanController::ShowPopupNotEnoughSeashell,
		.onTurned = ReportTile,
		.onFinished =
			[](int stage) {
				GameAnalytics::TrackEvent("OCEAN_CLAIM_STAGE", {{"stageIndex", stage}});
			},
		.tileReport = [](int stage) { return Report("OCEAN_CLAIM_TILE", stage); },
		.presentReport = [](int stage) { return Report("OCEAN_CLAIM_STAGE", stage); }};
	return board;
}

void GameBoardManager::SetInitialGridBoard() {
	// Tiles is called for the drawing it does; its result isn't needed here.
	for (int stage = 0; stage < std::ssize(Stages()); ++stage) Board().Tiles(stage);
}
int GameBoardManager::GetPearls() {
	int pearls = 0;
	for (int stage = 0; stage < std::ssize(Stages()); ++stage) pearls += Save().board.GetTreasures(stage);
	return pearls;
}
void GameBoardManager::SetFull() {
	auto reefs = Stages();
	for (int stage = 0; stage < std::ssize(reefs); ++stage) {
		for (int tile : Board().Tiles(stage))
			if (!Board().IsTurned(stage, tile)) Save().board.AddShownTile(stage, tile);
		// Only the difference is added: with 5 wanted and 2 found it is 3, and a second run adds
		// 0.
		Save().board.AddTreasures(stage, reefs[static_cast<size_t>(stage)].wanted - Save().board.GetTreasures(stage));
		Save().board.SetClaimStageStatusByIndex(stage);
		// After the loop this is the last index, 3 for four reefs.
		Save().LastUnlockedStageIndex = stage;
	}
}

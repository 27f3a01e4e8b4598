/*
 * Lays out the event's table: the price of another try, the event's type, its house and its
 * stages.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/ModelDownload.h"
#include "game/data/OwnTable.h"

namespace EventTulip {
// One stage of the tulip ladder.
struct StageData {
	// Both ends belong to the stage: 6 to 10 are five levels.
	int level_from = 0, level_to = 0, stage = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(level_from, level_to, stage, reward)
};
}

// The tulip ladder.
struct TableEventTulip {
	int costGemNSC = 90;
	std::string event_type = "noel2024";
	ModelDownload bundle_game_play;
	// Sorted by key, so ReadStages meets the stages in rising order.
	std::map<int, EventTulip::StageData> stage_data;
	FIELDS(costGemNSC, event_type, bundle_game_play, stage_data)
};
inline OwnTable<TableEventTulip> tableEventTulip("table_event_tulip");

#pragma once
#include "game/minigames/common/MiniGameRules.h"

// What the runs of a game are worth, and what going on costs: general.json beside its levels. The games that don't offer more time leave out
// what belongs to it.
struct MiniGameGeneralData {
	std::vector<int> price_nsc;               // of second chances, in gems
	int limit_watch_ads = 2;                  // of videos for them, in a run
	std::optional<int> limit_ads_nsc;         // the same, as servers call it for the card game
	std::vector<int> price_nmt;               // of more time
	int limit_ads_nmt = 1, time_add_nmt = 50; // its videos, and how long it is in percent of the board's time
	std::vector<MiniGameStage> reward_datas;
	FIELDS(price_nsc, limit_watch_ads, limit_ads_nsc, price_nmt, limit_ads_nmt, time_add_nmt, reward_datas)

	// From a folder like "minigames/nightbell". What can't work is left out, and the log says so.
	static MiniGameGeneralData Read(const std::string& folder);
	void MakeSound(const std::string& file);

	// What a game offers to who has lost a board: MoreTime("MemoryCard", "MEMORY_CARD").
	GoOnOffer MoreTime(const std::string& game, const std::string& inReports) const;
	GoOnOffer SecondChance(const std::string& game, const std::string& inReports) const;
};

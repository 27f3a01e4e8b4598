#pragma once
#include "game/base/GameRewardItem.h"

// What a run is worth from so many points on.
struct MiniGameStage {
	int goal_score = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(goal_score, rewards)
};

// A way to go on after a board was lost: for gems, or for a video. A game without prices and videos doesn't offer it.
struct GoOnOffer {
	std::vector<int> prices;                  // in gems: the first one of a run, the second one ... The last price stays.
	int videos = 0;                           // how many a run allows
	std::string purchase, videoPlace, report; // as reports know the gems that were spent, the video, and a tap on its button
	std::string text;                         // what it does; empty: as usual
};

// How a game differs from the others in all that lies around its board. It fills this in when it is created.
struct MiniGameRules {
	std::string bestScore;             // where the save keeps it
	std::string helpSeen;              // where the save keeps that the help has opened by itself; empty: it doesn't
	std::string help;                  // the template of its help, a HelpPanel; empty: it has none
	std::string levelTerm;             // "MiniGame/grid_level", with {[LEVEL]}
	std::vector<MiniGameStage> stages; // by their points
	GoOnOffer moreTime, secondChance;  // the first is offered only when time is up
	bool isReplayFree = false;         // another run costs no ticket

	std::string claimReport, claimDetail; // as reports know the reward of a run: "ClaimMemoryGrid", "claim mini game grid"
	std::string boosterPlace;             // of the videos for boosters; empty: that of the game's name
	std::string boosterReport;            // a tap on their button; empty: that of the booster's name
};

// One run: from the first board until time or courage is out.
struct MiniGameRun {
	int level = 1, score = 0; // the board that is played
	bool isSolved = false;    // it is; the next one comes in a moment
	struct Bought {
		int forGems = 0, forVideos = 0;
	} moreTime, secondChance;
	bool isPaid = false; // its reward was granted
};

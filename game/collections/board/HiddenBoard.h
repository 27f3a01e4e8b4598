#pragma once
#include "game/base/GameAnalytics.h"
#include "game/collections/board/BoardValues.h"
#include "game/collections/board/TileReward.h"

// A board whose tiles hide things, stage by stage. Treasures finish a stage; whatever else lies there is the player's at once. An event says
// once what its board is; the part GameBoard shows it, and the event's button asks whether there is something to do:
//
//   const HiddenBoard& APIManager::Board() {
//       static const HiddenBoard board{.stages = Stages, .values = [] -> BoardValues& { return Save().board; }, ...};
//       return board;
//   }
//
// Stages and places are counted from 0, tiles from 1. All tiles of an event cost the same.
struct HiddenBoard {
	struct Stage {
		int id = 0, columns = 0, price = 0, wanted = 0; // wanted: so many treasures finish it
		std::vector<TileReward> tiles; // the first thing of each is what lies there; the ids are their places in this list
		std::vector<GameRewardItem> present;
	};
	std::vector<Stage> (*stages)();
	BoardValues& (*values)(); // the order of the tiles, which are turned, treasures, finished stages
	SavedInt& (*unlocked)();  // the last stage that is open
	SavedInt& (*purse)();
	RewardType currency, treasure;
	void (*onTooFew)();                               // asks where to get more
	void (*onTurned)(int stage, int place, int tile); // its reports
	void (*onFinished)(int stage);
	AnalyticsData (*tileReport)(int stage), (*presentReport)(int stage); // of what a tile and a stage give

	bool HasFlipAllTiles() const; // nothing is left to be found
	bool CanFlip() const;         // there is something, and the purse holds enough for it

	bool IsOpen(int stage) const;
	bool IsFinished(int stage) const;        // the player has its present
	std::vector<int> Tiles(int stage) const; // by their places; dealt when somebody asks first
	bool IsTurned(int stage, int tile) const;
	GameRewardItem RewardOf(int stage, int tile) const;

	// A tap on a tile: pays, and gives what lies there; the last treasure also brings the stage's present, and opens the next one. All of it is
	// granted and marked when this returns, and only the purse has told anybody: the screen follows.
	enum class Turned { Nothing, TooFew, Tile, Stage };
	Turned Turn(int stage, int place) const;
	// The same for a stage in which a newer table leaves nothing to be found. False: there is something, or the player has its present.
	bool Finish(int stage) const;
};

#pragma once
#include "engine/Localisation.h"
#include "game/level/LevelData.h"
#include "game/player/Hearts.h"

// What a level means to whoever lets it be played. The hotels' own levels are the first record. What a mode leaves out doesn't happen.
struct LevelMode {
	LevelModeType type{};
	Hearts* hearts = nullptr; // a loss takes one; so does leaving, or closing the game, before the end
	std::optional<LevelData> (*data)(int level) = nullptr; // none: a level of the present hotel
	const char* coins = nullptr;                           // the sprite for "coin", where they aren't the hotel's
	const char* goalPopup = "Prefabs/UI/Map/UILevelGoal";  // the template of the LevelGoalController before it
	void (*won)() = nullptr, (*lost)() = nullptr;          // booked at once, whatever happens to the game next
	void (*givenUp)() = nullptr;                           // in the quit popup. Who closes the game only pays the heart.
	void (*showWin)() = nullptr, (*showLoss)() = nullptr;  // after the staff's joy or sorrow
	const char *playReport = nullptr, *startReport = nullptr, *leaveReport = nullptr;
	int (*hotel)() = nullptr;          // whose house it is played in, if not in that of the map
	DataItemBase& (*seen)() = nullptr; // where UnlockAnimItem notes what was new there; none: nothing shines
	bool alwaysSecondChance = false;   // also before players know it otherwise
	// The second chance was closed, or can't save the level. True: somebody asks something first, and an offer stays.
	bool (*declined)() = nullptr;
	// What leaving costs, as UILoseHeart says it; and while hearts are unlimited.
	const char *leaveText = "LoseHeart/text", *leaveFreeText = "LoseHeart/free";
	TextParameters (*leaveParameters)() = nullptr;

	static void Add(const LevelMode& mode);
	static const LevelMode& Of(LevelModeType type);
	static const LevelMode& Current(); // that of GamePlayManager::currentMode

	std::optional<LevelData> GetLevelData(int level) const;
	std::string CoinIcon() const;
};

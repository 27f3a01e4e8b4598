#pragma once

struct LevelData;
struct LevelDataCount;

// The coins for a won level: what the guests paid, and something for each like, smile, matched key and rule.
struct WinReward {
	int gold = 0, like = 0, smile = 0, matchKey = 0;
	int missKey = 0, missOrder = 0, trash = 0; // for the rules that were kept
	int times = 1;                             // hard levels multiply them
	int Total() const { return times * (gold + like + smile + matchKey + missKey + missOrder + trash); }

	// To be asked before the level counts as won: that may open what didn't count in it.
	static WinReward For(const LevelData& level, const LevelDataCount& count);
};

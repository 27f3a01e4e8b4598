#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "game/base/GameRewardItem.h"
#include "game/players/Face.h"

// A row of a board: place, face, name and points, and a box that says what the place is worth. The player's own row looks chosen.
class LeaderItem : public Component {
public:
	std::vector<Ref<Object>> medals; // for the first three
	Ref<Object> own;
	Ref<Text> txtRank, txtScore;
	Ref<Icon> iconGoal, iconBox;
	Ref<Face> face;
	Ref<Button> btnReward;
	FIELDS_OF(Component, medals, own, txtRank, txtScore, iconGoal, iconBox, face, btnReward)

	struct Row {
		int rank = 0, user = 0, score = 0; // 0: no place yet, and then no box either
		std::string icon;                  // of what counts
		std::vector<GameRewardItem> rewards;
		std::string box = "gift"; // in which they are
	};
	void InitData(const Row& newRow);
	void Started() override;

private:
	Row row;
};

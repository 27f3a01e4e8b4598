#pragma once
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"

// The place in a ranking: a medal for the first three, a number for the others. {"is": "RankMark", "name": "rank", "left": 12}
class RankMark : public Component {
public:
	Ref<Icon> iconRank;
	Ref<Text> txtRank;
	FIELDS_OF(Component, iconRank, txtRank)

	void Show(int rank) {
		iconRank->sprite = rank <= 3 ? "rank-" + std::to_string(rank) : "";
		txtRank->text = rank <= 3 ? "" : std::to_string(rank);
	}
};

// What the tables of a decorated place say: deco_items.json and deco_gifts.json.
#pragma once
#include "game/base/GameRewardItem.h"

namespace Decorate {
struct ItemInfor {
	int item_id = 0;
	int card_require = 0;    // pots of paint for its first look; the place's score grows by as many
	int price = 0;           // gems for each further look; 0: they are free
	std::string img_load;    // its pictures: "-0" before it is done, and "-1" to "-3" for its looks
	std::string img_preview; // the looks as lists show them, where other parts belong to them
	FIELDS(item_id, card_require, price, img_load, img_preview)

	std::string GetImageNameToChoose(int skin) const { // from 0
		return (img_preview.empty() ? img_load : img_preview) + "-" + std::to_string(skin + 1);
	}
};

struct ItemGiftData {
	int score_require = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(score_require, rewards)
};

struct StageRewardItem {
	int stage_id = 0;
	std::vector<ItemGiftData> gift_item_data;
	FIELDS(stage_id, gift_item_data)
};
}

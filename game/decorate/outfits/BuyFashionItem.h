#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/data/OutfitTables.h"
#include "game/player/GameRewardArrow.h"

// One outfit that is sold for money, with what comes along.
class BuyFashionItem : public Component {
public:
	Ref<Skeleton> figure;
	Ref<Localised> txtName;
	Ref<Text> txtBonus;
	Ref<GameRewardArrow> rewards;
	FIELDS_OF(Component, figure, txtName, txtBonus, rewards)

	void Init(const Fashion::FashionData& outfit);
};

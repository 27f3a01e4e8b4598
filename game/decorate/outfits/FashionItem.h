#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/data/OutfitTables.h"

// An outfit in the wardrobe's row. One that can't be had yet is pale, and says which hotel and level bring it.
class FashionItem : public Component {
public:
	Ref<Skeleton> imgCharacter;
	Ref<Localised> txtName;
	Ref<Object> imgHightLight, currentBG, lockIcon; // it is looked at; it is worn; it is locked
	Ref<Icon> imgHotel;
	Ref<Text> txtLevel;
	FIELDS_OF(Component, imgCharacter, txtName, imgHightLight, currentBG, lockIcon, imgHotel, txtLevel)

	Fashion::FashionData data;
	void Refresh(bool isViewed);
};

#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// After a win: the gems that have just fallen into the piggy bank.
class UIPiggyBankDropDown : public Component {
public:
	Ref<Object> panel, flyObject, bubbleFull;
	Ref<Image> imgPiggy;
	Ref<Text> txtQuantity, txtAddAmount;
	float delayShow = 2.5f;
	FIELDS_OF(Component, panel, flyObject, bubbleFull, imgPiggy, txtQuantity, txtAddAmount, delayShow)

	void Started() override;
};

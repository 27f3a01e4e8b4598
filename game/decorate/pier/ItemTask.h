#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/decorate/pier/DecorateRecords.h"

// A thing that is left to do, with the paint that it takes.
class ItemTask : public Component {
public:
	Ref<Image> imgIcon;
	Ref<Localised> txtContent;
	Ref<Text> txtNumCard, txtCardFx; // the latter rises from the button once it is paid
	Ref<Object> objFx;
	Ref<Button> btnDo;
	FIELDS_OF(Component, imgIcon, txtContent, txtNumCard, txtCardFx, objFx, btnDo)

	void InitTask(const Decorate::ItemInfor& item);
	void ShowPaid(std::function<void()> done);

	Decorate::ItemInfor itemInfor;
};

#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"

struct EmailData;

// A compartment of the rack, with a letter or without.
class EmailItem : public Component {
public:
	Ref<Object> root, bgSelected, imgTick; // root: the letter
	Ref<Icon> imgType;
	Ref<Text> txtTitle, txtSender, txtTime;
	Ref<Button> btnSelect;
	float selectPosX = 13; // so far it is pulled out while it is read
	FIELDS_OF(Component, root, bgSelected, imgTick, imgType, txtTitle, txtSender, txtTime, btnSelect, selectPosX)

	void Init(const EmailData* email, bool isSelected);
	void Created() override;

private:
	int emailId = 0;
	bool selected = false;
	Tween slide;
};

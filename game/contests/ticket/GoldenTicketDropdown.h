#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

// Before a level: how much steam it would bring. It leads to the line.
class GoldenTicketDropdown : public Component {
public:
	Ref<Text> txtScore;
	Ref<Button> btnGoldenTicket;
	FIELDS_OF(Component, txtScore, btnGoldenTicket)

	void Init(bool isHardLevel);

private:
	void OnClickBtnGoldenTicket();
};

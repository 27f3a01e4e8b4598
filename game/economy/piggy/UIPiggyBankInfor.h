#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"

namespace EventHT {
// One row of an explanation, which pops up when its turn comes.
class ItemInfor : public Component {
public:
	void Hide();
	void ShowAnim(float timeDelay);

private:
	Tween appearing;
};
}

// Explains a popup: its rows appear one after the other, and then a tap anywhere closes it. The part "Infor" is made for it.
class UIPiggyBankInfor : public Component {
public:
	std::vector<Ref<EventHT::ItemInfor>> listEventInfor;
	Ref<Button> btnBlur;
	float timeDelayShowItemInfor = .15f;
	FIELDS_OF(Component, listEventInfor, btnBlur, timeDelayShowItemInfor)

	void Show();
	void HideBubble();
	void Created() override;
};

#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"

namespace EventHT {
// One row of an explanation, which pops up when its turn comes.
class ItemInfor : public Component {
public:
	// One row after the other, with so many seconds between them; gives the seconds until all are there.
	static float ShowAll(const std::vector<Ref<ItemInfor>>& rows, float delay);

private:
	void ShowAnim(float timeDelay);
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

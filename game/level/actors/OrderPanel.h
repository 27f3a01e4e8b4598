#pragma once
#include "game/level/actors/OrderBubble.h"

class CustomerController;

// The bubble above a guest.
class OrderPanel : public OrderBubble {
public:
	Vec2 aboveGuest, besideGuest; // the second one is its place in rooms, whose ceilings are low
	Ref<Image> imgBrings;         // what the guest brings along
	FIELDS_OF(OrderBubble, aboveGuest, besideGuest, imgBrings)

	void ShowOrder(CustomerController& guest, const FoodInfor& food, bool small);
	void ShowSmall(bool small); // a small one only says that somebody waits
	void OnUsingRocket() override;

protected:
	void Begin(BubbleStatus mood) override;
	const TimeOrder& Timer() const override;
	std::string PatienceUpgrade() const override;
	void OnMissOrder() override;

private:
	Ref<CustomerController> owner;
	bool isSmall = false, inRoom = false;
	bool hasJustRemoveSmile = false; // while this order was waited for
};

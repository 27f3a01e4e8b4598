#pragma once
#include "engine/ui/Image.h"

// The bag for which a room's guest waits: its picture in a bubble over the door, and then it stands there.
// Part of prefabs/level/RoomBag.
class BagOrderItem : public Component {
public:
	Ref<Object> bubble;
	Ref<Image> itemOrder, itemOrderDone;
	FIELDS_OF(Component, bubble, itemOrder, itemOrderDone)

	void SetStatusOrder(const std::string& bag); // its name code
	void SetStatusOrderDone();                   // the waiter brought it, which pays
	void HideOrder();
	bool HasOrder() const { return bubble->Active(); }
	const std::string& GetBagName() const { return bagName; }
	void Enabled() override { HideOrder(); }

private:
	std::string bagName;
};

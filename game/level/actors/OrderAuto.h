#pragma once
#include "game/level/actors/OrderBubble.h"

class MusicShowController;

// What the audience of a stage wants.
class OrderAuto : public OrderBubble {
public:
	void ShowOrder(MusicShowController& stage, const FoodInfor& food);

protected:
	const TimeOrder& Timer() const override;
	void OnMissOrder() override;

private:
	Ref<MusicShowController> owner;
};

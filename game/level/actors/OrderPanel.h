#pragma once
#include "engine/Callback.h"
#include "engine/Tween.h"
#include "engine/ui/Icon.h"
#include "game/level/actors/HotelRecords.h"

class CustomerController;

// The bubble above a guest: what it wants, and how long it still waits for it. Its patience has three moods, each with a bar that fills
// up; at the end of the last one the guest gives up. Only while the bubble is up can the guest be served.
class OrderPanel : public Component {
public:
	Ref<Image> imgBg, imgFood, imgProcess;
	Ref<Icon> heart; // or a smile, if the guest leaves with one
	Ref<Object> bar, imgIce;
	Vec2 aboveGuest, besideGuest; // the second one is its place in rooms, whose ceilings are low
	FIELDS_OF(Component, imgBg, imgFood, imgProcess, bar, heart, imgIce, aboveGuest, besideGuest)

	static inline Signal<OrderPanel&> onShowOrder; // a guest can be served
	void ShowOrder(CustomerController& guest, const FoodInfor& food, bool small);
	void ShowSmall(bool small); // a small one only says that somebody waits
	void HideUI();
	bool CanServe() const { return object->Active(); }
	BubbleStatus Mood() const { return status; }

	void PauseTween();
	void UnPauseTween();

	void OnUsingRocket();
	void OnUsingRocketTimeOver();
	void Enabled() override;
	void Disabled() override;

private:
	void Begin(BubbleStatus mood);
	float SecondsOf(BubbleStatus mood) const;
	void Fill(float part);
	void Colour(const std::string& ground, const std::string& filling);
	void Freeze(bool on);

	Ref<CustomerController> owner;
	const FoodInfor* foodInfor = nullptr;
	BubbleStatus status = BubbleStatus::None;
	Tween patience, look;
	bool isSmall = false, frozen = false;
	bool hasJustRemoveSmile = false; // while this order was waited for
};

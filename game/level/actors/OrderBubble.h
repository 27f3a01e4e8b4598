#pragma once
#include "engine/Callback.h"
#include "engine/Tween.h"
#include "engine/ui/Icon.h"
#include "game/eventbus/LevelEvents.h"
#include "game/level/LevelData.h"
#include "game/level/actors/HotelRecords.h"

// A bubble with what somebody wants, and how long they still wait for it. Their patience has three moods, each with a bar that fills
// up; at the end of the last one they give up. Only while the bubble is up can they be served.
class OrderBubble : public Component {
public:
	Ref<Image> imgBg, imgFood, imgProcess, imgIce;
	Ref<Object> heart; // a smile that still counts
	Ref<Object> bar;
	FIELDS_OF(Component, imgBg, imgFood, imgProcess, bar, heart, imgIce)

	static inline Signal<OrderBubble&> onShowOrder; // somebody can be served
	void HideUI();
	bool CanServe() const { return object->Active(); }
	BubbleStatus Mood() const { return status; }
	const FoodInfor& Food() const { return *foodInfor; }
	void Pay(int coins); // which fly from here, and a like if they are happy; nothing once the level is decided

	void PauseTween();
	void UnPauseTween();

	virtual void OnUsingRocket();
	void OnUsingRocketTimeOver();
	void OnChangeStageEndless(GamePlay::ChangeStageEndlessEvent); // from now on everybody has less patience
	void Enabled() override;
	void Disabled() override;

protected:
	void Open(const FoodInfor& food); // and the patience begins
	void ShowHeart(bool on);          // beside the bar, which otherwise stands in the middle
	void ScaleTo(float size);
	virtual void Begin(BubbleStatus mood);
	virtual const TimeOrder& Timer() const = 0;
	virtual std::string PatienceUpgrade() const { return foodInfor->bonusPatience; } // it makes them wait longer
	virtual void OnMissOrder() = 0;

private:
	float SecondsOf(BubbleStatus mood) const;
	void Fill(float part);
	void Colour(const std::string& ground, const std::string& filling);
	void Freeze(bool on);

	const FoodInfor* foodInfor = nullptr;
	BubbleStatus status = BubbleStatus::None;
	Tween patience, look;
	float length = 0; // of this mood, when it began
	bool frozen = false;
};

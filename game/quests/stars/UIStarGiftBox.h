#pragma once
#include "engine/ui/Image.h"
#include "game/base/SingletonOnce.h"
#include "game/eventbus/MapEvents.h"
#include "game/quests/stars/UIStartGiftItem.h"

// The bar over the hotel's name: the stars that the player won here, on their way to the next gifts.
class UIStarGiftBox : public SingletonOnce<UIStarGiftBox> {
public:
	Ref<Object> star;            // flies from the play button
	Ref<Object> currentStarRoot; // to here
	Ref<Text> txtCurrentStars;
	Ref<Object> doneStarRoot; // instead of their number, once there is nothing left to win
	Ref<Image> imgProgress;
	Ref<Object> progressItemRoot; // along the bar, for the small boxes
	Ref<UIStartGiftItem> boxBig;
	FIELDS_OF(Component, star, currentStarRoot, txtCurrentStars, doneStarRoot, imgProgress, progressItemRoot, boxBig)

	// What opens by itself on the map: the last star arrives, and brings a gift if one is reached.
	static bool ShowWhatIsNew();

	void Started() override;
	void Frame(float) override;
	void OnMapChange(OnMapChangeEvent) { Init(); }

private:
	void Init();
	void ShowStars(float stars);
	void ShowDone(bool isDone);
	void PlayAnimAddStar(std::function<void()> onFinish);
	bool OpenGift();
	std::vector<UIStartGiftItem*> GetBoxes() const;

	int ShowHint(); // for so many seconds

	int starsBefore = 0, starsInStage = 0;
	bool isMaxStage = false;
	float quiet = 0, untilHint = 6; // seconds
};

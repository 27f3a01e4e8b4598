#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/VideoTables.h"

// One step of the ladder: what it brings, and a star on the path to the next one.
class WatchAdsItem : public Component {
public:
	Ref<Image> imgIcon, imgStar, imgProgress;
	Ref<Text> txtAmount, txtNumber;
	Ref<Object> now, taken, progressRoot;
	Ref<Button> btnReward; // tells what a chest may hold
	FIELDS_OF(Component, imgIcon, imgStar, imgProgress, txtAmount, txtNumber, now, taken, progressRoot, btnReward)

	void Init(const WatchAdsData& step, bool isLast);
	void ShowProgress(int steps);                    // that were taken, of those from this one on
	void PlayAnimSlider(std::function<void()> done); // the path fills up
	void PlayRotateAnim(std::function<void()> done); // the star is reached
};

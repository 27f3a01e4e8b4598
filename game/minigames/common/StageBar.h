#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/minigames/common/MiniGameRules.h"

// How many points a run has, and what they are worth: the gift that is won already, and the next one. A tap on a gift shows what is in it.
class StageBar : public Component {
public:
	Ref<Image> imgProcess;
	Ref<Text> txtCurrentScore, txtCurentGoal;
	Ref<Button> btnSmallGift, btnBigGift;
	FIELDS_OF(Component, imgProcess, txtCurrentScore, txtCurentGoal, btnSmallGift, btnBigGift)

	void SetData(std::vector<MiniGameStage> newStages);
	void SetUpUI(int score);
	// The last stage that so many points reach; -1: none.
	static int StageOf(const std::vector<MiniGameStage>& stages, int score);

	void Created() override;

private:
	void ShowGift(int stage, Button& gift) const;
	std::vector<MiniGameStage> stages;
	int currentStage = -1;
};

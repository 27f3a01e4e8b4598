#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/collections/board/HiddenBoard.h"
#include "game/player/GameRewardArrow.h"

// What a stage of a HiddenBoard asks for, how far it is, and its present. The stage's name is the term `names` and its number.
class ScoreBoard : public Component {
public:
	std::string names;
	Ref<Localised> txtStage, txtName, txtToFind;
	Ref<Text> txtFound;
	Ref<GameRewardArrow> stageRewards;
	FIELDS_OF(Component, names, txtStage, txtName, txtToFind, txtFound, stageRewards)

	void Init(const HiddenBoard& board, int stage);
	void Refresh();

	// Gives the term's one parameter, whatever it is called, this number.
	static void ShowNumber(Localised& text, int number);

private:
	const HiddenBoard* board = nullptr;
	int currentStageIndex = 0;
};

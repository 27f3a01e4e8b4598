/*
 * Shows a run's score against the goal of the next stage, with the gifts on either side. SetData
 * has to bring the stages first; SetUpUI then derives currentStage from the score, and the gift
 * buttons read it when tapped.
 */
#include "game/minigames/common/StageBar.h"
#include "game/player/RewardBubble.h"
#include "game/ui/AudioManager.h"

void StageBar::Created() {
	// With the last stage reached, the gifts are the last two.
	btnSmallGift->OnTap([this] { ShowGift(std::min(currentStage, static_cast<int>(stages.size()) - 2), *btnSmallGift); });
	btnBigGift->OnTap([this] { ShowGift(std::min(currentStage + 1, static_cast<int>(stages.size()) - 1), *btnBigGift); });
}
void StageBar::SetData(std::vector<MiniGameStage> newStages) {
	stages = std::move(newStages);
	SetUpUI(0);
}
int StageBar::StageOf(const std::vector<MiniGameStage>& stages, int score) {
	int reached = -1;
	for (size_t i = 0; i < stages.size(); ++i)
		if (stages[i].goal_score <= score) reached = static_cast<int>(i);
	return reached;
}

void StageBar::SetUpUI(int score) {
	object->SetActive(!stages.empty());
	if (stages.empty()) return;
	currentStage = StageOf(stages, score);
	// Before the first stage, -1 + 1 picks stage 0; after the last one its goal stays. At least 1
	// keeps the division below from a zero.
	int goal = std::max(stages[std::min<size_t>(currentStage + 1, stages.size() - 1)].goal_score, 1);
	// With goals 100 and 200, a score of 50 fills 0.5; 150 gives 0.4 + 0.6 * 0.75 = 0.85.
	float part = static_cast<float>(score) / static_cast<float>(goal);
	imgProcess->fill =
		std::clamp(currentStage < 0 ? part : 0.4f + 0.6f * part, 0.f, 1.f); // the first part stands for what is won
	txtCurrentScore->text = std::to_string(score);
	txtCurentGoal->text = std::to_string(goal);
	btnSmallGift->object->SetActive(currentStage >= 0);
}

void StageBar::ShowGift(int stage, Button& gift) const {
	if (stages.empty()) return; // the game is just being made
	AudioManager::PlayButtonAudio();
	// With a single stage the small gift asks for index -1, which becomes 0.
	RewardBubble::Show(*gift.object, stages[std::max(stage, 0)].rewards);
}

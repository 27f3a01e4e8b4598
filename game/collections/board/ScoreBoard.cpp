/*
 * Shows a stage's number, name, goal and present, filled in once by Init, and the state that
 * Refresh brings up to date: treasures found, and marks on a present already taken.
 */
#include "game/collections/board/ScoreBoard.h"

void ScoreBoard::ShowNumber(Localised& text, int number) {
	for (auto& parameter : text.parameters) parameter.value = std::to_string(number);
	text.Show(text.term, text.parameters);
}

void ScoreBoard::Init(const HiddenBoard& newBoard, int stage) {
	board = &newBoard;
	currentStageIndex = stage;
	// A copy, since stages() returns its list by value; at() throws for a stage outside it.
	auto now = board->stages().at(static_cast<size_t>(stage));
	ShowNumber(*txtStage, now.id);
	txtName->Show(names + std::to_string(now.id));
	ShowNumber(*txtToFind, now.wanted);
	stageRewards->SetUIData(now.present, false);
	Refresh();
}
void ScoreBoard::Refresh() {
	int wanted = board->stages().at(static_cast<size_t>(currentStageIndex)).wanted;
	txtFound->text = std::to_string(board->values().GetTreasures(currentStageIndex)) + "/" + std::to_string(wanted);
	for (auto& cell : stageRewards->object->Children())
		if (Object* taken = cell->Find("taken")) taken->SetActive(board->IsFinished(currentStageIndex));
}

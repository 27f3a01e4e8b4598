/*
 * Runs the row of booster buttons that popups share. A popup first calls CheckRecomentBoost with
 * the level's data, which shows and marks buttons. CheckShowHandRecoment may follow and builds on
 * those marks. When play begins, Use passes the choice on to the buttons, either directly or from
 * within PlayInPlace, which restarts the level without leaving the scene.
 */
#include "game/level/popups/BoosterController.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BoostHelper.h"

void BoosterController::Created() { btnInfo->OnTap(BoostHelper::Open); }
void BoosterController::Enabled() {
	// False when no button is open, or when there are none, so the heading falls back to the help
	// title.
	bool canChoose = std::ranges::any_of(buttons, [](auto& button) { return button->IsOpen(); });
	txtHeading->Show(canChoose ? "choose_boosters" : "BoosterHelp/title");
}

// The first match wins: a level with gold 100 and likes 5 gets DoubleIncome. Without a known goal
// the result is empty, which equals no button's type, so nothing is marked.
static std::optional<BoostType> HelpsWith(const LevelData& level) {
	if (level.gold >= 1) return BoostType::DoubleIncome;
	if (level.keys >= 1 || level.smiles >= 1 || level.match_keys >= 1) return BoostType::SuperMachines;
	if (level.likes >= 1) return BoostType::SuperStaff;
	return {};
}

void BoosterController::CheckRecomentBoost(const LevelData& level, LevelModeType mode) {
	bool countsCoins = mode == LevelModeType::Normal || level.gold >= 1; // nobody else pays them
	for (auto& button : buttons) {
		if (button->type == BoostType::DoubleIncome) button->object->SetActive(countsCoins);
		button->recoment->SetActive(button->type == HelpsWith(level) && button->CanRecoment());
	}
}
void BoosterController::CheckShowHandRecoment() {
	// More losses than the limit are needed: with a limit of 2, the hand comes at the third. It
	// copies the marks, so CheckRecomentBoost has to run before.
	if (GamePlayManager::countGameLose <= TableManager::Get().tableGlobal->countLoseShowHandRecommend) return;
	for (auto& button : buttons) button->hand->SetActive(button->recoment->Active());
}

void BoosterController::Use() {
	for (auto& button : buttons) button->Use();
}
void BoosterController::PlayInPlace(int level) {
	auto* manager = GamePlayManager::Instance();
	manager->UnPause();
	manager->RefreshLevel();
	// SetUpLevel takes no level number, so this has to be set before it.
	GamePlayManager::currentLevel = level;
	Use();
	if (manager->SetUpLevel())
		manager->StartLevel();
	else
		GamePlayManager::ReturnToMap();
}

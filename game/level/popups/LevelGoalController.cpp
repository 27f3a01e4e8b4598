/*
 * Shows a level's goal, rules and boosters, then starts it. Open loads the data by the rules of
 * the mode, stores level, mode and number, and lets Init fill the popup from them. Events register
 * rows through AddDropDown, and ShowDropDowns asks each of them whether it has something to say.
 * Play goes one of two ways: over the map it loads the gameplay, in a level it restarts in place.
 */
#include "game/level/popups/LevelGoalController.h"
#include "engine/Template.h"
#include "game/base/GameAnalytics.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace {
// One registered row: the prefab to open and the function that fills it or turns it down.
struct DropDown {
	const char* prefab;
	bool (*show)(Object& row, const LevelData& level);
};
}
// Being a local static, the map exists from the first call on, so registration may come from
// anywhere at any time. It keeps rows sorted by order, and those with the same order in the
// sequence they were added.
static std::multimap<int, DropDown>& DropDowns() {
	static std::multimap<int, DropDown> all;
	return all;
}
void LevelGoalController::AddDropDown(int order, const char* prefab, bool (*show)(Object&, const LevelData&)) {
	DropDowns().emplace(order, DropDown{prefab, show});
}

// Without level data no popup is opened, and both failures end in the same notice. Callers use the
// result to go elsewhere, as UIGameWin does with the map.
bool LevelGoalController::Open(int level, LevelModeType mode, int number) {
	const LevelMode& rules = LevelMode::Of(mode);
	std::optional<LevelData> data = rules.GetLevelData(level);
	auto* popup = data ? PopupManager::Open<LevelGoalController>(rules.goalPopup) : nullptr;
	if (!popup) {
		UIUtils::UnExpectedErrorNotice();
		return false;
	}
	// Init reads these three, so they are set before it.
	popup->levelId = level;
	popup->mode = mode;
	popup->number = number;
	popup->Init(*data);
	return true;
}

static void Explain(Button& button, const std::string& term, const TextParameters& parameters = {}) {
	button.OnTap([&button, term, parameters] { HintText::Show(*button.object, term, parameters); });
}
// A rule of 0 hides its icon.
static void ShowRule(Button& button, int rule, const char* term) {
	button.object->SetActive(rule > 0);
	Explain(button, term);
}

void LevelGoalController::Init(const LevelData& data) {
	// A number of its own suppresses the hard title: number 3 for level 12 reads 3, while number 0
	// reads 12.
	bool isHard = data.is_hard == 1 && number == 0;
	const LevelMode& rules = LevelMode::Of(mode);
	txtTitle->Show(mode == LevelModeType::Endless ? "Endless/title"
			: isHard                              ? "level_hard"
												  : "level_number",
		{{"NUM", std::to_string(number > 0 ? number : levelId)}});
	if (number == 0) hardLook->Show(data);
	std::string goal = std::to_string(APIManager::GetLevelGoal(data));
	levelGoalIcon->sprite = APIManager::GetIconGoal(data, rules);
	txtGoal->text = goal;
	txtGoalText->Show(APIManager::GetTextGoalLevel(data, rules), {{"NUM", goal}});
	Explain(*levelGoalType, APIManager::GetTermHowToReachGoal(data));
	ShowRule(*noTrash, data.no_trash, "lv_goal_trash");
	ShowRule(*noMissKey, data.no_banished, "lv_goal_miss_key");
	ShowRule(*noMissOrder, data.no_expire, "lv_goal_miss_order");
	boosterCtrl->CheckRecomentBoost(data, mode);
	// Event rows and the signal to the map are for normal levels alone.
	if (mode != LevelModeType::Normal) return;
	ShowDropDowns(data);
	if (!GamePlayManager::inGame) onShowOnMap(levelId);
}
void LevelGoalController::ShowDropDowns(const LevelData& data) {
	for (auto& [order, dropDown] : DropDowns()) {
		Object* row = Templates::Open(dropDown.prefab, *dropDowns);
		// The row has to exist before show can fill it, so one with nothing to say is opened first
		// and then destroyed.
		if (row && !dropDown.show(*row, data)) row->Destroy();
	}
	dropDowns->scale = {};
	Animate(this).Wait(0.5f).ScaleTo(dropDowns, 1, 0.3f).With(Ease::BackOut).Real();
}
void LevelGoalController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
}

void LevelGoalController::OnClickBtnPlay() {
	// A second tap must not start the level twice.
	btnPlay->locked = true;
	GamePlayManager::SetMode(mode, number);
	// Kept before the popups close, so that nothing done in closing can change which way is taken.
	bool inGame = GamePlayManager::inGame;
	PopupManager::CloseAllPopups();
	if (inGame) {
		boosterCtrl->PlayInPlace(levelId);
	} else {
		// PlayInPlace calls Use itself, so it is called here just for the way from the map.
		boosterCtrl->Use();
		GamePlayManager::LoadToGameplay(levelId);
	}
	TrackEvent();
}
void LevelGoalController::TrackEvent() const {
	const UsingBoostData& boosts = GamePlayManager::boostData;
	AnalyticsData chosen{{"boost_x2_coin", boosts.doubleIncome ? 1 : 0}, {"flash_speed", boosts.superStaff ? 1 : 0},
		{"supper_staff", boosts.superMachines ? 1 : 0}, {"gameplay_mode", ToName(mode)}};
	GameAnalytics::TrackEventGamePlay("ClickPlayLevel", chosen);
	// A mode without a playReport sends only the general event.
	if (auto report = LevelMode::Of(mode).playReport) GameAnalytics::TrackEvent(report, chosen);
}

void LevelGoalController::OnClickBtnClose() {
	OnHideAnimation();
	// In a level there is nothing left to play behind the popup, so closing has to lead to the
	// map.
	if (GamePlayManager::inGame) GamePlayManager::ReturnToMap();
}
void LevelGoalController::OnClickBtnOutSide() {
	// Unlike the close button this doesn't return to the map, so in a level it would leave the
	// player with no popup and an ended level.
	if (!GamePlayManager::inGame) OnHideAnimation();
}

#include "game/level/popups/LevelGoalController.h"
#include "game/base/GameAnalytics.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

bool LevelGoalController::Open(int level) {
	std::optional<LevelData> data = GamePlayDataManager::GetLevelData(GamePlayManager::currentHotel, level);
	auto* popup = data ? PopupManager::Open<LevelGoalController>("Prefabs/UI/Map/UILevelGoal") : nullptr;
	if (popup)
		popup->Init(*data, level);
	else
		UIUtils::UnExpectedErrorNotice();
	return popup;
}

static void Explain(Button& button, const std::string& term, const TextParameters& parameters = {}) {
	button.OnTap([&button, term, parameters] { HintText::Show(*button.object, term, parameters); });
}
static void ShowRule(Button& button, int rule, const char* term) {
	button.object->SetActive(rule > 0);
	Explain(button, term);
}

void LevelGoalController::Init(const LevelData& data, int level) {
	levelId = level;
	txtTitle->Show(data.is_hard == 1 ? "level_hard" : "level_number", {{"NUM", std::to_string(level)}});
	hardLook->Show(data);
	std::string goal = std::to_string(APIManager::GetLevelGoal(data));
	levelGoalIcon->sprite = APIManager::GetIconGoal(data);
	txtGoal->text = goal;
	txtGoalText->Show(APIManager::GetTextGoalLevel(data), {{"NUM", goal}});
	Explain(*levelGoalType, APIManager::GetTermHowToReachGoal(data));
	ShowRule(*noTrash, data.no_trash, "lv_goal_trash");
	ShowRule(*noMissKey, data.no_banished, "lv_goal_miss_key");
	ShowRule(*noMissOrder, data.no_expire, "lv_goal_miss_order");
	boosterCtrl->CheckRecomentBoost(data);
	if (!GamePlayManager::inGame) onShowOnMap(level);
}
void LevelGoalController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
}

void LevelGoalController::OnClickBtnPlay() {
	btnPlay->locked = true;
	GamePlayManager::currentMode = LevelModeType::Normal;
	bool inGame = GamePlayManager::inGame;
	PopupManager::CloseAllPopups();
	if (inGame) {
		boosterCtrl->PlayInPlace(levelId);
	} else {
		boosterCtrl->Use();
		GamePlayManager::LoadToGameplay(levelId);
	}
	TrackEvent();
}
void LevelGoalController::TrackEvent() const {
	const UsingBoostData& boosts = GamePlayManager::boostData;
	GameAnalytics::TrackEventGamePlay("ClickPlayLevel",
		{{"boost_x2_coin", boosts.doubleIncome ? 1 : 0}, {"flash_speed", boosts.superStaff ? 1 : 0},
			{"supper_staff", boosts.superMachines ? 1 : 0}, {"gameplay_mode", ToName(GamePlayManager::currentMode)}});
}

void LevelGoalController::OnClickBtnClose() {
	OnHideAnimation();
	if (GamePlayManager::inGame) GamePlayManager::ReturnToMap();
}
void LevelGoalController::OnClickBtnOutSide() {
	if (!GamePlayManager::inGame) OnHideAnimation();
}

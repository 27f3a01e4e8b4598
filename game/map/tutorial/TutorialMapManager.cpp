#include "game/map/tutorial/TutorialMapManager.h"
#include "engine/ui/Screen.h"
#include "game/core/GameAnalytics.h"
#include "game/core/GameUtils.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/tutorial/TutorialManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialGetPosition.h"

constexpr float Patience = 3; // so long a step waits for what it lights up

static std::map<std::string, std::function<void()>>& Actions() {
	static std::map<std::string, std::function<void()>> actions;
	return actions;
}
static std::map<std::string, std::function<bool()>>& Conditions() {
	static std::map<std::string, std::function<bool()>> conditions;
	return conditions;
}
void TutorialMapManager::AddAction(const std::string& name, std::function<void()> action) { Actions()[name] = std::move(action); }
void TutorialMapManager::AddCondition(const std::string& saveKey, std::function<bool()> condition) {
	Conditions()[saveKey] = std::move(condition);
}

// ---- which one

static const std::vector<TutorialData>& Rows() { return TableManager::Get().tableTutorialMap->configs; }
static bool IsDone(const TutorialData& row) { return DataManager::Get().tutorial.GetInt(row.save_key) == 1; }
static void SaveDone(const TutorialData& row) {
	for (auto& key : {row.save_key, row.save_key2})
		if (!key.empty()) DataManager::Get().tutorial.SetInt(key, 1);
}

static bool IsReached(const TutorialData& row, int level, int hotel) {
	if (row.check_unlock != 1) return level == row.level_show && hotel == row.hotel_id;
	return level == row.level_show || GameUtils::IsFeatureUnlocked(UnlockData::At(row.region_id, row.hotel_id, row.level_show));
}
bool TutorialMapManager::IsTutorialTrigger(TUTORIAL_LOCATION location, int level, int hotel) {
	if (level == -1) level = DataManager::Get().currency.GetLevelMap(hotel);
	for (auto& row : Rows()) {
		if (row.location != location || !IsReached(row, level, hotel) || IsDone(row)) continue;
		auto condition = Conditions().find(row.save_key);
		if (condition != Conditions().end() && !condition->second()) continue;
		InitTutorialData(row);
		return true;
	}
	return false;
}
const TutorialData* TutorialMapManager::HasTutData(const std::string& saveKey) {
	auto row = std::ranges::find(Rows(), saveKey, &TutorialData::save_key);
	return saveKey.empty() || row == Rows().end() || IsDone(*row) ? nullptr : &*row;
}

void TutorialMapManager::InitTutorialData(const TutorialData& data) {
	Instance()->Leave();
	Instance()->tutorialMapData = data;
}
bool TutorialMapManager::CheckCustomTut(const std::string& saveKey, std::function<void()> callBack) {
	const TutorialData* row = HasTutData(saveKey);
	if (!row) return false;
	InitTutorialData(*row);
	StartTutorial(std::move(callBack));
	return true;
}
bool TutorialMapManager::IsRunning() { return !Instance()->tutorialMapData.save_key.empty(); }

// ---- one step after the other

void TutorialMapManager::StartTutorial(std::function<void()> callBack) {
	if (!IsRunning()) return Log::Error("StartTutorial data is NULL");
	Instance()->onFinishTut = std::move(callBack);
	Instance()->currentStepIdx = 0;
	Instance()->OnBeginStep();
}

static void Track(const TutorialData& data, size_t step) {
	GameAnalytics::TrackEvent("Tut_Map",
		{{"save_key", data.save_key}, {"save_key2", data.save_key2}, {"hotel_id", data.hotel_id}, {"hotel_id2", data.hotel_id2},
			{"level_show", data.level_show}, {"total_step", static_cast<int>(data.steps.size())},
			{"step_index", static_cast<int>(step)}});
}
void TutorialMapManager::OnBeginStep() {
	++turn;
	if (currentStepIdx >= tutorialMapData.steps.size()) return EndTutorial();
	const TutorialStep& step = tutorialMapData.steps[currentStepIdx++];
	Track(tutorialMapData, currentStepIdx);
	ShowAreas(step);
	if (step.show_bubble == 1)
		TutorialManager::ShowBubble({step.key_multi, step.face_type, step.show_tap == 1});
	else
		TutorialManager::HideBubble();
	if (step.force_save_key == 1) SaveDone(tutorialMapData);
	if (step.auto_next_step == 1) Later(this, step.delay_show, GoOn("")).Real();
}
std::function<void()> TutorialMapManager::GoOn(const std::string& action) {
	return [this, action, begun = turn] {
		if (turn != begun) return;
		if (currentStepIdx == tutorialMapData.steps.size()) SaveDone(tutorialMapData); // the action may begin another one
		auto known = Actions().find(action);
		if (known != Actions().end()) Guarded(object, "the tutorial's action", known->second);
		if (turn == begun) OnBeginStep();
	};
}

void TutorialMapManager::EndTutorial() {
	SaveDone(tutorialMapData);
	Leave();
	if (auto* map = MapController::Instance()) map->AskAgain(OrderOnMap);
}
void TutorialMapManager::Leave() {
	if (!IsRunning()) return;
	++turn;
	tutorialMapData = {};
	areas.clear();
	UIFocusHelper::HideFocus();
	TutorialManager::HideBubble();
	if (auto callBack = std::exchange(onFinishTut, {})) callBack();
}

// ---- what is lit up

std::vector<TutorialMapManager::Area> TutorialMapManager::AreasOf(const TutorialStep& step) {
	auto size = [](int width, int height) { return Vec2{static_cast<float>(width), static_cast<float>(height)}; };
	std::vector<Area> areas{{UIFocusType::Circle1, step.obj_focus, size(step.w_focus, step.h_focus), step.action_name}};
	if (step.enable_focus2 == 1)
		areas.push_back({UIFocusType::Circle2, step.obj_focus2, size(step.w_focus2, step.h_focus2), step.action_name2});
	if (step.enable_focus3 == 1)
		areas.push_back({UIFocusType::Circle3, step.obj_focus3, size(step.w_focus3, step.h_focus3), step.action_name3});
	return areas;
}

void TutorialMapManager::ShowAreas(const TutorialStep& step) {
	areas = AreasOf(step);
	untilFocus = step.delay_focus;
	missing = 0;
	bool anywhere = step.allow_tap_bg == 1 || std::ranges::all_of(areas, &std::string::empty, &Area::target);
	UIFocusHelper::HideFocus();
	for (const Area& area : areas) {
		FocusModel hole{.type = area.type, .isShowImage = step.is_circle == 1, .delayCircleTime = 1e6f}; // it opens in Follow
		hole.handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE;
		hole.handDirection = static_cast<UIFocusHandDirection>(step.hand_dir);
		hole.OnClickFocusCallback = hole.OnHoldFinishCallback = GoOn(area.action);
		hole.isCheckHold = step.check_hold == 1 && area.type == UIFocusType::Circle1;
		if (anywhere) hole.OnClickBackgroundCallback = GoOn(step.bg_action_name);
		UIFocusHelper::AddOneFocus(hole);
	}
	if (step.show_blur == 0) UIFocusHelper::HideBlur();
}

void TutorialMapManager::Frame(float) {
	untilFocus -= World::Get().realStep;
	if (areas.empty() || untilFocus > 0) return;
	Screen::Get().LayoutNow();
	bool anyThere = false;
	for (Area& area : areas) anyThere |= Follow(area);
	missing = anyThere ? 0 : missing + World::Get().realStep;
	if (missing < Patience) return;
	Log::Error("The tutorial " + tutorialMapData.save_key + " points at " + areas[0].target + ", which isn't there");
	EndTutorial(); // the player finds out alone
}

static const Object* FindTarget(const std::string& name) {
	const Object* found = nullptr;
	World::Get().root.EachBelow<TutorialGetPosition>([&](auto& mark) {
		if (!found && mark.objectName == name && mark.object->Live()) found = mark.object;
	});
	return found;
}
bool TutorialMapManager::Follow(Area& area) {
	const Object* target = area.target.empty() ? nullptr : FindTarget(area.target);
	if (!target && !area.target.empty()) return false;
	FocusModel place = target ? FocusModel::Around(area.type, {target}) : FocusModel();
	if (area.size.x > 0 && area.size.y > 0) place.size = area.size;
	if (place.center != area.center || place.size != area.reach) {
		UIFocusHelper::ChangeOldFocusPositionSize(area.type, place.center, place.size);
		area.center = place.center;
		area.reach = place.size;
	}
	return true;
}

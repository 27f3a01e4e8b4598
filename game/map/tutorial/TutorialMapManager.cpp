/*
 * Runs the map tutorials: chooses a row that is due, goes through its steps and keeps the lit
 * areas on their targets. OnBeginStep prepares the areas; Frame opens them once the delay is over
 * and the targets are in sight. A tap or a timer then calls a closure made by GoOn, which runs the
 * step's action and begins the next step. They share the row, the step index and the turn, by
 * which a late closure knows that it is late. A row must be chosen before StartTutorial, and each
 * end passes through Leave.
 */
#include "game/map/tutorial/TutorialMapManager.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollView.h"
#include "game/base/GameAnalytics.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/player/GameUtils.h"
#include "game/ui/TutorialManager.h"

constexpr float Patience = 6; // so long a step waits for what it lights up,
constexpr int Attempts = 3;   // in so many visits

// Built at first use, so names can be added from any file whatever the order in which globals are
// set up. A name added twice keeps the later action.
static std::map<std::string, std::function<void()>>& Actions() {
	static std::map<std::string, std::function<void()>> actions;
	return actions;
}
using Condition = std::function<bool()>;
static std::map<std::string, Condition>& Conditions() {
	static std::map<std::string, Condition> conditions;
	return conditions;
}
void TutorialMapManager::AddAction(const std::string& name, std::function<void()> action) { Actions()[name] = std::move(action); }
void TutorialMapManager::AddCondition(const std::string& saveKey, Condition condition) {
	Conditions()[saveKey] = std::move(condition);
}

void TutorialMapManager::Created() {
	SingletonPersistent::Created();
	Scenes::Loaded().Add<&TutorialMapManager::OnSceneLoaded>(this);
}
void TutorialMapManager::OnSceneLoaded(const std::string&) {
	Leave();
	postponed.clear();
}

// ---- which one

static const std::vector<TutorialData>& Rows() { return TableManager::Get().tableTutorialMap->configs; }
bool TutorialMapManager::IsDone(const TutorialData& row) {
	return DataManager::Get().tutorial.GetInt(row.save_key) == 1 || Instance()->postponed.contains(row.save_key);
}
// A row whose own key is the second key of this one counts as done along with it.
static void SaveDone(const TutorialData& row) {
	for (auto& key : {row.save_key, row.save_key2})
		if (!key.empty()) DataManager::Get().tutorial.SetInt(key, 1);
}

static bool IsReached(const TutorialData& row, int level, int hotel) {
	// Without check_unlock the match is exact: a row for level 5 comes neither at 4 nor at 6. With
	// it, the same level in any hotel is enough, and so is the unlocked feature.
	if (row.check_unlock != 1) return level == row.level_show && hotel == row.hotel_id;
	return level == row.level_show || GameUtils::IsFeatureUnlocked({.level = row.level_show, .hotel = row.hotel_id});
}
bool TutorialMapManager::IsTutorialTrigger(TUTORIAL_LOCATION location, int level, int hotel) {
	if (level == -1) level = DataManager::Get().currency.GetLevelMap(hotel);
	// The order of the table is the priority. A row whose condition fails doesn't stop the search;
	// the next one gets its chance.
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
	// A postponed tutorial counts as seen here too, so CheckCustomTut doesn't start it again
	// before the next scene.
	return saveKey.empty() || row == Rows().end() || IsDone(*row) ? nullptr : &*row;
}

void TutorialMapManager::InitTutorialData(const TutorialData& data) {
	// Leave comes first because it empties the row; the other way round it would wipe the new one.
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
bool TutorialMapManager::IsRunning(const std::string& saveKey) {
	const std::string& present = Instance()->tutorialMapData.save_key;
	return !present.empty() && (saveKey.empty() || saveKey == present);
}

// ---- one step after the other

void TutorialMapManager::StartTutorial(std::function<void()> callBack) {
	if (!IsRunning()) return Log::Error("StartTutorial data is NULL");
	// Set only after the row was chosen, for the Leave in InitTutorialData would have called it at
	// once.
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
	if (currentStepIdx >= tutorialMapData.steps.size()) return Finish();
	// The index is moved on at once, so it stands one past the step on show. In a tutorial of
	// three steps it is 1 during the first, which Frame finds at index 0, and 3 during the last,
	// by which GoOn knows that this is the end.
	const TutorialStep& step = tutorialMapData.steps[currentStepIdx++];
	Track(tutorialMapData, currentStepIdx);
	ShowAreas(step);
	mustSpeak = step.show_bubble == 1;
	// The old bubble may stay only if new words replace it without delay; otherwise it would go on
	// saying what belongs to the step before.
	if (!mustSpeak || step.delay_focus > 0) TutorialManager::HideBubble();
	if (step.force_save_key == 1) SaveDone(tutorialMapData);
	// If the player taps before the time is up, the turn has grown and this closure does nothing.
	if (step.auto_next_step == 1) Later(this, step.delay_show, GoOn("")).Real();
}
// One step hands out several of these, for its areas, the background and the timer. The first to
// run moves the turn on, and the rest are dead.
std::function<void()> TutorialMapManager::GoOn(const std::string& action) {
	return [this, action, begun = turn] {
		if (turn != begun) return;
		if (currentStepIdx == tutorialMapData.steps.size()) SaveDone(tutorialMapData); // the action may begin another one
		auto known = Actions().find(action);
		if (known != Actions().end()) Guarded(object, "the tutorial's action", known->second);
		// An action that ended this tutorial or began another has moved the turn already; a step
		// begun here would skip one of the new tutorial's.
		if (turn == begun) OnBeginStep();
	};
}

void TutorialMapManager::Finish() {
	if (!IsRunning()) return;
	// Saved before the end, since Leave empties the row with its keys.
	SaveDone(Instance()->tutorialMapData);
	Instance()->EndTutorial();
}
void TutorialMapManager::EndTutorial() {
	Leave();
	// The next tutorial that is due may follow at once. ResetAll and a change of scene use Leave
	// alone and don't ask.
	MapController::AskAgain(AutoPopup::MapTutorial);
}
// A popup may wait for its server today, and not tomorrow. What never comes the player finds out alone.
void TutorialMapManager::GiveUp() {
	std::string key = tutorialMapData.save_key, count = key + "_missed";
	if (!wasThere) Log::Error("The tutorial " + key + " points at " + areas[0].target + ", which isn't there");
	auto& saved = DataManager::Get().tutorial;
	saved.SetInt(count, saved.GetInt(count) + 1);
	// The first and the second miss put it off until the next scene; at the third, 3 < 3 fails and
	// it is saved as done.
	if (saved.GetInt(count) < Attempts)
		postponed.insert(key);
	else
		SaveDone(tutorialMapData);
	EndTutorial();
}
void TutorialMapManager::Leave() {
	if (!IsRunning()) return;
	++turn;
	tutorialMapData = {};
	areas.clear();
	UIFocusHelper::HideFocus();
	TutorialManager::HideBubble();
	// Comes last and is taken out of the member first, because the callback may start another
	// tutorial that stores its own.
	if (auto callBack = std::exchange(onFinishTut, {})) callBack();
}

// ---- what is lit up

void TutorialMapManager::ShowAreas(const TutorialStep& step) {
	areas.clear();
	AddArea(step, step.obj_focus, step.w_focus, step.h_focus, step.action_name);
	if (step.enable_focus2 == 1) AddArea(step, step.obj_focus2, step.w_focus2, step.h_focus2, step.action_name2);
	if (step.enable_focus3 == 1) AddArea(step, step.obj_focus3, step.w_focus3, step.h_focus3, step.action_name3);
	// Where no area names a target there may be nothing to tap, so the background must lead on
	// even if the step doesn't allow it.
	if (step.allow_tap_bg == 1 || std::ranges::all_of(areas, &std::string::empty, &Area::target))
		for (Area& area : areas) area.hole.OnClickBackgroundCallback = GoOn(step.bg_action_name);
	// Each step has its patience anew, and it runs only after this delay, since Frame returns
	// before it counts.
	untilFocus = step.delay_focus;
	missing = 0;
	wasThere = false;
	UIFocusHelper::TakeTaps();
	if (step.delay_show_blur == 1) UIFocusHelper::HideBlur();
}
void TutorialMapManager::AddArea(
	const TutorialStep& step, const std::string& target, int width, int height, const std::string& action) {
	FocusModel hole{.size = {static_cast<float>(width), static_cast<float>(height)}, .isShowImage = step.is_circle == 1};
	hole.handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE;
	hole.handDirection = static_cast<UIFocusHandDirection>(step.hand_dir);
	hole.OnClickFocusCallback = hole.OnHoldFinishCallback = GoOn(action);
	// Only the first area can ask for a hold: the list is still empty when it is added.
	hole.isCheckHold = step.check_hold == 1 && areas.empty();
	// The wanted size is kept apart, because Follow writes the measured one into the hole.
	areas.push_back({target, hole, hole.size});
}

static Object* FindTarget(const std::string& name) {
	Object* found = nullptr;
	World::Get().root.EachBelow<TutorialGetPosition>([&](auto& mark) {
		if (!found && mark.Name() == name && mark.object->Live()) found = mark.object;
	});
	return found;
}

void TutorialMapManager::Frame(float) {
	untilFocus -= World::Get().realStep;
	if (areas.empty() || untilFocus > 0) return;
	// Areas exist only from ShowAreas until Leave, so a step has begun and the index is at least
	// 1.
	const TutorialStep& step = tutorialMapData.steps[currentStepIdx - 1];
	if (std::exchange(mustSpeak, false)) TutorialManager::ShowBubble({step.key_multi, step.face_type, step.show_tap == 1});
	Screen::Get().LayoutNow();
	bool anyThere = false;
	// Nothing is cut short here: each area is followed, even after one was found. One within reach
	// is enough for the step to stay.
	for (size_t i = 0; i < areas.size(); ++i) anyThere |= Follow(areas[i], i);
	Object* shown = step.enable_focus2 == 1 || step.obj_focus2.empty() ? nullptr : FindTarget(step.obj_focus2);
	if (shown) TutorialManager::StepAsideFor(FocusModel::Around({}, {shown}), areas[0].hole);
	if (step.show_blur == 0) UIFocusHelper::HideBlur();
	wasThere |= anyThere;
	// Only an unbroken absence counts: after five seconds without a target, one frame with it sets
	// the time back to 0.
	missing = anyThere ? 0 : missing + World::Get().realStep;
	if (missing > Patience) GiveUp();
}

static bool Shows(const Object& view, const Object& target) {
	// The target's middle is brought into the view's own space and measured from its corner, so a
	// target that is half cut off can still count as shown.
	Vec2 place = view.ToWorld().Inverse() * Screen::MiddleOf(target) - view.Corner(), size = view.Size();
	return place.x >= 0 && place.y >= 0 && place.x <= size.x && place.y <= size.y;
}
static std::vector<ScrollView*> ViewsAbove(const Object& target) { // the nearest first
	std::vector<ScrollView*> views;
	for (Object* above = target.Parent(); above; above = above->Parent())
		if (auto* view = above->Get<ScrollView>(); view && view->content) views.push_back(view);
	return views;
}
// With views inside views each must show the target, for an outer one may have scrolled the inner
// one away.
static bool IsInSight(const Object& target) {
	auto shows = [&](ScrollView* view) { return Shows(*view->content->Parent(), target); };
	return Shows(PopupManager::UiCanvas(), target) && std::ranges::all_of(ViewsAbove(target), shows);
}
bool TutorialMapManager::Follow(Area& area, size_t number) {
	Object* target = area.target.empty() ? nullptr : FindTarget(area.target);
	if (!target && !area.target.empty()) return false;
	// An open area scrolls only when its target has left the sight, so small movements by the
	// player are left alone.
	if (target && (!area.open || !IsInSight(*target))) {
		for (auto* view : ViewsAbove(*target)) view->BringIntoView(*target);
		Screen::Get().LayoutNow();
		if (!IsInSight(*target)) return false;
	}
	FocusModel place = target ? FocusModel::Around({}, {target}) : FocusModel();
	float longer = std::max(place.size.x, place.size.y), shorter = std::min(place.size.x, place.size.y);
	// Without a wanted size, a target of 100 by 90 is nearly square, as 100 < 108, and gets a
	// round hole of 110 by 110. One of 200 by 80 keeps its own size.
	bool round = area.size.x > 0 || longer < 1.2f * shorter;
	if (area.size.x > 0)
		place.size = area.size;
	else if (round)
		place.size = {longer * 1.1f, longer * 1.1f};

	FocusModel& hole = area.hole;
	if (area.open && place.center == hole.center && place.size == hole.size) return true;
	hole.center = place.center;
	hole.size = place.size;
	if (std::exchange(area.open, true)) {
		UIFocusHelper::ChangeOldFocusPositionSize(hole.type, hole.center, hole.size);
	} else {
		// The three areas get types 0 to 2 if round and 3 to 5 if not, so no two share one. The
		// type stays as it was at opening, and later moves name the hole by it.
		hole.type = static_cast<UIFocusType>(number + (round ? 0 : 3));
		auto* button = target ? target->Get<Button>() : nullptr;
		hole.escape = button && button->escape;
		UIFocusHelper::AddOneFocus(hole);
	}
	TutorialManager::MakeRoomFor(hole);
	return true;
}

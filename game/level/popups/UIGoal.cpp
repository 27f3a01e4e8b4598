/*
 * Drops a banner into view that names the level, its goal and its rules, then sends it out again.
 * OnShowAnimation fills in the texts, then chains the entry, the character and a timer that calls
 * OnHideAnimation, unless something else calls it sooner. OnHideAnimation launches copies of the
 * icons towards the top bar and, once the banner is gone, runs SetHideCallBack, which reports the
 * start according to the level mode.
 */
#include "game/level/popups/UIGoal.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/level/LevelReport.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

UIGoal* UIGoal::Open() { return PopupManager::Open<UIGoal>("Prefabs/UI/GamePlay/UIGoal"); }

constexpr Vec2 AboveTheScreen{0, 900};
constexpr float ReadingTime = 2.5f, FlightTime = 0.5f;

void UIGoal::ShowLevel() {
	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	iconGoal->sprite = APIManager::GetIconGoal(level);
	int number = GamePlayManager::currentNumber;
	txtLevel->Show(GamePlayManager::IsEndless() ? "Endless/title" : "level_number",
		{{"NUM", std::to_string(number > 0 ? number : GamePlayManager::currentLevel)}});
	txtGoal->Show(APIManager::GetTextGoalLevel(level), {{"NUM", std::to_string(APIManager::GetLevelGoal(level))}});
	txtHow->Show(APIManager::GetTermHowToReachGoal(level));
	APIManager::ShowRules(level, *groupMissKey, *groupMissOrder, *groupTrash);
}

void UIGoal::OnShowAnimation() {
	ShowLevel();
	btnOutSide->object->alpha = 0;
	Animate(this).FadeTo(btnOutSide->object, 1, 0.3f).Real();
	// The resting places are read before anything is displaced, because the tweens have to end
	// there.
	Vec2 place = root->at, charPlace = iconChar->at;
	root->at = place + AboveTheScreen;
	iconChar->at.x -= 400;
	iconChar->alpha = 0;
	Animate(this).MoveTo(root, place, 0.8f).With(Ease::BackInOut).Real().Done([this, charPlace] {
		iconChar->alpha = 1;
		Animate(this).MoveTo(iconChar, charPlace, 0.35f).With(Ease::BackOut).Real();
		SetShowCallBack();
		Later(this, ReadingTime, [this] { OnHideAnimation(); }).Real();
	});
}

void UIGoal::OnHideAnimation() {
	// The timer and a tap both lead here; only the first call goes through, or the icons would fly
	// twice.
	if (std::exchange(leaving, true)) return;
	// Ends a running entry and the reading timer, so that nothing else moves root while it leaves.
	KillTweens(this);
	AudioManager::PlayAudio("Close_Popup");
	FlyIcons();
	Animate(this).Wait(FlightTime).FadeTo(btnOutSide->object, 0, 0.3f).Real(); // until then the level is closed, and looks so
	Animate(this).Wait(FlightTime).MoveBy(root, AboveTheScreen, 0.3f).With(Ease::BackIn).Real().Done([this] {
		SetHideCallBack();
	});
}
void UIGoal::FlyIcons() {
	auto* bar = UiTopbarGameplay::Instance();
	if (!bar) return;
	// World positions and sizes are read below, so the layout has to be up to date.
	Screen::Get().LayoutNow();
	std::pair<Object*, Object*> flights[]{{iconGoal->object, bar->iconGoal->object}, {iconMissKey.Get(), bar->iconMissKey.Get()},
		{iconMissOrder.Get(), bar->iconMissOrder.Get()}, {iconTrash.Get(), bar->iconTrash.Get()}};
	for (auto& [icon, target] : flights) {
		if (!icon->Live()) continue;
		Ref<Object> copy = Templates::Clone(*icon, *object);
		copy->SetWorldAt(icon->WorldAt());
		icon->alpha = 0; // it still takes its room
		// Scaled by height: an icon 120 high that flies to one 60 high shrinks to 0.5.
		Animate(this).ScaleTo(copy, target->Size().y / icon->Size().y, FlightTime).Real();
		auto putBehind = [copy] { copy->MoveTo(1); }; // the banner, which leaves in front of it
		MoveLine(*copy, target->WorldAt(), FlightTime, 0).Real().Done(putBehind);
	}
	// The timer belongs to the bar, not the banner, and shows the bar's own icons just when the
	// copies land.
	Later(bar, FlightTime, [bar] { bar->ShowIcons(true); }).Real();
}

void UIGoal::SetHideCallBack() {
	const LevelMode& mode = LevelMode::Current();
	if (mode.type == LevelModeType::Normal) {
		GameAnalytics::TrackEventGamePlayOld(mode.startReport, LevelReport());
		GameAnalytics::SetAllUserProperty("LAST_LEVEL_PLAYED", GameAnalytics::GetLevelFormat());
	} else if (mode.startReport) {
		GameAnalytics::TrackEvent(mode.startReport);
	}
	UIPopup::SetHideCallBack();
}

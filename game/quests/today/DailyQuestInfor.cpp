/*
 * Shows the quests that have moved on, one at a time, in a notice on the map or below the level
 * goal popup. A timer looks for a chance to begin, ShowNextProcess then leads from one quest to
 * the next, and Frame moves the notice or breaks it off when its place changes. The queue itself
 * belongs to DailyQuestManager, and a quest leaves it only after its full time on show.
 */
#include "game/quests/today/DailyQuestInfor.h"
#include "game/base/ComponentExtensions.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/ui/PopupManager.h"

void DailyQuestInfor::Started() {
	ComponentExtensions::InvokeRepeatingSafe(
		*this,
		[this, last = static_cast<Object*>(nullptr)]() mutable { // one popup may follow another
			Object* place = Place();
			// Two ticks in a row must find the same place, so the notice waits about half a second
			// after a popup closes. While it is visible, last stays as it was.
			if (!notice->Active() && std::exchange(last, place) == place) ShowNextProcess();
		},
		.5f, .5f);
}

Object* DailyQuestInfor::Place() const {
	if (PopupManager::IsNoActivePopup()) return &*onMap;
	return dynamic_cast<LevelGoalController*>(PopupManager::Find<UIPopup>()) ? &*belowPopup : nullptr;
}
void DailyQuestInfor::Frame(float) {
	if (!notice->Active()) return;
	if (Object* place = Place()) {
		if (notice->Parent() != place) notice->SetParent(*place);
		return;
	}
	// Both must stop, or next would go on unseen and drop the quest. As it is, the quest stays in
	// the queue and is shown from the start at the next chance.
	fill.Kill();
	next.Kill();
	notice->SetActive(false);
}

void DailyQuestInfor::ShowNextProcess() {
	auto* quest = Place() ? DailyQuestManager::GetCurrentQuestProcess() : nullptr;
	notice->SetActive(quest);
	if (!quest) return;
	iconType->sprite = DailyQuestManager::GetIconName(*quest);
	txtContent->Show("DailyQuest/content_" + std::to_string(quest->id), {{"GOAL", std::to_string(quest->goal)}});

	notice->scale = {.5f, .5f};
	Animate(this).ScaleTo(notice, 1.05f, .2f).ScaleTo(notice, .98f, .2f).ScaleTo(notice, 1, .2f).Real();
	imgDone->SetActive(false);
	Progress progress = DailyQuestManager::GetProgress(*quest);
	// Runs when the bar has filled up; only a reached quest gets the mark.
	auto tick = [this, isDone = progress.IsReached()] {
		if (!isDone) return;
		imgDone->SetActive(true);
		imgDone->scale = {};
		Animate(this).ScaleTo(imgDone, 1, .3f).With(Ease::BackOut).Real();
	};
	fill = Animate(this).Count(0.f, progress.Fraction(), .6f, [this](float part) { imgProcess->fill = part; }).Done(tick).Real();
	// The chain ends when the queue is empty: ShowNextProcess then finds no quest and hides the
	// notice.
	next = Later(this, 2.5f, [this, id = quest->id] {
		DailyQuestManager::RemoveQuestIdFromProcess(id);
		ShowNextProcess();
	}).Real();
}

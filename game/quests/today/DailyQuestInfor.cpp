#include "game/quests/today/DailyQuestInfor.h"
#include "engine/Tween.h"
#include "game/base/ComponentExtensions.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/ui/PopupManager.h"

void DailyQuestInfor::Started() {
	ComponentExtensions::InvokeRepeatingSafe(
		*this,
		[this] {
			if (!notice->Active()) ShowNextProcess();
		},
		.5f, .5f);
}

void DailyQuestInfor::Frame(float) { // below a popup it would lie over the hotel's name as soon as that one is gone
	Ref<Object> place = PopupManager::IsNoActivePopup() ? onMap : belowPopup;
	if (notice->Parent() != place.Get()) notice->SetParent(*place);
}

void DailyQuestInfor::ShowNextProcess() {
	auto* quest = DailyQuestManager::GetCurrentQuestProcess();
	notice->SetActive(quest);
	if (!quest) return;
	DailyQuestManager::RemoveQuestIdFromProcess(quest->id);
	iconType->sprite = DailyQuestManager::GetIconName(*quest);
	txtContent->Show("DailyQuest/content_" + std::to_string(quest->id), {{"GOAL", std::to_string(quest->goal)}});

	notice->scale = {.5f, .5f};
	Animate(this).ScaleTo(notice, 1.05f, .2f).ScaleTo(notice, .98f, .2f).ScaleTo(notice, 1, .2f).Real();
	imgDone->SetActive(false);
	Progress progress = DailyQuestManager::GetProgress(*quest);
	auto tick = [this, isDone = progress.IsReached()] {
		if (!isDone) return;
		imgDone->SetActive(true);
		imgDone->scale = {};
		Animate(this).ScaleTo(imgDone, 1, .3f).With(Ease::BackOut).Real();
	};
	Animate(this).Count(0.f, progress.Fraction(), .6f, [this](float part) { imgProcess->fill = part; }).Done(tick).Real();
	Later(this, 2.5f, [this] { ShowNextProcess(); }).Real();
}

/*
 * Shows the day's tasks and leads the player through them. Init builds a row for a task, and a
 * shared index ties the two together. Go opens the task's own popup or starts the long wait; that
 * popup's callback and the claim button both end in Finish. Finish stores the result through the
 * manager first, then lets reward, streak bar and gift follow one another, and a complete day ends
 * in Init, which builds the rows anew.
 */
#include "game/quests/moments/UIDailyHappiness.h"
#include "engine/Template.h"
#include "game/player/FlyingReward.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/quests/moments/UIFillTextTask.h"
#include "game/quests/moments/UIReadAloudTask.h"
#include "game/quests/moments/UIWaitTask.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"

UIDailyHappiness* UIDailyHappiness::Open() { return PopupManager::Open<UIDailyHappiness>("Prefabs/UI/Quests/UIDailyHappiness"); }

void UIDailyHappiness::OnShow() {
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem}, .hotelId = -2});
	Init();
}

void UIDailyHappiness::Init() {
	// Comes first, because it may replace the list that GetTasks reads.
	DailyHappinessManager::CheckResetDayStreak();
	taskEachDay = DailyHappinessManager::GetTasks();
	list->DestroyChildren();
	rows.clear();
	for (size_t i = 0; i < taskEachDay.size(); ++i) {
		rows.push_back(Templates::Open("prefabs/ui/quests/HappinessItem", *list)->Get<QuestRow>());
		rows[i]->btnGo->OnTap([this, i] { Start(i); });
		rows[i]->btnClaim->OnTap([this, i] { Finish(i); });
		ShowRow(i);
	}
	dayStreakController->InitUI();
}

static QuestStep StepOf(const TaskConfig& task) {
	if (DailyHappinessManager::IsDone(task.id)) return QuestStep::Completed;
	if (task.type != TaskType::WAIT_LONG) return QuestStep::Go;
	// Asked before the time left: it turns a wait that ran out into a claim, so what remains below
	// is a running wait or none.
	if (DailyHappinessManager::IsWaitLongOver()) return QuestStep::Claim;
	return DailyHappinessManager::GetTimeLeftWaitLongTask() > 0 ? QuestStep::Wait : QuestStep::Go;
}
void UIDailyHappiness::ShowRow(size_t index) {
	const TaskConfig& task = taskEachDay[index];
	std::string term = task.type == TaskType::READ_ALOUD ? "txt_read_aloud_task" : "txt_content_" + std::to_string(task.id);
	QuestView view{.icon = "moment-" + ToName(task.type), .content = "DailyHappiness/" + term, .step = StepOf(task)};
	if (!task.reward.empty()) view.rewards = {task.reward[0]};
	rows[index]->Show(view);
	if (view.step == QuestStep::Wait)
		rows[index]->WaitFor(DailyHappinessManager::GetTimeLeftWaitLongTask, [this, index] { ShowRow(index); });
	rows[index]->imgProgress->object->Parent()->SetActive(false); // nothing is counted here
	Object& about = *rows[index]->object->Find("txtTaskType");
	about.SetActive(CheatManager::IsEnableCheat());
	about.Get<Text>()->text = ToName(task.type) + " " + std::to_string(task.id);
}

void UIDailyHappiness::Start(size_t index) {
	const TaskConfig& task = taskEachDay[index];
	// This popup may be gone before the task ends, hence the check in the callback.
	auto done = [popup = Ref(this), index] {
		if (popup) popup->Finish(index);
	};
	switch (task.type) {
	case TaskType::WAIT: UIWaitTask::Open(task, done); break;
	case TaskType::FILL_TEXT: UIFillTextTask::Open(task, done); break;
	case TaskType::READ_ALOUD: UIReadAloudTask::Open(done); break;
	case TaskType::WAIT_LONG:
		// Started before ShowRow, or the row would still offer Go. The wait popup gets no
		// callback, as the end is claimed from the row.
		DailyHappinessManager::StartWaitLong(task);
		ShowRow(index);
		UIWaitTask::Open(task, {});
	}
}

// The player has everything at once; here it is on its way.
void UIDailyHappiness::Finish(size_t index) {
	const TaskConfig& task = taskEachDay[index];
	auto finished = DailyHappinessManager::Finish(task);
	if (!finished.isNew) return;
	// Stays on until the reward has arrived, or on a complete day until ShowGift; both ways out
	// have to switch it off.
	preventTouch->SetActive(true);
	auto arrive = [this, finished] {
		if (finished.isDayComplete) return dayStreakController->PlayAnimProgress([this, finished] { ShowGift(finished.gift); });
		preventTouch->SetActive(false);
	};
	Object& from = *rows[index]->btnGift->object;
	task.reward.empty() ? arrive() : FlyingReward::ToTopBar(task.reward[0], from, arrive);
	ShowRow(index);
}
void UIDailyHappiness::ShowGift(const std::vector<GameRewardItem>& gift) {
	preventTouch->SetActive(false);
	if (gift.empty()) return Init(); // it may have been yesterday's last one
	auto goOn = [popup = Ref(this)] {
		if (popup) popup->Init();
	};
	// The manager has saved the gift already, so it is shown without being added again.
	UIGameReward::Open({.rewards = gift, .onClaim = goOn, .addReward = false, .from = dayStreakController->btnGift->object});
}

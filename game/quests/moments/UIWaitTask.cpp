/*
 * Counts down in a popup and calls back when the time is up, either on its own seconds or, for a
 * long task, on those that DailyHappinessManager reports.
 */
#include "game/quests/moments/UIWaitTask.h"
#include "game/base/ComponentExtensions.h"
#include "game/player/GameUtils.h"
#include "game/quests/moments/DailyHappinessManager.h"
#include "game/ui/PopupManager.h"

UIWaitTask* UIWaitTask::Open(const TaskConfig& task, std::function<void()> onDone) {
	auto* popup = PopupManager::Open<UIWaitTask>("Prefabs/UI/Quests/UIWaitTask");
	if (!popup) return nullptr;
	popup->onDone = std::move(onDone);
	popup->isLong = task.type == TaskType::WAIT_LONG;
	popup->txtContent->Show("DailyHappiness/txt_content_" + std::to_string(task.id));
	popup->ShowTime(popup->isLong ? DailyHappinessManager::GetTimeLeftWaitLongTask() : task.time);
	if (popup->secondsLeft > 0)
		ComponentExtensions::InvokeRepeatingSafe(
			*popup, [popup] { popup->UpdateTimer(); }, 1, 1);
	return popup;
}
void UIWaitTask::ShowTime(int seconds) {
	secondsLeft = std::max(seconds, 0);
	txtTime->text = GameUtils::GetTimeString("%m:%ss", secondsLeft);
}
void UIWaitTask::UpdateTimer() {
	if (isLong) ShowTime(DailyHappinessManager::GetTimeLeftWaitLongTask());
	// A short task at 2 shows 1, then 0, and ends on the third tick, so the 0 stays visible for a
	// second. A long one was already refreshed above and must not be counted down as well.
	if (secondsLeft > 0) return isLong ? void() : ShowTime(secondsLeft - 1);
	OnHideAnimation();
	if (auto done = std::exchange(onDone, {})) done();
}

/*
 * Puts the day's small tasks into a popup: it owns copies of their configs, holds a QuestRow for
 * each, and works through them by index, from showing a row to starting and finishing its task.
 */
#pragma once
#include "engine/ui/TouchBlocker.h"
#include "game/quests/QuestRow.h"
#include "game/quests/moments/DailyHappinessManager.h"
#include "game/quests/moments/DayStreakController.h"
#include "game/ui/UIPopup.h"

// A moment for you: the small things of the day.
class UIDailyHappiness : public UIPopup {
public:
	Ref<Object> list;
	Ref<DayStreakController> dayStreakController;
	Ref<Object> preventTouch;
	FIELDS_OF(UIPopup, list, dayStreakController, preventTouch)

	static UIDailyHappiness* Open();

	void OnShow() override;

private:
	void Init();
	void ShowRow(size_t index);
	void Start(size_t index);
	void Finish(size_t index);
	void ShowGift(const std::vector<GameRewardItem>& gift);

	std::vector<TaskConfig> taskEachDay;
	std::vector<Ref<QuestRow>> rows; // one for each
};

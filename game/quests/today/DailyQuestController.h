#pragma once
#include "engine/ui/ScrollView.h"
#include "game/quests/QuestRow.h"
#include "game/ui/UIPopup.h"

// Today's tasks, and the chest for those who have done enough of them. At midnight it shows the next day's.
class DailyQuestController : public UIPopup {
public:
	Ref<ScrollView> scroll;
	Ref<QuestRow> itemFinal;
	Ref<Countdown> untilTomorrow;
	FIELDS_OF(UIPopup, scroll, itemFinal, untilTomorrow)

	static DailyQuestController* Open();
	void OnShow() override;

private:
	void ShowDay();
	void Refresh();
	void Listen(int id, QuestRow& row);
	void Claim(int id, QuestRow& row);
	std::vector<std::pair<int, Ref<QuestRow>>> rows; // by the task
};

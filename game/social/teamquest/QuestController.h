#pragma once
#include <set>
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"
#include "game/quests/QuestRow.h"
#include "game/social/teamquest/TeamQuestManager.h"

namespace Social {
// A quest: what it brings are metres for the team, and each time its goal is reached it can be claimed again.
class TeamQuestItem : public Component {
public:
	Ref<Text> txtQuestId; // for testers
	FIELDS_OF(Component, txtQuestId)

	void Created() override;
	void Init(const QuestConfig& quest);

private:
	void Claim();
	void Go();
	void ShowClaimEffect(int metres);
	QuestConfig questConfig;
	static inline std::set<int> claiming; // the answer isn't there yet
};

// The quests, those that are nearest to their goal first. They keep their places while the list is open.
class QuestController : public Component {
public:
	Ref<ListView> scrollView;
	FIELDS_OF(Component, scrollView)

	void Created() override;

private:
	void OnAddMemberScore(OnAddMemberScoreEvent) { scrollView->Refresh(); }
	std::vector<QuestConfig> questItems;
};
}

#pragma once
#include "engine/ui/ScrollView.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/player/GameRewardArrow.h"
#include "game/quests/QuestRow.h"

namespace EventOcean::MissionTab {
// A task: a quest's row that shows all that it brings.
class MissionItem : public Component {
public:
	Ref<GameRewardArrow> rewardRow;
	FIELDS_OF(Component, rewardRow)

	void Init(const MissionItemConfig& mission);
	void Refresh();

private:
	void OnClickBtnClaim();
	MissionItemConfig itemConfig;
	int currentStep = -1; // whose rewards it shows
};

// The list of the tasks.
class MissionController : public Component {
public:
	Ref<ScrollView> scrollView;
	FIELDS_OF(Component, scrollView)

	void Created() override;
	void Refresh();
};
}

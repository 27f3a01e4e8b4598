#pragma once
#include "engine/ui/ScrollView.h"
#include "game/quests/achievements/AchievementItem.h"
#include "game/ui/UIPopup.h"

// All achievements. The list keeps its order while it is open.
class AchievementController : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	FIELDS_OF(UIPopup, scrollView)

	static AchievementController* Open();
	void OnShow() override;
};

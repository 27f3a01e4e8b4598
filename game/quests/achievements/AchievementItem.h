#pragma once
#include "game/quests/QuestRow.h"

// An achievement in their list: the next step, and a star for each that was claimed.
class AchievementItem : public Component {
public:
	Ref<Localised> txtTitle;
	Ref<Object> listStar;
	FIELDS_OF(Component, txtTitle, listStar)

	void Init(int achievement);

private:
	void Refresh();
	void OnClickBtnClaim();
	int id = 0;
	int currentStep = 0; // the one that the player sees
};

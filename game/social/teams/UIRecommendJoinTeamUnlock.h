#pragma once
#include "game/ui/UIPopup.h"

namespace Social {
// The advice to look for a team, for who is in none: once a run, after a level.
class UIRecommendJoinTeamUnlock : public UIPopup {
public:
	Ref<Button> btnJoin;
	FIELDS_OF(UIPopup, btnJoin)

	static UIRecommendJoinTeamUnlock* Open();
	static bool Offer();
	static inline bool isShown = false; // in this run
	void SetupButtonsEvent() override;
};
}

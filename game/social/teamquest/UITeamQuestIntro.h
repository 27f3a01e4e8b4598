#pragma once
#include "engine/ui/Localised.h"
#include "game/player/Countdown.h"
#include "game/social/teamquest/RegattaWater.h"
#include "game/ui/UIPopup.h"

namespace Social {
// Six boats are about to row out. Who is in no team stands on the jetty, and is shown to the boathouse.
class UITeamQuestIntro : public UIPopup {
public:
	Ref<Button> btnJoin, btnPlay;
	Ref<Localised> txtMotto, txtIntroContent;
	Ref<Countdown> countdown;
	Ref<RegattaWater> water;
	Ref<Object> onJetty, inBoat;
	FIELDS_OF(UIPopup, btnJoin, btnPlay, txtMotto, txtIntroContent, countdown, water, onJetty, inBoat)

	static UITeamQuestIntro* Open();
	void SetupButtonsEvent() override;
};
}

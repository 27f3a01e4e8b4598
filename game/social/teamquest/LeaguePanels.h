#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/social/teamquest/TeamQuestRequests.h"
#include "game/ui/Confetti.h"

namespace Social {
// A step of the ladder of leagues.
class LeagueInfoItem : public Component {
public:
	Ref<Image> imgLeagueIcon;
	Ref<Localised> txtLeagueName;
	Ref<Object> imgHighlight, yourTeam; // it is the league of the player's team
	FIELDS_OF(Component, imgLeagueIcon, txtLeagueName, imgHighlight, yourTeam)

	void Init(int league, bool isCurrent);
};
// The ladder of all leagues, and what there is to know about a regatta.
class UILeagueInfo : public UIPiggyBankInfor {
public:
	std::vector<Ref<LeagueInfoItem>> leagues;
	FIELDS_OF(UIPiggyBankInfor, leagues)

	void ShowLadder();
};

// In which league the team rows from now on: its trophy comes down on the boathouse's table.
class UILeagueStatus : public Component {
public:
	Ref<Localised> txtTitle, txtContent, txtLeagueName;
	Ref<Object> tapToContinue, table, hats;
	Ref<Image> imgLeague;
	Ref<Confetti> confetti;
	Ref<Button> btnClose;
	FIELDS_OF(Component, txtTitle, txtContent, txtLeagueName, tapToContinue, table, hats, imgLeague, confetti, btnClose)

	std::function<void()> onClose;

	void Init(const MyTeamScore& team);
	void Created() override;
	void Disabled() override { KillTweens(this); }

private:
	void ShowLeagueAnim();
	void ShowEffect();
	bool showEffect = false; // nobody celebrates the way down
};
}

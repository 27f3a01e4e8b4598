#pragma once
#include "game/eventbus/TeamEvents.h"
#include "game/player/Countdown.h"
#include "game/social/teamquest/LeagueController.h"
#include "game/social/teamquest/LeaguePanels.h"
#include "game/social/teamquest/MyTeamLeaderboard.h"
#include "game/social/teamquest/QuestController.h"
#include "game/social/teamquest/RegattaWater.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

namespace Social {
// The regatta: the water with the boats, and below it what pulls one's own along, who has rowed how far, and who goes where when it ends.
// On Friday also how it has ended, with the presents.
class UITeamQuest : public UIPopup {
public:
	Ref<RegattaWater> water;
	Ref<Tabs> menuBar;
	Ref<Object> redNoti; // something can be claimed
	Ref<Countdown> countdown;
	Ref<Object> txtFinish;
	Ref<Button> btnInfo;
	Ref<MyTeamLeaderboard> myTeamLeaderboardModule;
	Ref<LeagueController> leagueModule;
	Ref<UILeagueInfo> leagueInfoPanel;
	Ref<UILeagueStatus> uiLeagueStatus;
	FIELDS_OF(UIPopup, water, menuBar, redNoti, countdown, txtFinish, btnInfo, myTeamLeaderboardModule, leagueModule,
		leagueInfoPanel, uiLeagueStatus)

	static UITeamQuest* Open();
	static UITeamQuest* OpenResult(int event); // whose standings are there

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void ShowResult();
	void ShowLeagueStatus();
	void ShowRewardMe();
	void ShowWater();
	void OnLeagueLeaderboardChange(OnLeagueLeaderboardChangeEvent) { ShowWater(); }
	void OnTeamDataLoaded(OnTeamDataLoadedEvent) { ShowWater(); }
	void OnAddMemberScore(OnAddMemberScoreEvent);
	void OnGetMyTeam(OnGetMyTeamEvent event);

	int endedEvent = 0; // 0: the one that is on
	LeagueEnd end;
};
}

#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Localised.h"
#include "game/eventbus/TeamEvents.h"
#include "game/players/RankMark.h"
#include "game/social/teamquest/TeamQuestManager.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// Over the boats that go to the same league, if they stay as they are.
class ItemLeagueInfo : public Component {
public:
	Ref<Localised> txtLeagueName, txtLeagueStatus;
	Ref<Image> leagueIcon;
	FIELDS_OF(Component, txtLeagueName, txtLeagueStatus, leagueIcon)

	void Init(LeagueRankingStatus status, int currentLeague);
};

// A boat of the group.
class TeamLeagueItem : public Component {
public:
	Ref<RankMark> rankMark;
	Ref<Object> imgBgMe;
	Ref<Image> imgRankArrow;
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Text> txtTeamName, txtScore;
	Ref<Text> txtTeamId; // for testers
	Ref<Button> btnReward, btnInfo;
	Ref<Icon> imgReward;
	FIELDS_OF(Component, rankMark, imgBgMe, imgRankArrow, teamBadgeItem, txtTeamName, txtScore, txtTeamId, btnReward, btnInfo,
		imgReward)

	void Init(const TeamLeagueScore& row, const MyTeamScore& own);
	void Created() override;

private:
	int teamId = 0;
	std::vector<GameRewardItem> rewardItems;
};

// The group in which the player's team rows. It asks whenever it is opened; of a regatta that is over it shows what is known.
class LeagueController : public Component {
public:
	Ref<Object> errorPanel, emptyPanel, leagueInfo;
	Ref<ListView> scrollViewTeamLeague;
	Ref<Button> btnReload;
	Ref<Localised> txtLeagueName;
	Ref<Image> imgLeagueIcon;
	FIELDS_OF(Component, errorPanel, emptyPanel, leagueInfo, scrollViewTeamLeague, btnReload, txtLeagueName, imgLeagueIcon)

	void ShowEnded(int event);
	Object* RewardOfMyTeam(); // the present in its row; none: it isn't seen

	void Created() override;
	void Enabled() override;

private:
	struct Row {
		std::optional<LeagueRankingStatus> heading;
		TeamLeagueScore team;
	};
	void GetData();
	void Init(const LeagueData* league);
	void ShowElements(bool error, bool empty, bool list, bool info);
	void OnLeagueLeaderboardChange(OnLeagueLeaderboardChangeEvent);
	void OnTeamDataLoaded(OnTeamDataLoadedEvent) { scrollViewTeamLeague->Refresh(); }

	int endedEvent = 0; // 0: the one that is on
	std::vector<Row> dataLeader;
	MyTeamScore own;
	int indexOfMe = -1;
};
}

#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Localised.h"
#include "game/eventbus/TeamEvents.h"
#include "game/player/GameRewardArrow.h"
#include "game/players/Face.h"
#include "game/players/RankMark.h"
#include "game/social/teamquest/TeamQuestRequests.h"

namespace Social {
// A member, and how far he has rowed.
class TeamQuestMemberItem : public Component {
public:
	Ref<RankMark> rankMark;
	Ref<Face> face;
	Ref<Object> imgLeader, imgDeputy, imgBgMe, left; // the latter: he has gone since
	Ref<Text> txtScore;
	Ref<Text> txtUserId; // for testers
	Ref<GameRewardArrow> rewardRow;
	FIELDS_OF(Component, rankMark, face, imgLeader, imgDeputy, imgBgMe, left, txtScore, txtUserId, rewardRow)

	void Init(const MemberScoreData& member, int rank, bool isAboard);
};

// Who has rowed how far, and below a line who hasn't yet. It asks whenever it is opened; of a regatta that is over it shows what is known.
class MyTeamLeaderboard : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Object> errorPanel;
	Ref<Button> btnReload;
	FIELDS_OF(Component, scrollView, errorPanel, btnReload)

	void ShowEnded(int event);
	Object* MyRow(); // none: it isn't seen

	void Created() override;
	void Enabled() override;

private:
	void GetData();
	void InitUI();
	void OnRefreshMemberScores(OnRefreshMemberScoresEvent event);

	int endedEvent = 0; // 0: the one that is on
	std::vector<MemberScoreData> dataLeader;
	int separator = -1; // before this one; -1: all have rowed
	int indexOfMe = -1;
};
}

// What the bus says about teams, their members and the mail.
#pragma once

namespace Social {
enum class TeamType;

// The end of a request to the server, good or bad.
struct OnCreateTeamEvent {
	bool isSuccess = false;
};
struct OnEditTeamEvent {
	bool isSuccess = false;
};
struct OnLeaveTeamEvent {
	bool isSuccess = false;
};
struct OnChangRoleEvent {
	bool isSuccess = false;
};
struct OnSearchTeamEvent {
	bool isSuccess = false;
};
struct OnGetSuggestTeamEvent {
	bool isSuccess = false;
};
struct OnGetTeamInfoEvent {
	bool isSuccess = false;
};
struct OnGetTopPlayerGlobalEvent {
	bool isSuccess = false;
};
struct OnGetTopPlayerLocalEvent {
	bool isSuccess = false;
};
struct OnGetTopTeamGlobalEvent {
	bool isSuccess = false;
};
struct OnGetTopTeamLocalEvent {
	bool isSuccess = false;
};
struct OnRefreshMemberScoresEvent {
	bool isSuccess = false;
};
struct OnJoinTeamEvent {
	bool isSuccess = false;
	TeamType teamType{}; // of the team that was asked for
};
struct OnGetMyTeamEvent {
	bool isSuccess = false;
	bool isChangeMember = false;
};

struct OnGetListMemberRequestEvent {};
struct OnLeagueLeaderboardChangeEvent {};
struct OnAddMemberScoreEvent {};
struct OnSendHeartEvent {};
struct OnTeamMemberChangeEvent {};
struct OnTeamMemberOnlineChangeEvent {};
struct OnRemoveMeEvent {};
struct OnTeamDataLoadedEvent {};
struct OnTeamEmblemDataFilled {}; // another one was chosen in the editor
}
struct MemberDataLoaded {};
struct EmailUpdateEvent {};

#pragma once
#include <functional>
#include "engine/Callback.h"
#include "game/eventbus/TeamEvents.h"
#include "game/net/APIResultBase.h"
#include "game/net/DeviceValue.h"
#include "game/net/Round.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// Asks the server about teams, and keeps what it says. Each end is told on the bus (TeamEvents.h), and to whoever asked.
//
// What the player has changed may have happened although the answer got lost: then the server is asked how things are, and a yes is a yes.
// After each change the team is fetched anew, so screens need only redraw at OnGetMyTeamEvent. Answers for somebody who has left, or for
// another save, are dropped without a word.
class APITeamManager {
public:
	using Then = std::function<void()>;

	// ---- the player's own team. There is none while isKnown is false, too.
	static inline std::optional<TeamInfoData> myTeamData;
	static inline bool isKnown = false;
	static inline bool getMyTeamDataSuccess = false;             // it came; until then each arrival on the map asks
	static inline std::vector<TeamMemberData> listMemberRequest; // who wants to get in
	static void GetMyTeam(Then onSuccess = {}, Then onFailed = {}, bool isChangeMember = false);
	static void ResetMyTeamData();
	static inline Signal<> forgotten; // at each ResetMyTeamData
	static void Forget();             // everything: somebody else plays now, or with another save
	static bool TakeRemoval();        // he isn't in his team any more without having left it, and hasn't been told yet

	static inline bool isCreating = false; // nobody knows yet whether a new team is there
	static void CreateTeam(const CreateTeamData& wanted, Then onSuccess = {}, Then onFailed = {});
	static void EditTeam(const CreateTeamData& wanted, Then onSuccess = {}, Then onFailed = {});
	static void JoinTeam(int teamId, TeamType type, Then onSuccess = {}, Then onFailed = {});
	static void LeaveTeam(int teamId, Then onSuccess = {}, Then onFailed = {});
	static void ChangeRole(int teamId, int memberId, TeamMemberRole newRole, Then onSuccess = {}, Then onFailed = {});
	static void KickMember(int teamId, int memberId, Then onSuccess = {}, Then onFailed = {});
	static void GetListMemberRequest(int teamId, Then onSuccess = {}, Then onFailed = {});
	static void AcceptMemberRequest(int teamId, int memberId, Then onSuccess = {}, Then onFailed = {});
	static void RejectMemberRequest(int teamId, int memberId, Then onSuccess = {}, Then onFailed = {});

	// ---- other teams
	static inline TeamInfoData teamInfoData;                               // the last one that was looked at
	static inline std::vector<TeamData> listSearchTeamData, listRequestMe; // the second: where the player has asked to get in
	static inline std::vector<TeamData> listSuggestTeam, listTopTeamGlobal,
		listTopTeamLocal; // not asked for again while there are any
	static inline std::vector<TopMemberData> listTopPlayerGlobal, listTopPlayerLocal;
	static void ResetListSuggestTeam();

	static void GetTeamInfo(int teamId, Then onSuccess = {}, Then onFailed = {});
	static void SearchTeam(const std::string& name, Then onSuccess = {}, Then onFailed = {});
	static void GetSuggestTeam(int userLevel, const std::string& country, Then onSuccess = {}, Then onFailed = {});
	static void GetTopTeamGlobal(const std::string& country, Then onSuccess = {}, Then onFailed = {});
	static void GetTopTeamLocal(const std::string& country, Then onSuccess = {}, Then onFailed = {});
	static void GetTopPlayerGlobal(const std::string& country, Then onSuccess = {}, Then onFailed = {});
	static void GetTopPlayerLocal(const std::string& country, Then onSuccess = {}, Then onFailed = {});
	static bool HasAskedToJoin(int teamId); // as far as is known
	static void GetListRequestMe(Then onSuccess = {}, Then onFailed = {});
	static void GetCancelRequestMe(int teamId, Then onSuccess = {}, Then onFailed = {});

private:
	using Tell = std::function<void(bool)>;
	template <class Event, class Request, class Keep>
	static void Fetch(const Request& request, Keep keep, Then onSuccess, Then onFailed);
	template <class Event, class Request>
	static void FetchOnce(std::vector<TeamData>& list, const Request& request, Then onSuccess, Then onFailed);
	template <class Request>
	static void Change(
		const Request& request, std::function<void(Tell)> isDone, std::function<void(bool good, RESPONSE_ERROR_CODE why)> then);
	static std::function<void(Tell)> InMyTeam(std::function<bool()> isDone);
	static bool WasRemoved();

	static inline const DeviceValue<int> aboard{"aboard"}; // who was in a team, as far as he knows; 0: nobody
	static inline int leaving = 0; // the team that he has asked to leave: it doesn't count as his any more
	static inline Round round;
	static inline int lastQuestion = 0, known = 0; // questions about the own team overtake each other: the newest answer counts
};
}

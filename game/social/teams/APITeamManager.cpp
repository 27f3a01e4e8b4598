/*
 * Sends the requests about teams and keeps the answers in static lists that the screens read.
 * Looking goes through Fetch, which stores, fires the event and then calls back; altering goes
 * through Change, which can check afterwards whether a lost request took effect. GetMyTeam stands
 * apart, because its answers are numbered and an old one must not replace a newer one. Every
 * answer passes through round, which Forget begins anew, so nothing asked for one player reaches
 * the next.
 */
#include "game/social/teams/APITeamManager.h"
#include "engine/Log.h"
#include "game/base/GameAnalytics.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIHandler.h"
#include "game/net/DataLoginUtils.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamRequests.h"
#include "game/social/teams/TeamResourceManager.h"

namespace Social {

void TeamInfoData::Sort() {
	// Compares the level first and the hearts only if levels are equal, highest first: level 40
	// with 10 hearts comes before 40 with 5, and that before 39 with 99. Equal members keep the
	// order in which the server sent them.
	std::ranges::stable_sort(member_info,
		[](auto& one, auto& other) { return std::tie(one.level, one.heart_point) > std::tie(other.level, other.heart_point); });
}

static void Call(const APITeamManager::Then& then) {
	if (then) then();
}

// Only looks. `Event` may be void: then nobody is told but who asked.
template <class Event, class Request, class Keep>
void APITeamManager::Fetch(const Request& request, Keep keep, Then onSuccess, Then onFailed) {
	APIHandler::SendPost(request, round.Only([=](const typename Request::Result* result) {
		bool good = IsSuccess(result);
		// Kept before anybody is told, so that listeners and callbacks already find the new data.
		// After a failure the old data stays.
		if (good) keep(*result);
		if constexpr (!std::is_void_v<Event>) EventManager::Fire(Event{good});
		Call(good ? onSuccess : onFailed);
	}));
}

// Changes something. If the answer got lost, isDone finds out whether it has happened.
template <class Request>
void APITeamManager::Change(
	const Request& request, std::function<void(Tell)> isDone, std::function<void(bool, RESPONSE_ERROR_CODE)> then) {
	APIHandler::SendPost(request, round.Only([=](const typename Request::Result* result) {
		// An answer is final, even if it is a no. Only a missing one leads to isDone, whose
		// verdict is passed on with NONE, as there is no reason to give.
		if (result) return then(result->IsSucessRequest(), result->error_code.value_or(RESPONSE_ERROR_CODE::NONE));
		isDone([=](bool good) { then(good, RESPONSE_ERROR_CODE::NONE); });
	}));
}
std::function<void(APITeamManager::Tell)> APITeamManager::InMyTeam(std::function<bool()> isDone) {
	return [=](Tell tell) {
		auto look = [=] { tell(isDone()); }; // the open line may have told it
		// look serves for success and failure alike: if this fetch fails too, isDone judges by the
		// team as it is known here.
		GetMyTeam(look, look, true);
	};
}

// ---- the player's own team

void APITeamManager::GetMyTeam(Then onSuccess, Then onFailed, bool isChangeMember) {
	APIHandler::SendPost(APIGetMyTeam{}, round.Only([=, question = ++lastQuestion](const APIGetMyTeamResult* result) {
		bool good = IsSuccess(result);
		// If question 5 is answered first, known is 5, and the late answer to question 4 changes
		// nothing. Its events and callbacks still come, so whoever asked isn't left waiting.
		if (good && question > known) {
			known = question;
			if (result->IsNone())
				ResetMyTeamData();
			else {
				myTeamData = result->team;
				myTeamData->Sort();
				TeamResourceManager::ForceUpdateTeamData(myTeamData->team_info);
				// While he is leaving, an answer may still show the old team. Noting him as aboard
				// again would make his own leaving look like a removal.
				if (!SocialManager::IsMyTeam(leaving)) aboard.Set(DataLoginUtils::SyncUserId.Get());
			}
			isKnown = true;
		}
		// Comes again with each answer until TakeRemoval has set aboard to 0.
		if (WasRemoved()) EventManager::Fire(OnRemoveMeEvent{});
		EventManager::Fire(OnGetMyTeamEvent{good, isChangeMember && result});
		Call(good ? onSuccess : onFailed);
		// Needs a team as well as a good answer: whoever is in none keeps it false, and so the map
		// goes on asking.
		getMyTeamDataSuccess = good && myTeamData;
	}));
}
bool APITeamManager::WasRemoved() {
	// isKnown keeps a team that hasn't been fetched yet from passing for a lost one. The id has to
	// match because aboard may be somebody else's: with 7 noted, player 7 was removed, but player
	// 9 wasn't. 0 matches nobody.
	return isKnown && !myTeamData && aboard.Get() && aboard.Get() == DataLoginUtils::SyncUserId.Get();
}
bool APITeamManager::TakeRemoval() {
	bool isNews = WasRemoved();
	if (isNews) aboard.Set(0);
	return isNews;
}
void APITeamManager::ResetMyTeamData() {
	// isKnown is left alone, since having no team is knowledge too; Forget takes that back itself.
	myTeamData.reset();
	listMemberRequest.clear();
	getMyTeamDataSuccess = false;
	forgotten();
}
void APITeamManager::Forget() {
	// Comes first, so that answers still on their way can't fill again what is emptied below.
	// lastQuestion and known simply count on, and aboard stays, because it names the player it
	// belongs to.
	round.Begin();
	ResetMyTeamData();
	ResetListSuggestTeam();
	isKnown = isCreating = false;
	leaving = 0;
}

void APITeamManager::CreateTeam(const CreateTeamData& wanted, Then onSuccess, Then onFailed) {
	auto isMine = [] { return SocialManager::IsJoinTeam() && SocialManager::MyRole() == TeamMemberRole::OWNER; };
	isCreating = true;
	Change(APICreateTeam{wanted}, InMyTeam(isMine), [=](bool good, RESPONSE_ERROR_CODE) {
		// After a yes it stays true until the fetch below has ended, well or badly; after a no it
		// is over at once.
		isCreating = good; // until the team is there
		EventManager::Fire(OnCreateTeamEvent{good});
		Call(good ? onSuccess : onFailed);
		if (!good) return;
		GameAnalytics::TrackEvent("team_create");
		auto end = [] { isCreating = false; };
		GetMyTeam(end, end);
	});
}
void APITeamManager::EditTeam(const CreateTeamData& wanted, Then onSuccess, Then onFailed) {
	auto isSaved = [=] {
		if (!myTeamData) return false;
		const TeamData& team = myTeamData->team_info;
		// Compares all fields at once as JSON. A new field in CreateTeamData has to be filled in
		// here too, or a saved edit whose answer got lost would be taken for a failed one.
		return ToJson(CreateTeamData{team.name, team.avatar, team.type, team.description, team.require_level}) == ToJson(wanted);
	};
	APIEditTeam request{myTeamData ? myTeamData->team_info.team_id : 0, wanted};
	Change(request, InMyTeam(isSaved), [=](bool good, RESPONSE_ERROR_CODE) {
		EventManager::Fire(OnEditTeamEvent{good});
		Call(good ? onSuccess : onFailed);
		if (good) GetMyTeam({}, {}, true);
	});
}

bool APITeamManager::HasAskedToJoin(int teamId) {
	return std::ranges::find(listRequestMe, teamId, &TeamData::team_id) != listRequestMe.end();
}
void APITeamManager::JoinTeam(int teamId, TeamType type, Then onSuccess, Then onFailed) {
	auto isIn = InMyTeam([=] { return SocialManager::IsMyTeam(teamId); });
	auto hasAsked = [=](Tell tell) { GetListRequestMe([=] { tell(HasAskedToJoin(teamId)); }, [=] { tell(false); }); };
	APIJoinTeam request{teamId, DataManager::Get().common.TotalLevelsPlayed};
	// A public team takes him in at once, so being a member is the proof. Otherwise he has only
	// asked, and the proof is his request in the list.
	auto isDone = type == TeamType::Public ? isIn : std::function<void(Tell)>(hasAsked);
	// The two refusals with a text of their own are shown in any case, the general failure only if
	// the caller has no onFailed to deal with it.
	Change(request, isDone, [=](bool good, RESPONSE_ERROR_CODE why) {
		EventManager::Fire(OnJoinTeamEvent{good, type});
		Call(good ? onSuccess : onFailed);
		if (good) {
			GameAnalytics::TrackEvent("team_join");
			GetMyTeam();
		} else if (why == RESPONSE_ERROR_CODE::TEAM_JOIN_LEVEL_REQUIRE)
			SocialManager::ShowErrorNotice("Social/create_team_press_next_error");
		else if (why == RESPONSE_ERROR_CODE::TEAM_JOIN_EXCEED_LIMIT)
			SocialManager::ShowErrorNotice("Social/join_team_error_team_full");
		else if (!onFailed)
			SocialManager::ShowFailure();
	});
}
void APITeamManager::LeaveTeam(int teamId, Then onSuccess, Then onFailed) {
	aboard.Set(0); // others may say sooner than the answer that he isn't there any more
	leaving = teamId;
	Change(APILeaveTeam{teamId}, InMyTeam([=] { return !SocialManager::IsMyTeam(teamId); }), [=](bool good, RESPONSE_ERROR_CODE) {
		// Has to be 0 before the GetMyTeam below: if he couldn't leave, that one notes him as
		// aboard again.
		leaving = 0;
		// The new team must not be wiped, so there is neither a reset nor an OnLeaveTeamEvent,
		// just the callback.
		if (good && myTeamData && !SocialManager::IsMyTeam(teamId)) return Call(onSuccess); // he sits in another one by now
		if (good) {
			// If question 8 is still open, known becomes 9, and answer 8 can't bring the old team
			// back. The next question is 10 and counts again.
			known = ++lastQuestion; // what was asked before knows the old one
			ResetMyTeamData();
		} else
			GetMyTeam(); // is he still aboard?
		EventManager::Fire(OnLeaveTeamEvent{good});
		Call(good ? onSuccess : onFailed);
	});
}

void APITeamManager::ChangeRole(int teamId, int memberId, TeamMemberRole newRole, Then onSuccess, Then onFailed) {
	auto hasRole = InMyTeam([=] {
		auto* member = SocialManager::FindMember(memberId);
		return member && member->role == newRole;
	});
	// The notice about too many deputies comes even if the caller has an onFailed; the general one
	// doesn't.
	Change(APIChangeRole{teamId, memberId, newRole}, hasRole, [=](bool good, RESPONSE_ERROR_CODE why) {
		EventManager::Fire(OnChangRoleEvent{good});
		Call(good ? onSuccess : onFailed);
		if (newRole == TeamMemberRole::EDITOR && why == RESPONSE_ERROR_CODE::TEAM_EDITOR_LIMIT)
			SocialManager::ShowErrorNotice("Social/error_exceed_limit_deputy", 2);
		else if (!good && !onFailed)
			SocialManager::ShowFailure();
		GetMyTeam({}, {}, true); // also after a no: then the list was out of date
	});
}
void APITeamManager::KickMember(int teamId, int memberId, Then onSuccess, Then onFailed) {
	Change(APIKickMember{teamId, memberId}, InMyTeam([=] { return !SocialManager::FindMember(memberId); }),
		[=](bool good, RESPONSE_ERROR_CODE) {
			Call(good ? onSuccess : onFailed);
			// Kicking has no event of its own: screens learn of it by the OnGetMyTeamEvent that
			// this brings, after a no as well.
			GetMyTeam({}, {}, true);
		});
}

void APITeamManager::GetListMemberRequest(int teamId, Then onSuccess, Then onFailed) {
	auto keep = [](const APIGetListMemberRequestResult& result) {
		listMemberRequest = result.request_info;
		// Fired here, because Fetch<void> tells nobody on the bus. So it comes only after a
		// success, and before the callback.
		EventManager::Fire(OnGetListMemberRequestEvent{});
	};
	Fetch<void>(APIGetListMemberRequest{teamId}, keep, onSuccess, onFailed);
}
static void ForgetRequest(int memberId) {
	std::erase_if(APITeamManager::listMemberRequest, [=](auto& request) { return request.player_id == memberId; });
}
void APITeamManager::AcceptMemberRequest(int teamId, int memberId, Then onSuccess, Then onFailed) {
	Change(APIAcceptMemberRequest{teamId, memberId}, InMyTeam([=] { return SocialManager::FindMember(memberId); }),
		[=](bool good, RESPONSE_ERROR_CODE) {
			// The list isn't fetched again after a yes, so the row is taken out by hand, before
			// the callback can redraw it.
			if (good) ForgetRequest(memberId);
			Call(good ? onSuccess : onFailed);
		});
}
void APITeamManager::RejectMemberRequest(int teamId, int memberId, Then onSuccess, Then onFailed) {
	auto isGone = [=](Tell tell) {
		auto look = [=] { tell(std::ranges::none_of(listMemberRequest, [=](auto& row) { return row.player_id == memberId; })); };
		// If the list can't be had either, the answer is no: the old one still holds the row and
		// proves nothing.
		GetListMemberRequest(teamId, look, [=] { tell(false); });
	};
	Change(APIRejectMemberRequest{teamId, memberId}, isGone, [=](bool good, RESPONSE_ERROR_CODE) {
		if (good) ForgetRequest(memberId);
		Call(good ? onSuccess : onFailed);
	});
}

// ---- other teams

template <class Result> static auto Into(std::vector<TeamData>& list, std::vector<TeamData> Result::*teams) {
	// The list is held by reference and replaced when the answer comes, so it has to outlive the
	// request, as the static ones do.
	return [&list, teams](const Result& result) {
		list = result.*teams;
		TeamResourceManager::AddToDictTeamData(list);
	};
}
void APITeamManager::ResetListSuggestTeam() {
	// Goes by address, so that the lists themselves are emptied and not copies. After that
	// FetchOnce asks the server again.
	for (auto list : {&listSuggestTeam, &listTopTeamGlobal, &listTopTeamLocal, &listSearchTeamData, &listRequestMe})
		list->clear();
}

void APITeamManager::GetTeamInfo(int teamId, Then onSuccess, Then onFailed) {
	auto keep = [](const TeamInfoResult& result) {
		teamInfoData = result.team;
		teamInfoData.Sort();
		TeamResourceManager::ForceUpdateTeamData(teamInfoData.team_info);
	};
	Fetch<OnGetTeamInfoEvent>(APIGetTeamInfo{teamId}, keep, onSuccess, onFailed);
}
void APITeamManager::SearchTeam(const std::string& name, Then onSuccess, Then onFailed) {
	Fetch<OnSearchTeamEvent>(APISearchTeam{name}, Into(listSearchTeamData, &TeamListResult::list_team), onSuccess, onFailed);
}
void APITeamManager::GetListRequestMe(Then onSuccess, Then onFailed) {
	Fetch<void>(APIGetListRequestMe{}, Into(listRequestMe, &APIGetListRequestMeResult::list_request), onSuccess, onFailed);
}
void APITeamManager::GetCancelRequestMe(int teamId, Then onSuccess, Then onFailed) {
	auto isGone = [=](Tell tell) { GetListRequestMe([=] { tell(!HasAskedToJoin(teamId)); }, [=] { tell(false); }); };
	Change(APICancelRequestMe{teamId}, isGone, [=](bool good, RESPONSE_ERROR_CODE) {
		if (good) std::erase_if(listRequestMe, [=](auto& team) { return team.team_id == teamId; });
		Call(good ? onSuccess : onFailed);
	});
}

// ---- lists

template <class Event, class Request>
void APITeamManager::FetchOnce(std::vector<TeamData>& list, const Request& request, Then onSuccess, Then onFailed) {
	// Only emptiness counts, not the request: for another country the list has to be reset first.
	// A list that came back empty is asked for each time. With a filled one the event and the
	// callback come before this returns, so the caller has to be ready for them.
	if (list.empty()) return Fetch<Event>(request, Into(list, &TeamListResult::list_team), onSuccess, onFailed);
	EventManager::Fire(Event{true});
	Call(onSuccess);
}
void APITeamManager::GetSuggestTeam(int userLevel, const std::string& country, Then onSuccess, Then onFailed) {
	FetchOnce<OnGetSuggestTeamEvent>(listSuggestTeam, APIGetSuggestTeam{userLevel, country}, onSuccess, onFailed);
}
void APITeamManager::GetTopTeamGlobal(const std::string& country, Then onSuccess, Then onFailed) {
	FetchOnce<OnGetTopTeamGlobalEvent>(listTopTeamGlobal, APIGetTopTeam{country, ToName(TopType::global)}, onSuccess, onFailed);
}
void APITeamManager::GetTopTeamLocal(const std::string& country, Then onSuccess, Then onFailed) {
	FetchOnce<OnGetTopTeamLocalEvent>(listTopTeamLocal, APIGetTopTeam{country, ToName(TopType::country)}, onSuccess, onFailed);
}
void APITeamManager::GetTopPlayerGlobal(const std::string& country, Then onSuccess, Then onFailed) {
	// Players aren't kept like the teams above: each call asks the server, and the old list stays
	// until a good answer replaces it.
	auto keep = [](const APIGetTopPlayerResult& result) { listTopPlayerGlobal = result.list_player; };
	Fetch<OnGetTopPlayerGlobalEvent>(APIGetTopPlayer{country, ToName(TopType::global)}, keep, onSuccess, onFailed);
}
void APITeamManager::GetTopPlayerLocal(const std::string& country, Then onSuccess, Then onFailed) {
	auto keep = [](const APIGetTopPlayerResult& result) { listTopPlayerLocal = result.list_player; };
	Fetch<OnGetTopPlayerLocalEvent>(APIGetTopPlayer{country, ToName(TopType::country)}, keep, onSuccess, onFailed);
}

}

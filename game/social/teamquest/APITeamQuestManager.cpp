/*
 * Asks the server about the regatta and its standings, books the player's metres and settles
 * regattas that have ended. Fetches fill two maps by event number, from which the getters read.
 * Claims stay open until an answer settles them, so one whose answer got lost can be sent again
 * under its old name. Ended regattas wait in listEventReward: PrepareOldest loads the standings of
 * the first, and its claim takes it off the list. Answers to the standings count as long as round
 * hasn't begun anew.
 */
#include "game/social/teamquest/APITeamQuestManager.h"
#include <set>
#include <sstream>
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/TeamEvents.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/Round.h"
#include "game/net/ServerClaim.h"
#include "game/social/teamquest/DataTeamQuest.h"
#include "game/social/teamquest/TeamQuestManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamResourceManager.h"

namespace Social {
using Manager = APITeamQuestManager;

static std::map<int, OurTeamData> dictOurTeamData;
static std::map<int, LeagueData> dictLeagueData;
static std::vector<int> listEventReward; // the oldest first
static std::set<int> unexplained;        // the server couldn't say how they ended. The next start asks again.
static Round round;

static void Call(const Manager::Then& then) {
	if (then) then();
}

// ---- the regatta that is on

static void AskWhichIsOn(TimedEvent::Answer answer) {
	AskOnMap(APIGetCurrentEvent{}, [answer](const APIGetCurrentEventResult& result) {
		auto& event = result.eventData;
		if (result.IsSucessRequest()) answer({event.time_from, event.time_to, event.show_from, event.show_to, event.id});
	});
}
static void ClaimAgain();
TimedEvent& Manager::Regatta() {
	static TimedEvent regatta({.ask = AskWhichIsOn,
		.savedRun = []() -> SavedInt& { return DataManager::Get().common.TeamQuestEventId; },
		.store = &dataTeamQuest,
		.explained = []() -> SavedInt& { return dataTeamQuest.TeamQuestIntro; },
		.heard = ClaimAgain});
	return regatta;
}

// ---- standings

enum class Answer { Good, Nothing, No, Lost };

// Sorts an answer into four kinds, because PrepareOldest treats them differently: Lost is tried
// again, Nothing is claimed without being shown, and No, which includes data that can't be read,
// sets the regatta aside.
template <class Data, class Request> static void Ask(const Request& request, std::function<void(Answer, const Data&)> then) {
	APIHandler::SendPost(request, round.Only([then](const APIResultBase* result) {
		if (!result) return then(Answer::Lost, {});
		if (!result->IsSucessRequest()) return then(Answer::No, {});
		if (result->data.text.empty() || result->data.text == "{}") return then(Answer::Nothing, {});
		Data data;
		bool isGood = false;
		Guarded(nullptr, Request::protocol, [&] {
			FromJson(result->data.text, data, Request::protocol);
			isGood = true;
		});
		// Reading may fail halfway and leave data partly filled, so an empty one is passed on
		// instead.
		then(isGood ? Answer::Good : Answer::No, isGood ? data : Data());
	}));
}
static void AskOur(int event, std::function<void(Answer)> then) {
	Ask<OurTeamData>(APIGetOur{event}, [=](Answer answer, OurTeamData data) {
		// Highest score first. Members with equal scores keep the order in which the server sent
		// them.
		std::ranges::stable_sort(data.team_member_score, std::greater(), &MemberScoreData::score);
		// After a failure the standings known before stay in place.
		if (answer == Answer::Good) dictOurTeamData[event] = data;
		then(answer);
	});
}
static void AskRank(int event, std::function<void(Answer)> then) {
	Ask<LeagueData>(APIGetRank{event}, [=](Answer answer, const LeagueData& data) {
		if (answer == Answer::Good) dictLeagueData[event] = data;
		then(answer);
	});
}

// Points into the map, so it mustn't be kept: a new answer for the event overwrites what it points
// to, and ForgetStandings leaves it dangling.
template <class Data> static const Data* Find(const std::map<int, Data>& all, int event) {
	auto found = all.find(event);
	return found == all.end() ? nullptr : &found->second;
}
const OurTeamData* Manager::GetDictOurTeamScoreData(int event) { return Find(dictOurTeamData, event); }
const LeagueData* Manager::GetDictLeagueData(int event) { return Find(dictLeagueData, event); }

std::vector<MemberScoreData> Manager::GetDictMemberScores(int event) {
	auto* known = GetDictOurTeamScoreData(event);
	auto rows = known ? known->team_member_score : std::vector<MemberScoreData>();
	// Crew without a score are added for the current regatta alone. An ended one keeps the rows
	// the server gave.
	if (!known || event != Regatta().Id() || !SocialManager::IsJoinTeam()) return rows;
	auto& team = *APITeamManager::myTeamData;
	if (known->team_score && known->team_score->team_id != team.team_info.team_id)
		return rows; // he has changed boats since it ended
	// The role comes from the team as it is now. Newcomers go to the end, after the sorted rows,
	// and those who have left keep theirs.
	for (auto& member : team.member_info) {
		auto row = std::ranges::find(rows, member.player_id, &MemberScoreData::user_id);
		if (row == rows.end())
			rows.push_back({.user_id = member.player_id, .role = member.role});
		else
			row->role = member.role;
	}
	return rows;
}

void Manager::GetOurTeamScoreData(int event, Then onSuccess, Then onFailed) {
	AskOur(event, [=](Answer answer) {
		bool isGood = answer == Answer::Good;
		// Goes out after a failure too, unlike the league's event, which goes out on success
		// alone.
		EventManager::Fire(OnRefreshMemberScoresEvent{isGood});
		Call(isGood ? onSuccess : onFailed);
	});
}
void Manager::GetTeamLeagueData(int event, Then onSuccess, Then onFailed) {
	AskRank(event, [=](Answer answer) {
		bool isGood = answer == Answer::Good;
		if (isGood) EventManager::Fire(OnLeagueLeaderboardChangeEvent{});
		Call(isGood ? onSuccess : onFailed);
	});
}
void Manager::RefreshTeamQuestEventData() {
	if (!Regatta().IsOn()) return;
	GetOurTeamScoreData(Regatta().Id());
	GetTeamLeagueData(Regatta().Id());
}

// ---- metres for what the player has done

static const std::string ClaimScore = APIAddScore::protocol, ClaimEnd = APIClaimEventReward::protocol;

// A claim is called after the regatta, the quest, and how often its goal was reached: "12/3/2".
struct ScoreClaim {
	// "12/3/2" gives event 12, quest 3 and times 2. A part that is missing stays 0.
	int event = 0, quest = 0, times = 0;
	explicit ScoreClaim(const std::string& what) {
		char slash;
		std::istringstream(what) >> event >> slash >> quest >> slash >> times;
	}
};

static void Send(const std::string& what, const QuestConfig& quest, std::function<void(int)> then) {
	ServerClaim claim(ClaimScore, what);
	// Taken from the claim's name and not from the present progress, so that a repeated claim asks
	// for the same amount. "12/3/2" with a scoreEarned of 50 makes 100 metres.
	int times = ScoreClaim(what).times, metres = times * quest.scoreEarned;
	auto tell = [then](int brought) {
		if (then) then(brought);
	};
	auto hear = [=](const APIResultBase* result) {
		if (!claim.Settle(result)) return tell(0);
		auto& store = dataTeamQuest;
		// Takes off what was claimed and keeps what was done meanwhile. With a goal of 10 and 2
		// times, a progress of 25 becomes 5, or 8 if it had grown to 28. It stops at 0 if the save
		// holds less than was claimed.
		store.AddScore(quest.id, std::max(store.GetModelById(quest.id).sc - times * quest.goal, 0), true);
		tell(metres);
		EventManager::Fire(OnAddMemberScoreEvent{});
		Manager::RefreshTeamQuestEventData();
	};
	APIHandler::SendPost(APIAddScore{ScoreClaim(what).event, metres, claim.number}, hear);
}
void Manager::AddScore(int questId, std::function<void(int)> then) {
	constexpr int most = 10'000; // metres at once
	const QuestConfig* quest = TeamQuestManager::FindQuest(questId);
	int event = Regatta().Id();
	// An open claim is sent as it stands, even if the progress has grown. A new one beside it
	// could count the same progress twice.
	for (auto& what : ServerClaim::Open(ClaimScore)) // first what may be booked already
		if (ScoreClaim open(what); quest && open.event == event && open.quest == questId) return Send(what, *quest, then);
	// Whole goals count: a progress of 25 with a goal of 10 gives 2 times, and the other 5 stay
	// for later.
	int times = quest ? dataTeamQuest.GetModelById(questId).sc / quest->goal : 0;
	// With a scoreEarned of 300 this allows 33 times, or 9,900 metres, and the rest waits for the
	// next claim. The inner max avoids dividing by 0.
	if (quest) times = std::min(times, most / std::max(quest->scoreEarned, 1));
	// An unknown quest ends here as well, since its times are 0, so quest can be used below.
	if (times < 1) return then ? then(0) : void();
	Send(std::to_string(event) + "/" + std::to_string(questId) + "/" + std::to_string(times), *quest, then);
}
// Those whose answer got lost. Of a regatta that is long over nobody has the progress any more.
static void ClaimAgain() {
	for (auto& what : ServerClaim::Open(ClaimScore)) {
		ScoreClaim open(what);
		auto* quest = TeamQuestManager::FindQuest(open.quest);
		// The name carries the regatta, so an old claim can't be booked for the current one.
		// Claims of a regatta that is put aside stay open, and others that can't be sent are
		// dropped.
		if (quest && open.event == Manager::Regatta().Id())
			Send(what, *quest, {});
		else if (!Manager::Regatta().IsPutAside(open.event))
			ServerClaim(ClaimScore, what).Drop();
	}
}
void Manager::AddDummyScore() {
	if (!Regatta().IsOn() || Regatta().TimeLeft() < 1) return;
	// 0 metres and no claim number: there is nothing to settle, and progress isn't touched. A
	// refusal refreshes the standings too.
	APIHandler::SendPost(APIAddScore{Regatta().Id(), 0, ""}, [](const APIResultBase* result) {
		if (result) RefreshTeamQuestEventData();
	});
}

// ---- the end

void Manager::SetClaimEventReward(int event, std::function<void(bool)> then) {
	ServerClaim claim(ClaimEnd, std::to_string(event));
	// The prize is worked out now, while the standings are there, because they may be forgotten
	// before the answer comes.
	auto hear = [=, brought = TeamQuestManager::GetLeagueEnd(event)](const APIResultBase* result) {
		Deeds::Pause byItself;
		bool isGood = claim.SettlePrize(result);
		if (isGood) brought.Grant();
		// A decision against the player takes it off the list as well, or it would block those
		// behind it. Without a decision it keeps its place.
		if (IsDecided(result)) std::erase(listEventReward, event);
		if (isGood) { // the team has another border now, and so have the others
			APITeamManager::GetMyTeam();
			TeamResourceManager::RenewAll();
		}
		if (then) then(isGood);
	};
	APIHandler::SendPost(APIClaimEventReward{event, claim.number}, hear);
}

int Manager::HasRewardEventId() {
	int event = listEventReward.empty() ? -1 : listEventReward.front();
	// Both standings must be there. With an empty list the answer is -1 either way.
	return GetDictOurTeamScoreData(event) && GetDictLeagueData(event) ? event : -1;
}
// One at a time: it is shown, and its claim makes room for the next.
static void PrepareOldest(int triesBefore = 0) {
	if (listEventReward.empty()) return;
	int event = listEventReward.front();
	auto hear = [=](Answer answer) {
		// While the answer was under way the regatta may have been claimed or the list replaced.
		// Going on would then touch the wrong one.
		if (listEventReward.empty() || listEventReward.front() != event) return;
		if (answer == Answer::Lost) return AskLater(triesBefore, PrepareOldest);
		if (answer == Answer::Nothing)
			return Manager::SetClaimEventReward(event, [](bool isGone) { // there is nothing to show
				if (isGone) PrepareOldest();
			});
		if (answer == Answer::No || !TeamQuestManager::GetLeagueEnd(event).IsKnown()) {
			// Remembered, so that GetListWaitingClaim doesn't put it back on the list, and the
			// next one gets its turn.
			unexplained.insert(event);
			std::erase(listEventReward, event);
			return PrepareOldest();
		}
		if (Manager::HasRewardEventId() == event) MapController::AskAgain(AutoPopup::TeamLeagueEnd);
	};
	// The league is asked for once our own standings are there. Otherwise the first answer already
	// decides what happens.
	AskOur(event, [=](Answer answer) { answer == Answer::Good ? AskRank(event, hear) : hear(answer); });
}
void Manager::GetListWaitingClaim() {
	if (!APIServerManager::IsLoggedIn()) return;
	auto hear = [](const APIGetListWaitingClaimResult& result) {
		if (!result.IsSucessRequest()) return;
		// The set sorts by number and removes duplicates. If the server lists 14 and 12, a claim
		// for 11 is still open and 12 is unexplained, then 11 and 14 wait, in that order.
		std::set<int> waiting(result.list_reward_events.begin(), result.list_reward_events.end());
		for (auto& what : ServerClaim::Open(ClaimEnd)) waiting.insert(std::atoi(what.c_str()));
		for (int event : unexplained) waiting.erase(event);
		listEventReward.assign(waiting.begin(), waiting.end());
		PrepareOldest();
	};
	AskOnMap(APIGetListWaitingClaim{}, round.Only(hear));
}

void Manager::ForgetStandings() {
	dictOurTeamData.clear();
	dictLeagueData.clear();
	listEventReward.clear();
}
void Manager::Forget() {
	// Answers for the player before must not fill the maps again after they are cleared.
	round.Begin();
	ForgetStandings();
	unexplained.clear();
}
}

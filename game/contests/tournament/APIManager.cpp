/*
 * Runs the weekly contest against the server. Replies are kept in contests by event, with each
 * part arriving on its own, so readers must check the part they need. Won levels become points
 * that wait in Score; once they are booked, OnBooked fetches the player's data anew. The present
 * for joining and the final prize are claimed under a ServerClaim, and AskForPrizes takes up what
 * is still open at login and on the map. ClearAll drops what was told when the player or his data
 * changes.
 */
#include "game/contests/tournament/APIManager.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/contests/UnsentScore.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UIGameWin.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

namespace EventHT {
using APIManager::Contest, APIManager::Then;

static std::map<int, Contest> contests;
static int player = 0; // to whom it was told
static int scoreCacheAdd = 0;

static SavedInt& ShownIntro() {
	static SavedInt event(DataManager::Get().common, "intro_event_ht");
	return event;
}
static UnsentScore& Score() {
	static UnsentScore score("score_event_ht", "event-ht/add_score");
	return score;
}

// ---- the week

static void Ask(TimedEvent::Answer answer) {
	// A failed request gives no answer at all, whereas no event, or one that counts something
	// unknown, is answered with an empty one. The event is stored before the answer goes out,
	// because GetCurrentEvent looks it up by the week's id.
	AskOnMap(APIGetEventData{}, [answer](const EventHalloween::APIGetCurrentResult& result) {
		if (!result.IsSucessRequest()) return;
		if (result.IsNone()) return answer({});
		Guarded(nullptr, "event-ht", [&] {
			EventModel event;
			FromJson(result.data.text, event, "event");
			bool isKnown = !APIManager::GetIconEvent(event).empty();
			if (event.id < 1 || !isKnown) Log::Error("Hotel of the Week counts something unknown: " + result.data.text);
			if (event.id < 1) return;
			if (!isKnown) return answer({});
			contests[event.id].event = event;
			answer(result.eventData);
		});
	});
}
static void Heard() {
	APIManager::Fetch(APIManager::Week().Id(), [](bool) {});
}
TimedEvent& APIManager::Week() {
	static TimedEvent week({.ask = Ask, .explained = ShownIntro, .heard = Heard});
	return week;
}
const EventModel* APIManager::GetCurrentEvent() {
	auto& event = Of(Week().Id()).event;
	return event ? &*event : nullptr;
}
static UnlockData Opens() { return TableManager::Get().tableGlobal->unlockEventHT; }
bool APIManager::UnlockFeature() { return GameUtils::IsFeatureUnlocked(Opens()); }
bool APIManager::IsUnlockEventCountBy() {
	auto* event = GetCurrentEvent();
	// Smiles have an unlock of their own, so a week that counts them can be closed to a player who
	// has the contest itself.
	bool countsSmiles = event && event->count_by == static_cast<int>(EventCountType::Smile);
	return event && (!countsSmiles || GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockSmile));
}
int APIManager::GetTimeRemainEvent(int event) {
	auto& model = Of(event).event;
	return model ? TimedEvent::SecondsUntil(model->time_to) : 0;
}
std::string APIManager::GetIconEvent(const EventModel& event) {
	static const char* const icons[]{"coin", "like", "smile", "achi_win", "match_key", "broom", "juice"};
	// Counted from 1: 1 is "coin", 7 is "juice", and 0 or 8 gives an empty name, by which Ask
	// knows that it can't run the event. A new kind needs an icon here as well as a case in
	// GetPoints.
	bool isKnown = event.count_by >= 1 && event.count_by <= std::ssize(icons);
	return isKnown ? icons[event.count_by - 1] : "";
}

// ---- what the server tells

const Contest& APIManager::Of(int event) {
	static const Contest none;
	// Looked up with find, as [] would add an empty contest for every id that is asked about.
	auto found = contests.find(event);
	return found == contests.end() ? none : found->second;
}

template <class T> static void Get(const std::string& what, int event, std::optional<T> Contest::*part, const Then& then) {
	// The user is noted when the request goes out and compared when the reply comes, so that one
	// player's data doesn't end up with another.
	auto hear = [=, user = DataLoginUtils::SyncUserId.Get()](const APIResultBase* result) {
		bool isGood = false;
		if (IsSuccess(result) && user == DataLoginUtils::SyncUserId.Get()) // somebody else may have logged in
			Guarded(nullptr, what.c_str(), [&] {
				// Read into a value of its own first: if that fails, the part told earlier stays
				// and then hears false.
				T told;
				FromJson(result->data.text, told, what);
				contests[event].*part = std::move(told);
				isGood = true;
			});
		then(isGood);
	};
	APIHandler::SendPost(APIGetOfEvent{"event-ht/" + what, event}, hear);
}
static void GetNewMeData(int event, const Then& then) {
	Get("get_me", event, &Contest::me, [=](bool isGood) {
		if (isGood && event == APIManager::Week().Id())
			for (auto popup : {AutoPopup::TournamentIntro, AutoPopup::TournamentUnlocked}) MapController::AskAgain(popup);
		then(isGood);
	});
}
void APIManager::Fetch(int event, const Then& then) {
	// The 4 is the number of requests below and must change with them, or then comes at the wrong
	// time.
	auto heard = ContestBoard::WaitForAll(4, then);
	Get("get_event_info", event, &Contest::event, heard);
	Get("get_reward_config", event, &Contest::rewardValue, heard);
	Get("get_leaderboard", event, &Contest::leader, heard);
	GetNewMeData(event, heard);
}
void APIManager::CheckToGetLeaderBoard() {
	// Only for a player who has joined; before that the board isn't refreshed from here.
	auto& me = Of(Week().Id()).me;
	if (Week().IsOn() && me && me->is_unlocked) Get("get_leaderboard", Week().Id(), &Contest::leader, [](bool) {});
}

// ---- points

static int CountDrinks(const LevelDataCount& count) {
	int drinks = 0;
	for (auto& [dish, number] : count.dishes)
		if (Contains(TableManager::Get().tableGlobal->listDrink, dish)) drinks += number;
	return drinks;
}
static int GetPoints(const LevelDataCount& count, int coins) {
	// The second check is false without an event, so the pointer below can't be null.
	if (!APIManager::UnlockFeature() || !APIManager::IsUnlockEventCountBy()) return 0;
	switch (static_cast<EventCountType>(APIManager::GetCurrentEvent()->count_by)) {
	case EventCountType::EarnCoin: return coins;
	case EventCountType::Like: return count.likes;
	case EventCountType::Smile: return count.smiles;
	case EventCountType::WinLevel: return 1;
	case EventCountType::MatchKey: return count.match_keys;
	case EventCountType::CleanRoom: return count.cleanRooms;
	case EventCountType::Drink: return CountDrinks(count);
	}
	return 0;
}
int APIManager::GetScore(int event) {
	auto& me = Of(event).me;
	// With 120 told by the server and 15 still waiting, the player sees 135.
	return (me ? me->score : 0) + Score().Waiting(event);
}
int APIManager::GetCurrentScore() { return GetPoints(GamePlayManager::dataCount, GamePlayManager::dataCount.gold); }

// A level that began in time counts, also if it ends a little later. The one that opens the contest doesn't.
static void Count(const LevelDataCount& count, int coins) {
	// If the contest opens at level 10 of a hotel, level 9 there gives nothing, though winning it
	// may have unlocked the feature by now. Other hotels pass here and are left to the check in
	// GetPoints.
	bool wasOpen = GamePlayManager::currentHotel != Opens().hotel || GamePlayManager::currentLevel >= Opens().level;
	int points = wasOpen ? GetPoints(count, coins) : 0;
	if (points > 0) Score().Add(APIManager::Week().Id(), points, 1);
}
static void OnGameWin(const LevelResult& level) { Count(level.count, level.reward.Total()); }
static void OnCoinsDoubled(int coins) {
	auto* event = APIManager::GetCurrentEvent();
	// Only the extra coins are passed on, with an empty count. Without this check a week that
	// counts wins would give a second point for the same level.
	if (event && event->count_by == static_cast<int>(EventCountType::EarnCoin)) Count({}, coins);
}
static void OnBooked(int points) {
	scoreCacheAdd += points;
	MapController::AskAgain(AutoPopup::EventScores);
	// The booked points no longer wait in Score, so the told score has to catch up with them.
	if (APIManager::Week().IsOn()) GetNewMeData(APIManager::Week().Id(), [](bool) {});
	APIManager::CheckToGetLeaderBoard();
}
// Hands the points over once; a second call gets 0 until more are booked.
int APIManager::TakeScoreCacheAdd() { return std::exchange(scoreCacheAdd, 0); }

// ---- prizes

constexpr const char *Join = APISetClaimUnlock::protocol, *Prize = APIClaimRewardEvent::protocol;

static AnalyticsData ReportOf(int event, int score, const char* detail) {
	return {{"event_ht_id", std::to_string(event)}, {"score", std::to_string(score)}, {"detail", detail}};
}

bool APIManager::IsPresentDue(int event) {
	auto& [model, me, rewardValue, leader] = Of(event);
	if (!model || !me) return false;
	// Goes by the score that the server has told, without the points that still wait.
	if (!me->is_unlocked) return me->score >= model->join_require;
	return Contains(ServerClaim::Open(Join), std::to_string(event)); // the server has booked it, and the game hasn't heard so
}
void APIManager::SetClaimUnlock(int event, const std::function<void()>& onClaimed, const std::function<void()>& onError) {
	ServerClaim claim(Join, std::to_string(event));
	auto hear = [=](const APIResultBase* result) {
		if (!result) return onError();
		std::vector<GameRewardItem> rewards;
		// The rewards are read before the claim is settled, for the popup that follows it.
		if (result->IsSucessRequest()) Guarded(nullptr, Join, [&] { FromJson(result->data.text, rewards, "present"); });
		if (claim.Settle(result)) {
			// An old week may have come here without its data, hence the check and the score of 0.
			auto& me = contests[event].me;
			if (me) me->is_unlocked = 1;
			AnalyticsData report = ReportOf(event, me ? me->score : 0, "claim unlock event ht");
			UIGameReward::Open({.rewards = rewards, .onClaim = onClaimed, .headerText1 = "Event/on_the_list"}, report);
			GameAnalytics::TrackEvent("event_ht_unlock");
			GameAnalytics::TrackEvent("ClaimUnlockHT", report);
		} else {
			onError();
		}
		// After any reply the contest is fetched again, also after a refused claim, so that the
		// local data follows the server's.
		Fetch(event, [](bool) {});
	};
	APIHandler::SendPost(APISetClaimUnlock{event, claim.number}, hear);
}

ContestBoard& APIManager::Board() {
	static ContestBoard board({Fetch, "event-ht/get_reward_events", Prize, AutoPopup::TournamentResult});
	return board;
}
void APIManager::SetClaimRewardEvent(int event, Ref<Object> box, const Then& then) {
	ServerClaim claim(Prize, std::to_string(event));
	auto hear = [=](const APIClaimRewardEventResult* result) {
		// Undecided leaves eventWithPrize as it is; from a decision on, there is no event with a
		// prize to offer.
		if (!IsDecided(result)) return then(false);
		Board().eventWithPrize = -1;
		if (!claim.SettlePrize(result)) return then(false);
		Deeds::Pause byItself;
		AnalyticsData report = ReportOf(event, result->score, "claim end event ht");
		report["rank"] = std::to_string(result->rank);
		UIGameReward::Open({.rewards = result->reward_gift,
							   .onClaim = [then, isAny = !result->reward_gift.empty()] { then(isAny); },
							   .headerText1 = result->rank == 1 ? "Event/winner" : "Event/place",
							   .headerParameters = {{"RANK", std::to_string(result->rank)}},
							   .from = box},
			report);
		GameAnalytics::TrackEvent("event_ht_claim");
		GameAnalytics::TrackEvent("ClaimFinishHT", report);
	};
	APIHandler::SendPost(APIClaimRewardEvent{event, claim.number}, hear);
}

// Of weeks that are over, and what the server had booked when the game ended before it heard so.
static void AskForPrizes() {
	if (!APIServerManager::IsLoggedIn() || !APIManager::UnlockFeature()) return;
	// The week has to be known, or a running one couldn't be told from those that are over. The
	// running week's present is left out here, and IsPresentDue reports it instead.
	for (auto& what : ServerClaim::Open(Join))
		if (int event = std::atoi(what.c_str()); APIManager::Week().IsKnown() && event != APIManager::Week().Id())
			APIManager::SetClaimUnlock(
				event, [] {}, [] {});
	APIManager::Board().AskForPrizes();
}

// ---- when

static void ClearAll() {
	contests.clear();
	APIManager::Board().eventWithPrize = -1;
	scoreCacheAdd = 0;
}
static void OnLogin() {
	// The exchange gives the player from before: the same one logging in again keeps what was
	// told, another starts empty.
	if (std::exchange(player, DataLoginUtils::SyncUserId.Get()) != DataLoginUtils::SyncUserId.Get()) ClearAll();
	AskForPrizes();
}
static void OnMap() {
	AskForPrizes();
	APIManager::CheckToGetLeaderBoard();
}
static void RefreshLeaderBoard() { // twice a second
	// At two ticks a second this is every 90 seconds. If a popup is open at that tick, the next
	// try comes 90 seconds later.
	constexpr int Often = 180;
	static int ticks = 0;
	if (++ticks % Often == 0 && GameUtils::InSceneMap() && PopupManager::IsNoActivePopup()) APIManager::CheckToGetLeaderBoard();
}
void APIManager::Register() {
	Score().booked.Add<&OnBooked>();
	LevelManager::Won.Add(140, OnGameWin);
	UIGameWin::coinsDoubled.Add<&OnCoinsDoubled>();
	// Clearing hangs on three events, download, logout and the choice of server data, since after
	// each of them the told data may belong to another state.
	DownloadData::steps.Add(1, ClearAll);
	DownloadData::mapLoaded.Add<&OnMap>();
	GameEventManager::loggedIn.Add(79, OnLogin); // before the week is asked for
	GameEventManager::loggedOut.Add(76, ClearAll);
	GameEventManager::serverDataChosen.Add(76, ClearAll);
	GameManager::tick.Add(91, RefreshLeaderBoard);
}
}

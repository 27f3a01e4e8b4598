/*
 * Runs a weekend contest of endless nights: it asks the server for the event, the player's
 * standing and the leaderboards, keeps the answers by event, and books scores and prizes. A night
 * begins when GetHour is asked for stage 1, which fixes the event in `tonight`. OnGameWin hands
 * the score to an UnsentScore, whose `booked` signal fetches standing and boards anew. A running
 * score is also noted in Preferences, so that a crash doesn't lose it. Prizes are given out once
 * ServerClaim has settled them. Register connects all this to the game's signals.
 */
#include "game/contests/endless/APIManager.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "engine/Preferences.h"
#include "game/base/Dice.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/contests/UnsentScore.h"
#include "game/contests/endless/TableEndless.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

namespace EventEndless {
static std::map<int, EventData> dicEvent;
static std::map<int, MeData> dicMeData;
static std::map<std::array<int, 3>, APIManager::Rows> dicLeaderBoard; // by event, board and page
// A copy, so the night still counts for its event when the weekend ends or ClearAll empties the
// maps in the meantime.
static EventData tonight;                                             // in which the running night began
static int previousBest = 0;                                          // before it
static bool cacheWinLevel = false;                                    // a night is over, and the map hasn't shown the board since

static const TableEndless& Table() { return *tableEndless; }
static SavedInt& ShownIntro() {
	static SavedInt event(DataManager::Get().common, "show_endless");
	return event;
}
static UnsentScore& Score() {
	static UnsentScore score("score_event_endless", "event-endless/add_score");
	return score;
}

// ---- the weekend

static bool IsKnownCount(int countBy) {
	// Relies on the values from Coin to MatchKey being consecutive.
	return countBy >= static_cast<int>(EventCountBy::Coin) && countBy <= static_cast<int>(EventCountBy::MatchKey);
}
static void Ask(TimedEvent::Answer answer) {
	AskOnMap(APIGetCurrent{}, [answer](const APIGetEventInforResult& result) {
		const EventData& event = result.eventData;
		// A failed request gives no answer at all, whereas an event without an id is answered with
		// an empty one: there is no weekend.
		if (!result.IsSucessRequest()) return;
		if (!event.id) return answer({});
		if (!IsKnownCount(event.count_by)) {
			Log::Error("The Night Shift counts something unknown: " + std::to_string(event.count_by));
			return answer({});
		}
		// Stored before answering, because GetCurrentEvent looks up the weekend's id in this map.
		dicEvent[event.id] = event;
		answer({event.time_from, event.time_to, event.show_from, event.show_to, event.id});
	});
}
static void Heard() {
	APIManager::GetNewMeData(APIManager::Weekend().Id());
	APIManager::CheckToGetNewLeader();
	MapController::AskAgain(AutoPopup::EndlessNight);
}
TimedEvent& APIManager::Weekend() {
	static TimedEvent weekend({.ask = Ask, .untilShowEnds = true, .explained = ShownIntro, .heard = Heard});
	return weekend;
}
bool APIManager::UnlockFeature() { return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockEndless); }

const EventData* APIManager::GetModelEventInfor(int event) {
	auto found = dicEvent.find(event);
	return found == dicEvent.end() ? nullptr : &found->second;
}
// Being on isn't enough: after ClearAll the event is unknown until it has been fetched again.
const EventData* APIManager::GetCurrentEvent() { return Weekend().IsOn() ? GetModelEventInfor(Weekend().Id()) : nullptr; }
int APIManager::GetTimeRemainEvent(int event) {
	auto* known = GetModelEventInfor(event);
	return known ? TimedEvent::SecondsUntil(known->time_to) : 0;
}
std::string APIManager::GetIconEvent(const EventData* event) {
	static const std::map<int, std::string> icons{{1, "coin"}, {2, "like"}, {3, "smile"}, {4, "key"}, {5, "match_key"}};
	// No event, or a number without an icon, gives an empty name.
	auto found = icons.find(event ? event->count_by : 0);
	return found == icons.end() ? "" : found->second;
}

bool APIManager::HasNotPlayed() {
	auto* me = GetMeData(Weekend().Id());
	// A standing that hasn't been fetched yet counts as not played.
	return GetCurrentEvent() && (!me || me->total_score == 0);
}

// ---- what the server tells

static MeData* Find(int event) {
	auto found = dicMeData.find(event);
	return found == dicMeData.end() ? nullptr : &found->second;
}
const MeData* APIManager::GetMeData(int event) { return Find(event); }

// Those that are open at night, up to the newest. One that isn't on this device can be fetched.
static std::vector<int> HotelsAtNight() {
	std::vector<int> hotels;
	for (auto& hotel : HotelDataManager::GetListMapData()) {
		bool isOpen = HotelDataManager::IsUnLock(hotel.hotel_id);
		// A downloaded hotel needs night data for stages 1 to 10, and the first missing stage
		// rules it out. One that isn't downloaded can't be checked and is taken if it is unlocked.
		for (int stage = 1; stage <= 10 && isOpen && HotelDataManager::IsDownloaded(hotel.hotel_id); ++stage)
			isOpen = GamePlayDataManager::GetLevelDataEndless(hotel.hotel_id, stage).has_value();
		if (isOpen) hotels.push_back(hotel.hotel_id);
	}
	return hotels;
}
static int Draw(const std::vector<int>& hotels) { return hotels.empty() ? 0 : Dice::Any(hotels); }
// For the whole weekend it is the same one, unless the table says otherwise.
static void SetHotelPlay(MeData& me, int event) {
	// Picks a hotel for the weekend and tells the server. A choice that is still open at night is
	// kept, and nothing changes when the time for playing is over or no hotel is open.
	std::vector<int> hotels = HotelsAtNight();
	if (APIManager::GetTimeRemainEvent(event) < 1 || Contains(hotels, me.rest_id) || hotels.empty()) return;
	// Stays -1 where no fixed hotel is to be reported: RandomOpen draws one for now without naming
	// it, and RandomClick leaves the draw to GetHotelToPlay.
	int told = -1;
	switch (Table().endlessType) {
	case EndlessType::MaxId: told = me.rest_id = hotels.back(); break;
	case EndlessType::RandomOpen: me.rest_id = Draw(hotels); break;
	case EndlessType::RandomFix: told = me.rest_id = Draw(hotels); break;
	case EndlessType::RandomClick: me.rest_id = -1; break;
	}
	APIHandler::SendPost(APISetHotelPlay{event, told});
}
int APIManager::GetHotelToPlay(int event) {
	auto* me = GetMeData(event);
	// With -1, a new hotel is drawn at each call, so a caller that needs the same one twice has to
	// keep the result. No standing or no open hotel gives 0.
	return !me ? 0 : me->rest_id == -1 ? Draw(HotelsAtNight()) : me->rest_id;
}

void APIManager::GetNewMeData(int event, const Then& then) {
	auto hear = [=, user = DataLoginUtils::SyncUserId.Get()](const APIGetMeResult* result) {
		bool isGood = IsSuccess(result) && user == DataLoginUtils::SyncUserId.Get(); // somebody else may have logged in
		if (isGood) {
			dicMeData[event] = result->meData;
			// Works on the stored entry, so the hotel is already chosen when listeners of
			// standingChanged read it.
			SetHotelPlay(dicMeData[event], event);
			standingChanged();
		}
		if (then) then(isGood);
	};
	APIHandler::SendPost(APIGetMe{event}, hear);
}
static void GetEventInfor(int event, const APIManager::Then& then) {
	auto hear = [event, then](const APIGetEventInforResult* result) {
		// An event that counts something unknown is treated as a failure and doesn't get into the
		// map.
		bool isGood = IsSuccess(result) && IsKnownCount(result->eventData.count_by);
		if (isGood) dicEvent[event] = result->eventData;
		then(isGood);
	};
	APIHandler::SendPost(APIGetEventInfor{event}, hear);
}

const APIManager::Rows* APIManager::GetLeaderCache(int event, int board, int page) {
	auto found = dicLeaderBoard.find({event, board, page});
	return found == dicLeaderBoard.end() ? nullptr : &found->second;
}
void APIManager::GetLeaderBoardEvent(int event, int board, int page, const std::function<void(const Rows*)>& then) {
	// A known page is answered at once, before this function returns. Whoever wants fresh rows has
	// to remove the page first, as CheckToGetNewLeader and Fetch do.
	if (auto* known = GetLeaderCache(event, board, page)) return then(known);
	auto hear = [=](const APIResultBase* result) {
		Rows rows;
		bool isGood = false;
		if (IsSuccess(result))
			Guarded(nullptr, "leaderboard", [&] {
				FromJson(result->data.text, rows, "leaderboard");
				// Set after parsing, so rows that broke off halfway don't pass as an answer.
				isGood = true;
			});
		// An empty page is handed on but not kept, so it is asked for again next time.
		if (isGood && !rows.empty()) dicLeaderBoard[{event, board, page}] = rows;
		// These rows live just for the call; a caller that needs them longer has to copy them.
		then(isGood ? &rows : nullptr);
	};
	APIHandler::SendPost(APIGetLeaderBoard{event, board, page}, hear);
}
void APIManager::CheckToGetNewLeader() {
	if (!GetCurrentEvent()) return;
	// Empties the pages of other events too. The requests below need no callback, since their
	// answers refill the cache.
	dicLeaderBoard.clear();
	for (int board : {bestRank, totalRank}) GetLeaderBoardEvent(Weekend().Id(), board, 0, [](const Rows*) {});
}
void APIManager::Fetch(int event, const Then& then) {
	// Without this, GetLeaderBoardEvent would answer from the cache. Pages of other events stay.
	std::erase_if(dicLeaderBoard, [event](auto& page) { return page.first[0] == event; });
	// One answer each for the event and the standing, and two for the boards. The number has to
	// match the requests below, or `then` comes too early or not at all.
	auto heard = ContestBoard::WaitForAll(4, then);
	GetEventInfor(event, heard);
	GetNewMeData(event, heard);
	// The pointer turns into a bool: null is a failure, while an empty page is good.
	for (int board : {bestRank, totalRank}) GetLeaderBoardEvent(event, board, 0, [heard](const Rows* rows) { heard(rows); });
}

// ---- nights

std::optional<LevelData> APIManager::GetHour(int stage) {
	// Later stages keep the event chosen here, even if the weekend ends during the night.
	if (stage == 1) tonight = GetCurrentEvent() ? *GetCurrentEvent() : EventData();
	auto hour = GamePlayDataManager::GetLevelDataEndless(GamePlayManager::currentHotel, stage);
	if (!hour) return hour;
	// Sets the one field that belongs to what the event counts. Coins, and a night without an
	// event, fall to the default.
	switch (static_cast<EventCountBy>(tonight.count_by)) {
	case EventCountBy::Like: hour->likes = 1; break;
	case EventCountBy::Smile: hour->smiles = 1; break;
	case EventCountBy::Key: hour->keys = 1; break;
	case EventCountBy::MatchKey: hour->match_keys = 1; break;
	default: hour->gold = 1;
	}
	return hour;
}

static int ScoreNow() {
	// The leading colons pick the global APIManager; without them the name would mean the one in
	// EventEndless.
	return ::APIManager::GetGameScore(GamePlayManager::Instance()->currentLevelData, GamePlayManager::dataCount);
}
// A night that ends with a crash counts, too.
constexpr const char* Unfinished = "endless_night";
static void OnScoreChange(int) {
	if (GamePlayManager::IsEndless() && tonight.id)
		Preferences::SetText(Unfinished, std::to_string(tonight.id) + " " + std::to_string(ScoreNow()));
}
static void BookUnfinished() {
	int event = 0, score = 0;
	// If nothing was noted, the event stays 0 and nothing is booked.
	std::istringstream(Preferences::GetText(Unfinished)) >> event >> score;
	// Removed once read, so the next start doesn't book the same night again.
	Preferences::Delete(Unfinished);
	if (event > 0) Score().Add(event, score, 1);
}

void APIManager::OnGameWin() {
	if (!tonight.id) return Log::Info("This night belongs to no event"); // a tester's
	int score = ScoreNow();
	// The night is booked below, so the note for a crash has to go, or the next start would add it
	// a second time.
	Preferences::Delete(Unfinished);
	MeData* me = Find(tonight.id);
	// Taken before the best score is raised: with a best of 80 and a night of 100, this keeps 80
	// while the standing moves to 100.
	previousBest = me ? me->best_score : 0;
	if (me) me->best_score = std::max(me->best_score, score); // the server may hear of it later
	cacheWinLevel = true;
	Score().Add(tonight.id, score, 1);
}
int APIManager::GetPreviousBest() { return previousBest; }
bool APIManager::TakeCacheWinLevel() { return std::exchange(cacheWinLevel, false); }

static void OnBooked(int) {
	if (!APIManager::GetCurrentEvent()) return;
	APIManager::GetNewMeData(APIManager::Weekend().Id());
	APIManager::CheckToGetNewLeader();
}
// Who closes the game has called it a night.
static void OnQuitting() {
	// A night that already has its result is left out, so it isn't booked twice.
	if (GamePlayManager::IsEndless() && GamePlayManager::inGame && !GamePlayManager::hasGameResult) APIManager::OnGameWin();
}

// ---- prizes

constexpr const char *ClaimEvent = APIClaimRewardEvent::protocol, *ClaimMe = APIClaimRewardMe::protocol;

const RewardData* APIManager::GetBand(int board, int rank) {
	// The upper end is exclusive: a band from 2 to 4 covers ranks 2 and 3.
	for (auto& band : board == bestRank ? Table().reward_best : Table().reward_total)
		if (band.rank_from <= rank && rank < band.rank_to) return &band;
	return nullptr;
}
const std::vector<RewardMeData>& APIManager::GetRewardsMe(int countBy) {
	// Static, so the returned reference stays valid when there are no rewards for this count.
	static const std::vector<RewardMeData> none;
	auto found = Table().reward_me.find("type_" + std::to_string(countBy));
	return found == Table().reward_me.end() ? none : found->second;
}
ContestBoard& APIManager::Board() {
	static ContestBoard board({Fetch, "event-endless/get_reward_events", ClaimEvent, AutoPopup::EndlessResult});
	return board;
}

// Each report has its own names for the scores.
static AnalyticsData ReportOf(int event, const MeData& me, const char* best = "best_score", const char* total = "total_score") {
	return {{"event_endless_id", event}, {"rank_best", me.best_rank}, {"rank_total", me.total_rank}, {best, me.best_score},
		{total, me.total_score}};
}
void APIManager::SetClaimRewardEvent(int event, const std::function<void(const MeData*)>& then) {
	ServerClaim claim(ClaimEvent, std::to_string(event));
	auto hear = [=](const APIGetMeResult* result) {
		// Still undecided, so eventWithPrize keeps its value and the prize can be claimed later.
		if (!IsDecided(result)) return then(nullptr);
		const MeData& me = result->meData;
		// Lives until the handler ends, and so spans the saving of the rewards below.
		Deeds::Pause byItself;
		// Rewards are saved just when the claim settles as the player's; otherwise `then` gets
		// null.
		bool isMine = claim.SettlePrize(result);
		if (isMine) {
			bool hasAny = false;
			// Both boards are looked up separately, so a player may get a band from each. A rank
			// outside the bands brings nothing.
			for (auto [board, rank, report] : {std::tuple(bestRank, me.best_rank, "ClaimEndlessBest"),
					 std::tuple(totalRank, me.total_rank, "ClaimEndlessTotal")})
				if (auto* band = GetBand(board, rank)) {
					GameUtils::SaveListGameRewardItem(band->rewards, false, {{"change_type", report}});
					hasAny = hasAny || !band->rewards.empty();
				}
			GameAnalytics::TrackEvent("event_endless_claim");
			GameAnalytics::TrackEvent("ShowFinishEventEndless", ReportOf(event, me));
			if (hasAny) GameAnalytics::TrackEvent("ClaimFinishEndless", ReportOf(event, me));
		}
		// The server has decided, whichever way, so the map needn't offer this event again.
		Board().eventWithPrize = -1;
		// Points into the answer, so it is valid during the call and not afterwards.
		then(isMine ? &me : nullptr);
	};
	APIHandler::SendPost(APIClaimRewardEvent{event, claim.number}, hear);
}

// The number of an event, of a reward, and what counts: "5 2 4".
static void ClaimForHimself(
	const std::string& what, Ref<Object> from, const std::function<void()>& onClaimed, const std::function<void()>& onError) {
	int event = 0, number = 0, countBy = 0;
	// The text carries what counts, so an open claim can be repeated after a restart, when the
	// event itself isn't known yet. Parts that can't be read stay 0, and a number of 0 is turned
	// away below.
	std::istringstream(what) >> event >> number >> countBy;
	auto& all = APIManager::GetRewardsMe(countBy);
	if (number < 1 || number > static_cast<int>(all.size())) return onError();
	ServerClaim claim(ClaimMe, what);
	// The rewards are copied into the handler, so it doesn't depend on the table when the answer
	// comes.
	auto hear = [=, rewards = all[static_cast<size_t>(number - 1)].rewards](const APIResultBase* result) {
		if (!claim.SettlePrize(result)) return onError();
		MeData* me = Find(event);
		// A late answer for a lower reward doesn't set the level back: level 4 stays 4 when reward
		// 2 is settled.
		if (me) me->level_me = std::max(me->level_me, number);
		AnalyticsData report = ReportOf(event, me ? *me : MeData(), "score_best", "score_total");
		report.insert({{"level", number}, {"detail", "claim reward me endless"}, {"change_type", "ClaimRewardMeEndless"}});
		GameAnalytics::TrackEvent("ClaimFinishHT", report);
		UIGameReward::Open({.rewards = rewards, .onClaim = onClaimed, .from = from}, report);
	};
	APIHandler::SendPost(APIClaimRewardMe{event, number, claim.number}, hear);
}
void APIManager::SetClaimRewardMe(
	int event, int number, Ref<Object> from, const std::function<void()>& onClaimed, const std::function<void()>& onError) {
	auto* about = GetModelEventInfor(event);
	// What counts is needed to name the claim, so an event that wasn't fetched can't be claimed.
	if (!about) return onError();
	std::string what = std::to_string(event) + " " + std::to_string(number) + " " + std::to_string(about->count_by);
	ClaimForHimself(what, from, onClaimed, onError);
}

// Of weekends that are over, and what the server had booked when the game ended before it heard so.
static void AskForPrizes() {
	if (!APIServerManager::IsLoggedIn() || !APIManager::UnlockFeature()) return;
	// Repeats personal claims that are still open, with no object for the present to fly from and
	// nothing to do afterwards.
	for (auto& what : ServerClaim::Open(ClaimMe)) {
		auto nothing = [] {};
		ClaimForHimself(what, {}, nothing, nothing);
	}
	APIManager::Board().AskForPrizes();
}

// ---- when

static void ClearAll() {
	// Forgets what the server told about one player, so the next one doesn't see it.
	dicEvent.clear();
	dicMeData.clear();
	dicLeaderBoard.clear();
	APIManager::Board().eventWithPrize = -1;
	cacheWinLevel = false;
}
static void RefreshBoards() { // twice a second
	constexpr int Often = 60;
	static int ticks = 0;
	// At two ticks a second this comes every 30 seconds. If the map is hidden or a popup is open
	// at that tick, the refresh waits for the next round.
	if (++ticks % Often == 0 && GameUtils::InSceneMap() && PopupManager::IsNoActivePopup() && APIManager::UnlockFeature())
		APIManager::CheckToGetNewLeader();
}
void APIManager::Register() {
	// This first call of Score also creates it and enters it in the list of UnsentScore, so
	// SendAll reaches points from an earlier session before a new night is played.
	Score().booked.Add<&OnBooked>();
	DownloadData::steps.Add(1, ClearAll);
	DownloadData::mapLoaded.Add<&AskForPrizes>();
	DownloadData::steps.Add(60, BookUnfinished);
	GamePlayManager::onScoreChange.Add<&OnScoreChange>();
	GameEventManager::loggedIn.Add(85, AskForPrizes);
	GameEventManager::loggedOut.Add(75, ClearAll);
	GameEventManager::serverDataChosen.Add(75, ClearAll);
	GameManager::tick.Add(90, RefreshBoards);
	GameManager::quitting.Add(8, OnQuitting);
}
}

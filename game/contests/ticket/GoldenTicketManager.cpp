/*
 * Runs the season ticket: whether a season counts, what won levels bring, which stops that reaches
 * and which presents are still to be claimed. Little is stored: the total score gives the stop,
 * and the stop with the two claim lists gives what is left. SavedSeason is the season the player
 * has begun, Season().Id() the present one; while they differ, levels bring nothing until
 * BeginSeason makes them equal.
 */
#include "game/contests/ticket/GoldenTicketManager.h"
#include <numeric>
#include "engine/Contains.h"
#include "engine/Log.h"
#include "game/base/TimeUtils.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/TicketPurchaseSuccess.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/CompetitionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"

using namespace GoldenTicket;

const TableGoldenTicket& GoldenTicketManager::Table() { return *tableGoldenTicket; }
using GoldenTicketManager::Table;
static DataGoldenTicket& Save() { return dataGoldenTicket; }
static SavedList& Claims(TicketType type) { return type == TicketType::FREE ? Save().ClaimFree : Save().ClaimGolden; }
static SavedInt& SavedSeason() { return DataManager::Get().common.GoldenTicketEventId; }

// ---- the season

static const PointPerLoss* PointsOf(GameMode mode) {
	// Null for a mode without a row and for an empty row, so callers may use the first and the
	// last entry unasked.
	auto found = std::ranges::find(Table().loss_points, mode, &PointPerLoss::mode);
	return found == Table().loss_points.end() || found->points.empty() ? nullptr : &*found;
}
// Whoever has bought a ticket must be able to reach the last stop, and find a present at each.
static bool IsUsable() {
	auto& stops = Table().level_rewards;
	int level = 0, steam = 0;
	for (auto& stop : stops) {
		// Two presents for each stop: index 0 is the free one and index 1 the golden one, as
		// AddUnclaimed picks them.
		bool hasPresents =
			stop.rewards.size() == 2 && std::ranges::all_of(stop.rewards, [](auto& gift) { return gift.number > 0; });
		// Stops count up from 0 without a gap; stop 0 costs nothing, the others at least 1. Points
		// of 0, 5 and 10 need a maxLevel of 2 and a maxPoints of 15.
		if (stop.level != level || !hasPresents || (level ? stop.points < 1 : stop.points != 0)) return false;
		steam += stop.points;
		++level;
	}
	for (auto mode : {GameMode::NORMAL, GameMode::HARD})
		if (!PointsOf(mode) || PointsOf(mode)->points[0].loss != 0) return false;
	bool isWhole = level == Table().maxLevel + 1 && steam == Table().maxPoints;
	return isWhole && Table().maxLevel > 0 && Table().maxLevel <= GoldenTicketManager::MostStops;
}

static void Heard() {
	if (!IsUsable()) return Log::Error("table_golden_ticket: its stops, presents and points don't fit together");
	MapController::AskAgain(AutoPopup::GoldenTicketLastTime);
}
TimedEvent& GoldenTicketManager::Season() {
	static TimedEvent season({.type = [] { return Table().EVENT_TYPE; },
		.savedRun = SavedSeason,
		.store = &dataGoldenTicket,
		.explained = []() -> SavedInt& { return Save().ShowFirstTut; },
		.wipesLater = true,
		.heard = Heard});
	return season;
}
bool GoldenTicketManager::IsOn() { return Season().IsOn() && SavedSeason() == Season().Id() && IsUsable(); }
// Doesn't look at the saved season, so it holds also for one that the player hasn't begun; IsOn
// checks that.
bool GoldenTicketManager::HasTimeEvent() { return Season().IsOn() && Season().TimeLeft() > 0 && IsUsable(); }

static bool IsFeatureUnlocked() { return GameUtils::IsFeatureUnlocked(Table().featureUnlock); }
static bool IsShowFirstTutorial() { return GoldenTicketManager::IsOn() && Save().ShowFirstTut == 1; }
bool GoldenTicketManager::CanShowEventIcon() { return IsFeatureUnlocked() && IsShowFirstTutorial() && HasTimeEvent(); }
bool GoldenTicketManager::CanShowGoldenTicketInShop() { return CanShowEventIcon() && !IsFirstClass(); }

// Presents left from the last season go first, and the introduction waits for them.
bool GoldenTicketManager::CanShowFirstTime() { return IsFeatureUnlocked() && HasTimeEvent() && !CanShowLastTime(); }
void GoldenTicketManager::BeginSeason() {
	if (SavedSeason() == Season().Id()) return;
	Season().Begin();
	Save().GoldenTicketEventId = Season().Id();
	MapController::AskAgain(AutoPopup::PaidGoods); // a ticket may have waited for it
}

bool GoldenTicketManager::CanShowLastTime() {
	return IsFeatureUnlocked() && HasTimeEvent() && SavedSeason() && SavedSeason() != Season().Id() &&
		CanShowNotification().count > 0;
}
std::vector<GameRewardItem> GoldenTicketManager::TakeLeftovers() {
	constexpr const char* What = "Claim Previous Reward Golden Ticket";
	// The rewards, the reached stop and first class are all read from the old season's save, so
	// BeginSeason must come last.
	auto rewards = MergeRewards(CanShowNotification().rewards);
	GameUtils::SaveListGameRewardItem(rewards, false, {{"detail", What}, {"change_type", What}});
	std::vector<int> reached(
		static_cast<size_t>(GetReachedLevel() + 1)); // they are taken also if this season comes back: see PastRun
	std::iota(reached.begin(), reached.end(), 0);
	Claims(TicketType::FREE).Set(reached);
	if (IsFirstClass()) Claims(TicketType::GOLDEN).Set(reached);
	BeginSeason();
	return rewards;
}

// ---- steam

static int lastWin = 0, cachedScore = 0;

bool GoldenTicketManager::IsEventAvailable() {
	bool isNewest = GamePlayManager::currentHotel == HotelDataManager::GetNewestUnlockedHotelId();
	return isNewest && IsFeatureUnlocked() && IsOn() && HasTimeEvent() && Save().TotalScores < Table().maxPoints;
}
int GoldenTicketManager::GetScorePerLoss(bool isHardLevel) {
	auto* row = PointsOf(isHardLevel ? GameMode::HARD : GameMode::NORMAL);
	if (!row) return 0;
	int losses = Save().LossCount;
	// Looked up by the exact number of losses; a number without an entry gets the last one. With
	// entries for 0, 1 and 2, five losses bring as much as two.
	auto found = std::ranges::find(row->points, losses, &PointConfig::loss);
	return found == row->points.end() ? row->points.back().point : found->point;
}
void GoldenTicketManager::OnGameWin(bool isHardLevel) {
	lastWin = IsEventAvailable() ? GetScorePerLoss(isHardLevel) : 0;
	if (!lastWin) return;
	CheckAddScore(lastWin, {{"change_type", "WIN_GAME"}});
	// Cleared only now, since the points depend on it; a win that brings nothing leaves the count
	// as it is.
	Save().LossCount = 0;
	cachedScore += lastWin;
}
void GoldenTicketManager::CheckAddScore(int score, const AnalyticsData& tracking) {
	if (Save().TotalScores < Table().maxPoints) Save().AddScore(score, tracking);
	// The last win may overshoot: 95 of 100 and 10 more become 100.
	Save().TotalScores = std::clamp<int>(Save().TotalScores, 0, Table().maxPoints);
}
void GoldenTicketManager::CheckCountLoss() {
	if (IsEventAvailable()) Save().LossCount += 1;
}
int GoldenTicketManager::GetLastWin() { return lastWin; }
// Asking empties it, so a score is handed out once; lastWin stays until the next win or
// ForgetLevels.
int GoldenTicketManager::TakeCachedScore() { return std::exchange(cachedScore, 0); }
void GoldenTicketManager::ForgetLevels() { lastWin = cachedScore = 0; }

// ---- stops

ProgressBarData GoldenTicketManager::GetProgressBarData() {
	// Each stop's points are paid from the total in turn. With points of 0, 5 and 10, a total of 8
	// pays for stops 0 and 1 and returns stop 2 with 3 of 10.
	int steam = std::max<int>(Save().TotalScores, 0);
	for (auto& stop : Table().level_rewards) {
		if (steam < stop.points) return {stop.level, steam, stop.points};
		steam -= stop.points;
	}
	if (Table().level_rewards.empty()) return {};
	// Everything is paid: score and target are equal, by which GetReachedLevel knows that the last
	// stop itself is reached.
	auto& last = Table().level_rewards.back();
	return {last.level, last.points, last.points};
}
int GoldenTicketManager::GetReachedLevel() {
	auto next = GetProgressBarData();
	// At stop 2 with 3 of 10 the reached one is still 1.
	return next.currentScore < next.scoreTarget ? next.currentLevel - 1 : next.currentLevel;
}

std::vector<int> GoldenTicketManager::GetListClaim(TicketType type) { return Claims(type).Get(); }

static void AddUnclaimed(TicketType type, UnclaimedReward& all) {
	auto claimed = Claims(type).Get();
	for (int level = 0; level <= GoldenTicketManager::GetReachedLevel(); ++level) {
		if (Contains(claimed, level)) continue;
		++all.count;
		all.rewards.push_back(Table().level_rewards[static_cast<size_t>(level)].rewards[type == TicketType::GOLDEN]);
	}
}
UnclaimedReward GoldenTicketManager::CanShowNotification() {
	UnclaimedReward all;
	// AddUnclaimed uses the level and the ticket type as indexes, which needs a table that has
	// passed this check.
	if (!IsUsable()) return all;
	AddUnclaimed(TicketType::FREE, all);
	if (IsFirstClass()) AddUnclaimed(TicketType::GOLDEN, all);
	return all;
}
bool GoldenTicketManager::Claim(TicketType type, int level) {
	// This only marks the level; handing over the present is left to the caller, who must give
	// nothing on false, as after a second claim.
	bool isThere = IsOn() && level >= 0 && level <= GetReachedLevel() && (type == TicketType::FREE || IsFirstClass());
	if (!isThere || Contains(GetListClaim(type), level)) return false;
	Claims(type).Add(level);
	return true;
}

std::vector<GameRewardItem> GoldenTicketManager::MergeRewards(const std::vector<GameRewardItem>& rewards) {
	std::vector<GameRewardItem> merged;
	for (auto& reward : rewards) {
		// Kinds keep the order in which they first appear: 5 of one, 2 of another and 3 of the
		// first become 8 and 2. Only type and number are carried over.
		auto same = std::ranges::find(merged, reward.type, &GameRewardItem::type);
		if (same == merged.end())
			merged.push_back({.type = reward.type, .number = reward.number});
		else
			same->number = Sum(same->number, reward.number);
	}
	return merged;
}

// ---- first class

bool GoldenTicketManager::IsFirstClass() { return Save().BuyGoldenTicket == 1; }

static void OnBuyGoldenTicketSuccess() {
	// Set before the event is fired, so that a listener who asks IsFirstClass gets the new answer.
	Save().BuyGoldenTicket = 1;
	EventManager::Fire(BuyGoldenTicket{TicketType::GOLDEN});
	DataManager::Get().common.GoldenTicketTimeBuy = std::to_string(SavedSeason()) + "_" + ToText(TimeUtils::GetGameClockTime());
	if (!PopupManager::Find<UIGoldenTicketPurchase>()) TicketPurchaseSuccess::Open(); // it has come late
}
std::vector<Offer> GoldenTicketManager::GetOffers() {
	// A ticket can't arrive before a season was begun or while one is held; BeginSeason therefore
	// asks for the paid goods again.
	return {{.productId = Table().product_id,
		.code = "GOLDEN_TICKET",
		.name = "GOLDEN_TICKET_" + std::to_string(SavedSeason()),
		.price = Table().price,
		.canArrive = [] { return SavedSeason() && !IsFirstClass(); },
		.onBought = OnBuyGoldenTicketSuccess}};
}

/*
 * Counts what the player does towards today's quests, hands out claims and starts a new day. Wins,
 * likes and check-outs arrive by direct calls, the rest through the events joined in
 * ListenToOthers, and they all end in Add. Add raises two numbers in the save: the score, which
 * stops growing once the goal is reached, and the tracking, which goes on for the day's report. It
 * also queues the quest in moved, from which the map notice takes it. Add and Take call
 * CheckResetNewDay before they look at a quest, so nothing lands on the wrong day.
 */
#include "game/quests/today/DailyQuestManager.h"
#include "engine/Contains.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/PastRun.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "game/quests/today/TableDailyQuest.h"
#include "game/services/AllAdsManager.h"
#include "game/upgrades/UpgradeShop.h"

// These values are the quest ids in the table and in the save, so their order must not change.
enum Task { Coins = 1, Levels, Upgrades, Videos, Boosters, Likes, Gems, CheckOuts };

static const TableDailyQuest& Table() { return *tableDailyQuest; }
static DataDailyQuest& Save() { return dataDailyQuest; }
static SavedText& LastReset() {
	static SavedText time{DataManager::Get().common, "dailyquest_time"};
	return time;
}
static SavedInt& LookedAt() {
	static SavedInt shown{DataManager::Get().common, "show_dailyquest", 0};
	return shown;
}
static std::vector<int> moved; // and not shown yet

// ---- today's list

// A hotel without anything to improve doesn't keep the others from being full.
static bool CheckUserFullUpgrade() {
	return std::ranges::all_of(HotelDataManager::GetListMapData(), [](auto& hotel) {
		return UpgradeUtils::GetItems(hotel.hotel_id).empty() || UpgradeUtils::IsFullUpgrade(hotel.hotel_id);
	});
}
// Who can't improve anything says goodbye to guests instead. It stays like that for the day.
static bool IsToday(const DailyQuestModel& quest) {
	if (quest.id != Upgrades && quest.id != CheckOuts) return true;
	// Exactly one of Upgrades and CheckOuts is listed. Whoever buys the last upgrade today has an
	// Upgrades tracking of 1 and keeps that quest, though all is full now. Once a check-out has
	// counted, CheckOuts stays, even if a new hotel brings something to improve.
	bool saysGoodbye =
		Save().GetModel(Upgrades).scoreTracking < 1 && (Save().GetModel(CheckOuts).scoreTracking > 0 || CheckUserFullUpgrade());
	return saysGoodbye == (quest.id == CheckOuts);
}

const DailyQuestModel* DailyQuestManager::Find(int id) {
	if (id == IdFinal) return &Table().complete;
	auto quest = std::ranges::find(Table().taskDatas, id, &DailyQuestModel::id);
	// Null also for a quest that exists but isn't listed today, so callers must check.
	return quest != Table().taskDatas.end() && IsToday(*quest) ? &*quest : nullptr;
}
Progress DailyQuestManager::GetProgress(const DailyQuestModel& quest) { return {Save().GetModel(quest.id).score, quest.goal}; }
bool DailyQuestManager::IsClaimed(const DailyQuestModel& quest) { return Save().GetModel(quest.id).claim == 1; }
std::string DailyQuestManager::GetIconName(const DailyQuestModel& quest) {
	return quest.id == Videos ? "film" : quest.id == IdFinal ? "gift" : "quest_icon_" + std::to_string(quest.id);
}
static bool CanClaim(const DailyQuestModel& quest) {
	return !DailyQuestManager::IsClaimed(quest) && DailyQuestManager::GetProgress(quest).IsReached();
}

std::vector<DailyQuestModel> DailyQuestManager::GetList() {
	std::vector<DailyQuestModel> list;
	std::ranges::copy_if(Table().taskDatas, std::back_inserter(list), IsToday);
	// Highest fraction first: 3 of 4 stands above 1 of 4. Claimed quests get -1 and sink below
	// those not begun, and equal ones keep the order of the table.
	std::ranges::stable_sort(
		list, std::greater(), [](auto& quest) { return IsClaimed(quest) ? -1 : GetProgress(quest).Fraction(); });
	return list;
}

// ---- days

int DailyQuestManager::GetTimeRemain() { return DateTimeUtils::SecondsLeftOfDay(LastReset()); }
void DailyQuestManager::CheckResetNewDay() {
	std::string now = DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime());
	// With no reset saved yet, the day counts as begun now.
	if (std::string(LastReset()).empty()) LastReset() = now;
	auto dayOf = [](const std::string& moment) { return moment.substr(0, 10); };
	// The first 10 characters are taken as the date. If the clock moves to another date that has a
	// run put aside, the quests change over even though the last reset's day has time left;
	// without such a run they stay.
	bool hasBegun = dayOf(now) != dayOf(LastReset()) && PastRun::Has(Save(), dayOf(now)); // before the clock was wrong
	if (GetTimeRemain() > 0 && !hasBegun) return;

	AnalyticsData report;
	auto forget = [&](const std::string& name, int id) {
		// The report needs the tracking before the model is cleared.
		report[name] = Save().GetModel(id).scoreTracking;
		Save().ClearModel(id);
	};
	// The order matters: the old day is put aside under its own date before forget clears the
	// save, and an earlier run of today is filled in only after that, or it would be cleared as
	// well.
	PastRun today = PastRun::Take(Save(), dayOf(now));
	PastRun::PutAside(Save(), dayOf(LastReset()));
	for (auto& quest : Table().taskDatas) forget("id_" + std::to_string(quest.id), quest.id);
	forget("99", IdFinal);
	GameAnalytics::TrackEvent("DailyQuestLastScore", report);
	moved.clear();
	LookedAt() = 0;
	if (hasBegun) today.Fill(Save());
	// Comes last, because PutAside still needed the old date.
	LastReset() = now;
}

bool DailyQuestManager::CheckHasNoti() {
	// Asks for attention until the list has been looked at today, and after that only while
	// something can be claimed.
	return LookedAt() != 1 || CanClaim(Table().complete) ||
		std::ranges::any_of(Table().taskDatas, [](auto& quest) { return CanClaim(quest) && IsToday(quest); });
}
void DailyQuestManager::SetLookedAt() { LookedAt() = 1; }

bool DailyQuestManager::NeedShowMissingIcon() {
	auto waits = [](int id) {
		auto* quest = Find(id);
		return quest && !IsClaimed(*quest) && !GetProgress(*quest).IsReached();
	};
	// These three are all raised by a won level, so the icon tells that playing on would help. It
	// goes away once all of them are reached or claimed, or the chest is claimed.
	return GameUtils::IsFeatureUnlocked(Table().unlock) && !IsClaimed(Table().complete) &&
		(waits(Coins) || waits(Levels) || waits(Likes));
}

bool DailyQuestManager::Take(int id) {
	CheckResetNewDay(); // it may have been yesterday's
	auto* quest = Find(id);
	if (!quest || !CanClaim(*quest)) return false;
	Save().SetClaim(id);
	// A claimed quest is one point for the chest. After the chest is claimed its score stands
	// still, while the tracking still counts for the report.
	if (id != IdFinal) {
		Save().AddScoreTracking(IdFinal, 1);
		if (!IsClaimed(Table().complete)) Save().AddScore(IdFinal, 1);
	}
	// Reached by the chest as well, so it counts for the chapters like any quest.
	ChapterManager::CountDailyQuestComplete();
	return true;
}

// ---- what has moved

const DailyQuestModel* DailyQuestManager::GetCurrentQuestProcess() {
	// Drops what today's list no longer holds, so the front is one that Find knows.
	std::erase_if(moved, [](int id) { return !Find(id); });
	return moved.empty() ? nullptr : Find(moved.front());
}
void DailyQuestManager::RemoveQuestIdFromProcess(int id) { std::erase(moved, id); }
void DailyQuestManager::ResetProcessAddScore() { moved.clear(); }

// ---- what counts

static void Add(int id, int amount) {
	// An amount of 0, such as a level without likes, must not put a quest on the notice.
	if (amount < 1 || !GameUtils::IsFeatureUnlocked(Table().unlock)) return;
	DailyQuestManager::CheckResetNewDay(); // what is done today doesn't count for yesterday
	auto* quest = DailyQuestManager::Find(id);
	if (!quest) return;
	// With a goal of 10 and a score of 8, adding 5 makes both numbers 13 if they were equal
	// before. Another 5 leaves the score at 13 and brings the tracking to 18.
	if (!DailyQuestManager::IsClaimed(*quest) && !DailyQuestManager::GetProgress(*quest).IsReached()) {
		Save().AddScore(id, amount);
		// A quest that moves twice before it is shown keeps its place and appears once, with its
		// latest progress.
		if (!Contains(moved, id)) moved.push_back(id);
	}
	Save().AddScoreTracking(id, amount);
}

void DailyQuestManager::CountWin(const LevelResult& level) {
	Add(Coins, level.reward.Total());
	Add(Levels, 1);
	Add(Likes, level.count.likes);
	Add(CheckOuts, level.count.num_cus_checkout);
}
void DailyQuestManager::AddScoreLike(int numLike) { Add(Likes, numLike); }
void DailyQuestManager::AddScoreCheckOut(int numCus) { Add(CheckOuts, numCus); }
// These fit the events' signatures. A purchase, a video and a booster count as 1 each, whatever
// the event says; gems count by their number.
static void CountUpgrade(int, const UpgradeData&) { Add(Upgrades, 1); }
static void CountVideo(const std::string&) { Add(Videos, 1); }
static void CountBooster(BoostType, int) { Add(Boosters, 1); }
static void CountGems(int number) { Add(Gems, number); }

// Wins, likes and check-outs aren't joined here: they come in through CountWin, AddScoreLike and
// AddScoreCheckOut.
void DailyQuestManager::ListenToOthers() {
	UpgradeShop::Bought.Add<&CountUpgrade>();
	AllAdsManager::Watched.Add<&CountVideo>();
	CurrencyManager::BoosterUsed.Add<&CountBooster>();
	CurrencyManager::GemsSpent.Add<&CountGems>();
}

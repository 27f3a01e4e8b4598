#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/ReadOrNew.h"
#include "game/base/TimeUtils.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/collections/treasure/TableFindingTreasure.h"
#include "game/data/PastRun.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/map/MapButtons.h"
#include "game/player/GameUtils.h"

using namespace EventFindingTreasure;

static DataFindingTreasure& Save() { return dataFindingTreasure; }
const TableFindingTreasure& FindingTreasureManager::GetConfigs() { return *tableFindingTreasure; }
bool FindingTreasureManager::IsUnlocked() {
	return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockFindingTreasure);
}

// ---- times

static int64_t WindowLasts() { // one that opens now
	int64_t today = DateTimeUtils::GetTomorrowTimeStamp() - TimeUtils::GetGameClockTime();
	return today + FindingTreasureManager::GetConfigs().timeShowEvent * int64_t{3600};
}
// A journey leaves less of the day, but takes nothing from a window that is open.
static int64_t LongestWindow() { return (24 + FindingTreasureManager::GetConfigs().timeShowEvent) * int64_t{3600}; }

static void PutAside() { PastRun::PutAside(Save(), Save().TimeEventEnd, Save().RoundId); }
static bool IsOpen(const PastRun& past) { // by today's clock
	int left = WaitClock::SecondsUntil(past.run);
	return left > 0 && left <= LongestWindow();
}
static int WindowOf(const PastRun& past) { // its EventId
	auto numbers = past.entries.find(Save().GetIntKey());
	if (numbers == past.entries.end()) return 0;
	return ReadOrNew<std::map<std::string, int>>(numbers->second, "an earlier treasure hunt")["event_id"];
}
// It holds an earlier moment of the present hunt, or of its window before it began.
static bool IsOutdated(const PastRun& past) { return past.mark == Save().RoundId || WindowOf(past) == Save().RoundId; }

// He goes on with a hunt whose window a wrong clock had shortened or ended: it has its end back.
static bool GoOn() {
	bool goesOn = false;
	for (auto& past : PastRun::Of(Save())) {
		if (!IsOutdated(past) || !IsOpen(past)) continue;
		PastRun::Take(Save(), past.run);
		Save().TimeEventEnd = past.run;
		Save().EventId = WindowOf(past);
		goesOn = true;
	}
	return goesOn;
}
// An earlier window is still open: the clock was wrong.
static bool TakeBack() {
	int round = WaitClock::SecondsUntil(Save().TimeCurrentRound);
	if (round > 0 && round <= FindingTreasureManager::GetConfigs().timeRound) return GoOn(); // nothing takes its place
	for (auto& past : PastRun::Of(Save())) {
		if (!IsOpen(past)) continue;
		PastRun back = PastRun::Take(Save(), past.run);
		PutAside();
		back.Fill(Save());
		Save().TimeEventEnd = back.run; // a hunt won since it was put aside has noted the shorter one
		return true;
	}
	return false;
}

// A clock that was set back makes nothing last longer: it begins anew.
static int TimeLeft(SavedText& end, int64_t lasts) {
	if (WaitClock::SecondsUntil(end) > lasts && !TakeBack()) {
		PutAside();
		auto& save = Save();
		const auto& table = FindingTreasureManager::GetConfigs();
		for (auto [each, most] :
			{std::pair(&save.TimeEventEnd, WindowLasts()), std::pair(&save.TimeCurrentRound, int64_t{table.timeRound}),
				std::pair(&save.TimeWaitRound, int64_t{table.timeWaitRound})})
			if (WaitClock::SecondsUntil(*each) > most) *each = WaitClock::In(most);
	}
	return WaitClock::SecondsUntil(end);
}
int FindingTreasureManager::GetEventTimeLeft() { return TimeLeft(Save().TimeEventEnd, LongestWindow()); }
int FindingTreasureManager::GetRoundTimeLeft() { return TimeLeft(Save().TimeCurrentRound, GetConfigs().timeRound); }
int FindingTreasureManager::GetWaitTimeLeft() { return TimeLeft(Save().TimeWaitRound, GetConfigs().timeWaitRound); }

// Who is on the chest already can't fall in any more.
bool FindingTreasureManager::CanShowEvent() { return IsUnlocked() && IsRoundActive() && Save().CurrentLevel < Chest; }

// ---- the button's dot

static bool wasTapped = false; // since the game was started
static bool isKnown = false;   // that a hunt can begin
bool FindingTreasureManager::HasNews() { return !IsWaitingForNewRound() && !IsRoundActive() && !isKnown && !wasTapped; }
void FindingTreasureManager::SetLookedAt() { wasTapped = isKnown = true; }
void FindingTreasureManager::Forget() { wasTapped = isKnown = false; }

// ---- from window to window

static void GoBackToBeach() {
	auto& save = Save();
	save.CurrentLevel = 0;
	save.LevelAnim = 0;
	save.Lose = 0;
}
void FindingTreasureManager::CheckSetTimeEvent() {
	if (IsUnlocked() && !IsEventActive()) SetInitialEventData();
}
void FindingTreasureManager::SetInitialEventData() {
	if (!IsEventActive() && TakeBack()) return;
	auto& save = Save();
	PutAside();
	save.TimeEventEnd = WaitClock::In(WindowLasts());
	// No number comes twice, also after a clock that was ahead.
	for (auto& past : PastRun::Of(save)) save.EventId = std::max<int>(save.EventId, WindowOf(past));
	save.EventId += 1;
	if (save.Lose == 1) GoBackToBeach(); // a fall that nobody saw is forgotten, too
	save.Win = 0;
	save.ShowIntro = 0;
	save.TimeWaitRound = "";
	isKnown = false;
}
void FindingTreasureManager::SetDataOnStartRound() {
	auto& save = Save();
	GoBackToBeach();
	save.PlayerCountAnim = GetConfigs().totalPlayers;
	save.TimeCurrentRound = WaitClock::In(GetConfigs().timeRound);
	save.RoundId = static_cast<int>(save.EventId);
	save.ShowIntro = 1;
	isKnown = true;
	MapButtons::RefreshAll();
}

// ---- from rock to rock

bool Jump::IsLast() const { return to >= FindingTreasureManager::Chest && !isFall; }

void FindingTreasureManager::OnGameWin(const LevelResult&) {
	if (!CanShowEvent()) return;
	GoOn();
	Save().CurrentLevel += 1;
}
void FindingTreasureManager::OnGameLose(const LevelResult&) {
	if (!CanShowEvent()) return;
	GoOn();
	auto& save = Save();
	save.CurrentLevel += 1; // the rock that he slips off
	save.Lose = 1;
	save.TimeCurrentRound = "";
	if (save.RoundId != save.EventId) return;
	save.TimeWaitRound = WaitClock::In(GetConfigs().timeWaitRound);
	isKnown = false;
}

bool FindingTreasureManager::IsWon() { return Save().Win == 1; }
bool FindingTreasureManager::HasNewJump() { return Save().LevelAnim != Save().CurrentLevel; }
bool FindingTreasureManager::HasNewFall() { return HasNewJump() && Save().Lose == 1; }
bool FindingTreasureManager::IsOnChest() { return Save().CurrentLevel >= Chest && Save().Lose != 1; }

static int DrawPlayers(int rock) {
	auto& rows = FindingTreasureManager::GetConfigs().levelConfigs;
	auto row = std::find_if(rows.begin(), rows.end(), [rock](auto& each) { return each.level == rock; });
	if (row == rows.end()) return Save().PlayerCountAnim; // nobody slips
	auto [least, most] = std::minmax(row->minPlayers, row->maxPlayers);
	return Dice::Between(least, most);
}

static int TakeShare(int players) {
	auto& save = Save();
	int gems = players > 0 ? std::max(FindingTreasureManager::GetConfigs().totalRewards, 0) / players : 0;
	AnalyticsData report{{"event_id", std::to_string(save.RoundId)}, {"detail", "FINDING_TREASURE_CLAIM_REWARD"}};
	if (save.RoundId == save.EventId)
		save.Win = 1;
	else
		save.ShowIntro = 0; // the next hunt can begin at once
	save.TimeCurrentRound = "";
	GoBackToBeach();
	for (auto& past : PastRun::Of(save)) { // nothing brings this hunt back
		if (!IsOutdated(past)) continue;
		if (WindowOf(past) == save.EventId)
			PastRun::PutAside(save, past.run, save.RoundId);
		else
			PastRun::Take(save, past.run);
	}
	GameUtils::SaveGameRewardItem({.type = RewardType::Gem, .number = gems}, false, report);
	GameAnalytics::TrackEvent("FindingTreasureClaimReward", report);
	MapButtons::RefreshAll();
	return gems;
}
Jump FindingTreasureManager::TakeJump() {
	auto& save = Save();
	Jump jump{.from = std::clamp<int>(save.LevelAnim, 0, Chest),
		.to = std::clamp<int>(save.CurrentLevel, 0, Chest),
		.before = save.PlayerCountAnim,
		.isFall = save.Lose == 1};
	jump.after = jump.IsAny() ? DrawPlayers(jump.to) : jump.before;
	if (jump.IsAny())
		GameAnalytics::TrackEvent(jump.isFall ? "FindingTreasureStepFail" : "FindingTreasureStepPass",
			{{"step_id", std::to_string(jump.to)},
				{"detail", jump.isFall ? "FINDING_TREASURE_STEP_FAIL" : "FINDING_TREASURE_STEP_PASS"}});
	if (jump.IsLast()) jump.gems = TakeShare(jump.after);
	return jump;
}
void FindingTreasureManager::SetSeen(const Jump& jump) {
	if (Save().CurrentLevel != jump.to) return; // another hunt, or none any more
	Save().LevelAnim = jump.to;
	Save().PlayerCountAnim = jump.after;
}

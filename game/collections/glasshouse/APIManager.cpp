/*
 * Keeps the progress of a run of the tulip event and decides what follows from a win or a loss.
 * Heard reads the playable stages from the table; if the house isn't there yet, it has it
 * downloaded, and is called again when it has arrived and the event is on. Until stages are read,
 * IsOn is false. LevelUp and ResetLevel change the saved level and leave notes in levelReset,
 * stageWon, present and playTulip, which are used up later, when the event's screen opens and
 * plays them.
 */
#include "game/collections/glasshouse/APIManager.h"
#include "engine/Log.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/player/DownloadManager.h"
#include "game/player/GameUtils.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/today/DailyQuestManager.h"

using namespace EventTulip;

static const TableEventTulip& Table() { return *tableEventTulip; }
static DataTulip& Save() { return dataTulip; }

// ---- its house, and its stages

int APIManager::GetHotel() { return Table().bundle_game_play.hotel_id; }
int APIManager::GetRunId() { return Save().EventId; }
std::optional<LevelData> APIManager::GetLevelDataTulip(int level) {
	return GamePlayDataManager::GetLevelDataTulip(GetHotel(), level);
}

static std::vector<EventTulip::StageData> stages; // those that can be played

// Takes the stages as long as their numbers and levels follow each other, and stops at the first
// that doesn't fit: after 1 to 5 and 6 to 10, a third stage from 12 is left out with all behind
// it, because it would have to begin at 11.
static void ReadStages() {
	stages.clear();
	int next = 1;
	for (auto& [number, stage] : Table().stage_data) {
		bool follows = number == static_cast<int>(stages.size()) + 1 && stage.level_from == next && stage.level_to >= next;
		if (!follows || !APIManager::GetLevelDataTulip(stage.level_to)) break;
		stages.push_back(stage);
		// The key of the table counts, not the row's own field: WinStage saves this number as how
		// many stages were won.
		stages.back().stage = number;
		next = stage.level_to + 1;
	}
	if (stages.size() < Table().stage_data.size() || stages.empty())
		Log::Error("table_event_tulip: only " + std::to_string(stages.size()) + " stages can be played");
}

static bool HotelDownloaded() {
	const ModelDownload& house = Table().bundle_game_play;
	// Without a version in the table there is nothing to wait for.
	return !house.version || DownloadDefine::VersionOf(house) >= house.version;
}
static void Heard();
void APIManager::DownloadHotel() {
	// One download at a time; a failed one frees the flag, so that a later call can try again.
	static bool isDownloading = false;
	if (isDownloading || Table().bundle_game_play.path_download.empty()) return;
	isDownloading = true;
	DownloadManager::DownloadFiles({Table().bundle_game_play}, {}, [](bool arrived) {
		isDownloading = false;
		if (!arrived) return;
		// Must come before Heard, whose ReadStages looks the levels up again and should find the
		// new files.
		GamePlayDataManager::ClearCache();
		if (Event().IsOn()) Heard();
	});
}

// ---- the event

void APIManager::ClearAllData() {
	levelReset = -1;
	stageWon = 0;
	present.reset();
	playTulip = false;
}
static void OnWiped() {
	ChapterManager::ResetScoreOnEventEnd(EventTypeIngame::tulip);
	APIManager::ClearAllData();
}
static void Heard() {
	if (!HotelDownloaded()) return APIManager::DownloadHotel();
	ReadStages();
	ChapterManager::CountEventCompleteLevel(EventTypeIngame::tulip, APIManager::GetCurrentLevel());
	// Both popups depend on IsOn, which can't be true before the stages are read.
	for (auto popup : {AutoPopup::Tulip, AutoPopup::TulipLevel}) MapController::AskAgain(popup);
}
TimedEvent& APIManager::Event() {
	static TimedEvent event({.type = [] { return Table().event_type; },
		.savedRun = []() -> SavedInt& { return Save().EventId; },
		.store = &dataTulip,
		.explained = []() -> SavedInt& { return Save().HasSeenIntro; },
		.wiped = OnWiped,
		.wipesAtEnd = true,
		.heard = Heard});
	return event;
}
bool APIManager::IsOn() { return Event().IsOn() && !stages.empty() && HotelDownloaded(); }

Hearts& APIManager::TulipHearts() {
	static Hearts& hearts = Hearts::Add({.counter = TopBarItem::HeartTulip,
		.store = []() -> DataItemBase& { return Save(); },
		.rules =
			[] {
				auto& table = *TableManager::Get().tableGlobal;
				return Hearts::Rules{table.heartMaxTulip, table.heartIntervalTulip, table.heartUnlimitMaxTulip,
					table.heartCostTulip, table.heartBuyNumTulip, table.heartRewardVideoNumTulip};
			},
		.buyPopup = "Prefabs/UI/EventTulip/UIBuyHeartTulip",
		.buyReport = "BUY_HEART_TULIP",
		.isOn = [] { return Event().IsOn() && Event().TimeLeft() > 0; },
		.icon = "heart_tulip",
		.run = GetRunId});
	return hearts;
}

// ---- how far she is awake

int APIManager::GetCurrentLevel() { return Save().Level; }
int APIManager::GetCurrentStage() { return Save().Stage; }
int APIManager::GetMaxStage() { return static_cast<int>(stages.size()); }
bool APIManager::GetAllStage() { return GetCurrentStage() >= GetMaxStage(); }
static const EventTulip::StageData noStage{.level_from = 1}; // a newer table may have spoiled them while a level runs
const EventTulip::StageData& APIManager::GetCurrentStageData() {
	// With three stages won out of three the index 3 is clamped to 2, so the last stage can still
	// be shown.
	return stages.empty() ? noStage : stages[static_cast<size_t>(std::clamp(GetCurrentStage(), 0, GetMaxStage() - 1))];
}
const EventTulip::StageData& APIManager::GetStageOf(int level) {
	// Stages lie in rising order, so the first that ends at or after the level is its own: with 1
	// to 5 and 6 to 10, level 5 finds the first and level 6 the second.
	auto stage = std::ranges::find_if(stages, [level](auto& each) { return level <= each.level_to; });
	return stage == stages.end() ? GetCurrentStageData() : *stage;
}
// In a stage from 6 to 10, 5 won levels leave nothing to lose, 6 do.
bool APIManager::IsShowNSC() { return GetCurrentLevel() >= GetCurrentStageData().level_from; }

// The present is the player's in this frame: the run may be over before he sees it.
static void WinStage(const EventTulip::StageData& stage) {
	// From here on GetCurrentStageData gives the next stage, which is why the screen finds the won
	// one by its level.
	Save().Stage = stage.stage;
	APIManager::stageWon = stage.stage;
	AnalyticsData report{{"event_tulip_id", APIManager::GetRunId()}, {"stage", stage.stage},
		{"level", APIManager::GetCurrentLevel()}, {"detail", "claim stage event tulip"}};
	APIManager::present = std::make_unique<OnTheWay>(stage.reward);
	GameUtils::SaveListGameRewardItem(stage.reward, true, report);
	GameAnalytics::TrackEvent("ClaimStageTulip", report);
}
void APIManager::LevelUp() {
	const LevelDataCount& count = GamePlayManager::dataCount;
	AchievementManager::CountAddSmileCus(count.smiles);
	DailyQuestManager::AddScoreLike(count.likes);
	DailyQuestManager::AddScoreCheckOut(count.num_cus_checkout);
	int won = GetCurrentLevel() + 1;
	ChapterManager::CountEventCompleteLevel(EventTypeIngame::tulip, won);
	Save().Level = won;
	playTulip = true;
	// A win drops a fall that the screen hasn't shown yet.
	levelReset = -1;
	const EventTulip::StageData& stage = GetCurrentStageData();
	// A stage that ends with level 5 is won by the fifth win. Once all are won, the last stage is
	// still what GetCurrentStageData returns, and the second check keeps its present from being
	// given again.
	if (won >= stage.level_to && !GetAllStage()) WinStage(stage);
}
void APIManager::ResetLevel() {
	// With 8 levels won in a stage from 6, Level goes back to 5 and levelReset keeps the 8. With 5
	// won there is no fall, and -1 says so.
	int first = GetCurrentStageData().level_from - 1;
	levelReset = GetCurrentLevel() > first ? GetCurrentLevel() : -1;
	Save().Level = first;
	ChapterManager::ResetScoreOnLoseEvent(EventTypeIngame::tulip, first);
}

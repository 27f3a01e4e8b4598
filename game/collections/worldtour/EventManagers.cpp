#include "game/collections/worldtour/EventManagers.h"
#include "engine/Log.h"
#include "game/base/Dice.h"
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/collections/worldtour/TableWorldTour.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelResult.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/UIGameReward.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/chapters/ChapterManager.h"

using namespace EventWT;

static const TableWorldTour& Table() { return *tableWorldTour; }
static DataWorldTour& Save() { return dataWorldTour; }

// ---- its stops

static bool IsThere(int hotel, int level) {
	auto* known = HotelDataManager::GetMapDataById(hotel);
	return known && level > 0 && level <= known->total_level;
}

// What was drawn before. If it can't be read, what lies behind the player counts as taken: nothing is given twice.
static std::vector<LevelPlayData> ReadStops() {
	std::vector<LevelPlayData> stops;
	try {
		if (std::string text = Save().GetString("level_play"); !text.empty()) FromJson(text, stops, "level_play");
	} catch (const std::exception& e) {
		Log::Error(e.what());
		stops.assign(static_cast<size_t>(std::clamp(EventManagers::GetCurrentLevel() - 1, 0, Table().maxLevel)),
			{.claimFree = 1, .claimVip = 1});
	}
	return stops;
}
static void SaveStops(const std::vector<LevelPlayData>& stops) { Save().SetString("level_play", ToJson(stops)); }

static bool IsComplete(const std::vector<LevelPlayData>& stops) {
	return stops.size() == static_cast<size_t>(Table().maxLevel) &&
		std::ranges::all_of(stops, [](auto& stop) { return IsThere(stop.hotelId, stop.level); });
}

// What can be drawn in each hotel that the player has reached, but for what is on the list already.
static std::vector<std::pair<int, std::vector<int>>> Candidates(const std::vector<LevelPlayData>& stops) {
	std::vector<std::pair<int, std::vector<int>>> hotels;
	for (auto& each : HotelDataManager::GetListMapData()) {
		int hotel = each.hotel_id;
		auto known = Table().dicLevelData.find("hotel" + std::to_string(hotel));
		if (!HotelDataManager::IsUnLock(hotel) || known == Table().dicLevelData.end()) continue;
		std::vector<int> levels = known->second;
		std::erase_if(levels, [&](int level) {
			auto isThis = [&](auto& stop) { return stop.hotelId == hotel && stop.level == level; };
			return !IsThere(hotel, level) || std::ranges::any_of(stops, isThis);
		});
		if (!levels.empty()) hotels.emplace_back(hotel, levels);
	}
	return hotels;
}

static bool IsUsable(const TableWorldTour& table) {
	if (table.maxLevel < 1 || table.maxLevel > EventManagers::MostStops) return false;
	if (table.reward_data.size() != static_cast<size_t>(table.maxLevel)) return false;
	return table.reward_data.begin()->first == 1 && table.reward_data.rbegin()->first == table.maxLevel;
}
// A tour that is on keeps what it has. What was reached and taken stays, also where a level is gone and another one takes its place.
static void CreatLevelToPlay() {
	if (!IsUsable(Table())) return Log::Error("table_world_tour: there must be gifts for each of 1 to 6 stops");
	std::vector<LevelPlayData> stops = ReadStops();
	if (IsComplete(stops)) return;
	stops.resize(static_cast<size_t>(Table().maxLevel));
	for (auto& stop : stops) {
		if (IsThere(stop.hotelId, stop.level)) continue;
		auto hotels = Candidates(stops);
		if (hotels.empty()) return Log::Error("table_world_tour: there are too few levels for a tour");
		auto& [hotel, levels] = Dice::Any(hotels);
		stop.hotelId = hotel;
		stop.level = Dice::Any(levels);
	}
	SaveStops(stops);
	Save().Level = EventManagers::GetCurrentLevel(); // the server shall know it, too
}

// ---- the event

// What still lies at the stops is the player's, and the second suitcase was paid for.
static void TakeLeftovers() {
	std::vector<GameRewardItem> gifts;
	auto stops = ReadStops();
	auto take = [&](int& claim, std::vector<GameRewardItem> rewards) {
		std::erase_if(rewards, [](auto& gift) { return gift.type == RewardType::HEART_WT; }); // they end with the journey
		if (!rewards.empty() && !std::exchange(claim, 1)) gifts.insert(gifts.end(), rewards.begin(), rewards.end());
	};
	int behind = IsUsable(Table())
		? std::min({EventManagers::GetCurrentLevel() - 1, static_cast<int>(stops.size()), Table().maxLevel})
		: 0;
	for (int i = 0; i < behind; ++i) {
		auto& stop = stops[static_cast<size_t>(i)];
		auto& rewards = EventManagers::RewardsOf(i);
		take(stop.claimFree, rewards.reward_free);
		if (EventManagers::IsVipUser()) take(stop.claimVip, rewards.reward_buy);
	}
	if (gifts.empty()) return;
	SaveStops(stops);
	UIGameReward::Open({.rewards = gifts, .headerText1 = "WorldTour/left_behind"}, {{"change_type", "event_wt_left_behind"}});
}
static void OnWiped() { ChapterManager::ResetScoreOnEventEnd(EventTypeIngame::world_tour); }
static void Heard() {
	CreatLevelToPlay();
	ChapterManager::CountEventCompleteLevel(EventTypeIngame::world_tour, EventManagers::GetCurrentLevel() - 1);
	MapController::AskAgain(AutoPopup::WorldTourLevel);
}
TimedEvent& EventManagers::Tour() {
	static TimedEvent tour({.type = [] { return Table().EVENT_TYPE; },
		.savedRun = []() -> SavedInt& { return Save().EventId; },
		.store = &dataWorldTour,
		.explained = []() -> SavedInt& { return Save().HasSeenIntro; },
		.ending = TakeLeftovers,
		.wiped = OnWiped,
		.wipesAtEnd = true,
		.heard = Heard});
	return tour;
}
Hearts& EventManagers::TravelHearts() {
	static Hearts& hearts = Hearts::Add({.counter = TopBarItem::HeartWT,
		.store = []() -> DataItemBase& { return Save(); },
		.rules =
			[] {
				auto& table = *TableManager::Get().tableGlobal;
				return Hearts::Rules{table.heartMax, table.heartInterval, table.heartUnlimitMax, table.heartCost,
					table.heartBuyNum, table.heartRewardVideoNum};
			},
		.buyPopup = "Prefabs/UI/WorldTour/UIBuyHeartWT",
		.buyReport = "BUY_HEART_WORLD_TOUR",
		.isOn = [] { return Tour().IsOn() && Tour().TimeLeft() > 0; },
		.icon = "heart_wt",
		.run = [] { return Tour().Id(); }});
	return hearts;
}

bool EventManagers::IsOn() { return !GetLevels().empty(); }
int EventManagers::GetMaxLevel() { return Table().maxLevel; }
std::vector<LevelPlayData> EventManagers::GetLevels() {
	if (!Tour().IsOn() || !IsUsable(Table())) return {};
	auto stops = ReadStops();
	return IsComplete(stops) ? stops : std::vector<LevelPlayData>();
}
const RewardStage& EventManagers::RewardsOf(int index) { return Table().reward_data.at(index + 1); }

int EventManagers::GetCurrentLevel() { return std::max<int>(Save().Level, 1); }
std::optional<LevelPlayData> EventManagers::GetCurrentLevelPlay() {
	auto stops = GetLevels();
	size_t index = static_cast<size_t>(GetCurrentLevel() - 1);
	return index < stops.size() ? std::optional(stops[index]) : std::nullopt;
}

void EventManagers::LevelUp() {
	int won = GetCurrentLevel();
	ChapterManager::CountEventCompleteLevel(EventTypeIngame::world_tour, won);
	Save().Level = won + 1;
	Save().HasNewWin = 1;
	PiggyBankManager::AddAmount(false);
	if (won == GetMaxLevel()) GameAnalytics::TrackEvent("MaxLevelWorldTour");
	GameAnalytics::TrackEvent("event_wt_levelup", {{"level", won + 1}});
}
bool EventManagers::HasNewWin() { return Save().HasNewWin && IsOn(); }
void EventManagers::ForgetWin() { Save().HasNewWin = 0; }
void EventManagers::CountLoss() {
	LevelResult level{
		GamePlayManager::currentHotel, GamePlayManager::currentLevel, GamePlayManager::Instance()->currentLevelData};
	AchievementManager::CountLoss(level);
	ChapterManager::CountLoss(level);
}

// ---- gifts

static bool Take(int index, int LevelPlayData::*claim, const char* report) {
	auto stops = EventManagers::GetLevels();
	bool isBehind = index >= 0 && index < EventManagers::GetCurrentLevel() - 1 && index < static_cast<int>(stops.size());
	if (!isBehind || stops[static_cast<size_t>(index)].*claim) return false;
	stops[static_cast<size_t>(index)].*claim = 1;
	SaveStops(stops);
	GameAnalytics::TrackEvent(report, {{"level", EventManagers::GetCurrentLevel()}});
	return true;
}
bool EventManagers::SetClaimFree(int index) { return Take(index, &LevelPlayData::claimFree, "event_wt_claim_free"); }
bool EventManagers::SetClaimVip(int index) { return IsVipUser() && Take(index, &LevelPlayData::claimVip, "event_wt_claim_vip"); }
bool EventManagers::HasGift() {
	auto stops = GetLevels();
	stops.resize(std::min(stops.size(), static_cast<size_t>(GetCurrentLevel() - 1)));
	return std::ranges::any_of(stops, [](auto& stop) { return !stop.claimFree || (IsVipUser() && !stop.claimVip); });
}

bool EventManagers::IsVipUser() { return Save().HasPass == 1; }
std::vector<Offer> EventManagers::GetOffers() {
	return {{.productId = Table().productId,
		.code = "BUY_EVENT_WT",
		.name = "BUY_EVENT_WT_" + std::to_string(Tour().Id()),
		.price = Table().price,
		.sale = Table().sale,
		.canArrive = [] { return IsOn() && !IsVipUser(); },
		.onBought = [] { Save().HasPass = 1; }}};
}

/*
 * Answers what the running level asks about its numbers: the goal and how far it is reached, the
 * rules in force, prices, waits and picture names. The goal functions go through one table, so
 * number, counter, icon and term of a level come from the same row. Prices and picture names are
 * worked out from the rows of UpgradeManager. The waits are drawn from
 * GamePlayDataManager::timeConfig, so that has to hold the level's own times before the first
 * guest is due.
 */
#include "game/level/APIManager.h"
#include "engine/Log.h"
#include "game/base/Dice.h"
#include "game/base/GamePreviousState.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"

// ---- the goal

// The first kind with a number is the goal.
static constexpr struct {
	// The two member pointers pair a number of the level with its counter. The order of the rows
	// matters: with match_keys 3 and gold 500 the goal is the 3 keys, and the gold isn't asked
	// for.
	int LevelData::*goal;
	int LevelDataCount::*score;
	const char *icon, *term;
} goals[]{{&LevelData::match_keys, &LevelDataCount::match_keys, "match_key", "goal_match_key"},
	{&LevelData::smiles, &LevelDataCount::smiles, "smile", "goal_smile"},
	{&LevelData::likes, &LevelDataCount::likes, "like", "goal_like"},
	{&LevelData::gold, &LevelDataCount::gold, "coin", "goal_coin"}, {&LevelData::keys, &LevelDataCount::keys, "key", "goal_key"}};

static auto& GoalOf(const LevelData& level) {
	for (auto& goal : goals)
		if (level.*goal.goal >= 1) return goal;
	// Without a number the last row stands in, so there is a row to return. GetLevelGoal then
	// gives 0, and the functions below test that before they use the row's texts.
	return goals[4];
}
// A number below 0 counts as no goal.
int APIManager::GetLevelGoal(const LevelData& level) { return std::max(level.*GoalOf(level).goal, 0); }
// Without a goal the score is 0 as well, so 0 >= 0 holds in GamePlayManager::CheckGameResult and
// the goal counts as reached.
int APIManager::GetGameScore(const LevelData& level, const LevelDataCount& count) {
	return GetLevelGoal(level) < 1 ? 0 : count.*GoalOf(level).score;
}
std::string APIManager::GetIconGoal(const LevelData& level, const LevelMode& mode) {
	if (GetLevelGoal(level) < 1) return "";
	std::string icon = GoalOf(level).icon;
	return icon == "coin" ? mode.CoinIcon() : icon;
}
std::string APIManager::GetTextGoalLevel(const LevelData& level, const LevelMode& mode) {
	if (GetLevelGoal(level) < 1) return "";
	return (mode.type == LevelModeType::Endless ? "Endless/" : "") + std::string(GoalOf(level).term);
}
std::string APIManager::GetTermHowToReachGoal(const LevelData& level) {
	return GetLevelGoal(level) < 1 ? "" : std::string("lv_") + GoalOf(level).term;
}

// ---- the rules

void APIManager::ShowRules(const LevelData& level, Object& missKey, Object& missOrder, Object& trash) {
	// The numbers are switches, not allowances: with 3 as with 1, GamePlayManager takes the first
	// slip as a broken rule.
	missKey.SetActive(level.no_banished > 0);
	missOrder.SetActive(level.no_expire > 0);
	trash.SetActive(level.no_trash > 0);
}
const APIManager::BrokenRule* APIManager::GetBrokenRule(GamePreviousState reason) {
	static const std::map<GamePreviousState, BrokenRule> rules{
		{GamePreviousState::MissKey, {"missKey", "SecondChance/miss_key", "lv_goal_miss_key"}},
		{GamePreviousState::MissOrder, {"missOrder", "SecondChance/miss_order", "lv_goal_miss_order"}},
		{GamePreviousState::Trash, {"iconTrash", "SecondChance/trash", "lv_goal_trash"}}};
	// The map lives until the program ends, so the caller may keep the pointer.
	auto found = rules.find(reason);
	return found == rules.end() ? nullptr : &found->second;
}

const char* APIManager::GetEndText(bool isTimeUp) { return isTimeUp ? "SecondChance/no_time" : "SecondChance/no_guests"; }

// ---- prices

static int ByMood(BubbleStatus mood, int happy, int sad, int angry) {
	switch (mood) {
	case BubbleStatus::Happy: return happy;
	case BubbleStatus::Sad: return sad;
	case BubbleStatus::Angry: return angry;
	default: return 0;
	}
}
int APIManager::GetPriceFood(const FoodInfor& food, BubbleStatus mood) {
	int price = 0;
	// A dish costs the sum of what its upgrades bring: happy prices of 5 and 3 make 8. A name
	// without a row adds nothing.
	for (auto& name : food.priceFoodByUpgrade)
		if (auto row = UpgradeManager::GetUpgradeData(name))
			price += ByMood(mood, row->foodPrice, row->foodSadPrice, row->foodAngryPrice);
	return price;
}
static const UpgradeData& RoomRow(const std::string& room) {
	// It has to be static, because a reference to it is returned.
	static const UpgradeData none;
	if (auto row = UpgradeManager::GetUpgradeData(room)) return *row;
	Log::Error("no upgrade row for the room " + room);
	return none;
}
int APIManager::GetPriceRoomCheckIn(const std::string& room, BubbleStatus mood, bool matchedRoom) {
	const UpgradeData& row = RoomRow(room);
	// The bonus for the right room is added whatever the mood.
	return ByMood(mood, row.checkinPrice, row.checkinSadPrice, row.checkinAngryPrice) + (matchedRoom ? row.checkinBonus : 0);
}
int APIManager::GetPriceRoomCheckOut(const std::string& room, BubbleStatus mood) {
	const UpgradeData& row = RoomRow(room);
	return ByMood(mood, row.checkoutPrice, row.checkoutSadPrice, row.checkoutAngryPrice);
}

// ---- times

static const TimeConfig& Times() { return GamePlayDataManager::timeConfig; }
// The -1 keeps the maximum itself out: 3 and 6 give 3, 4 or 5. The other waits are drawn the same
// way.
int APIManager::GetTimeInitCus() { return Dice::Between(Times().timeInitCusMin, Times().timeInitCusMax - 1); }
int APIManager::GetTimeInitSpecialCus() {
	return Dice::Between(Times().timeInitCusSpecialMin, Times().timeInitCusSpecialMax - 1);
}
int APIManager::GetTimeDelayCallNextOrder() {
	return Dice::Between(Times().minTimeCallNextOrder, Times().maxTimeCallNextOrder - 1);
}
int APIManager::GetTimeSleep() { return Dice::Between(Times().timeCusSleepMin, Times().timeCusSleepMax - 1); }

std::string APIManager::GetTimeFormat(int seconds) {
	// Below a minute there is no colon: 45 gives "45". From 60 on the seconds have two digits, so
	// 600 gives "10:00".
	if (seconds < 60) return std::to_string(seconds);
	return std::to_string(seconds / 60) + (seconds % 60 > 9 ? ":" : ":0") + std::to_string(seconds % 60);
}

// ---- pictures

int APIManager::GetLevelUpgradeByConfigName(const std::string& upgradeName) {
	auto row = UpgradeManager::GetUpgradeData(upgradeName);
	return row ? row->level : 1;
}
std::string APIManager::GetNameFoodCustom(const FoodInfor& food) {
	std::string name = food.foodImage;
	// Each round appends to the name made so far, so the order of the list is part of the file
	// name: "cake" with levels 2 and 3 becomes "cake-2-3".
	for (auto& upgrade : food.loadFoodByUpgrade) name = GetNameResourceByUpgrade(name, upgrade);
	return name;
}
std::string APIManager::GetNameResourceByUpgrade(const std::string& imageName, const std::string& upgradeName) {
	return imageName + "-" + std::to_string(GetLevelUpgradeByConfigName(upgradeName));
}

#include "game/player/GameUtils.h"
#include "engine/Scenes.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataManager.h"
#include "game/data/DataMiniGame.h"
#include "game/data/DataOcean.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/HotelDataManager.h"

// ---- rewards

static std::map<RewardType, void (*)(int)>& FeatureKinds() {
	static std::map<RewardType, void (*)(int)> kinds;
	return kinds;
}
void GameUtils::AddRewardKind(RewardType type, void (*grant)(int)) { FeatureKinds()[type] = grant; }

static int HotelOf(const GameRewardItem& reward) {
	return reward.hotel_id == -1 ? HotelDataManager::GetNewestUnlockedHotelId() : reward.hotel_id;
}
static std::optional<BoostType> MiniGameBoosterOf(RewardType type) {
	switch (type) {
	case RewardType::MINI_GAME_RESET: return BoostType::MiniGameReset;
	case RewardType::MINI_GAME_UNDO: return BoostType::MiniGameUndo;
	case RewardType::MINI_GAME_ADD_TUBE: return BoostType::MiniGameAddTube;
	case RewardType::MINI_GAME_HINT: return BoostType::MiniGameHint;
	default: return std::nullopt;
	}
}

void GameUtils::SaveGameRewardItem(const GameRewardItem& reward, bool raiseEvent, const AnalyticsData& data) {
	DataManager& stores = DataManager::Get();
	int number = reward.number;
	switch (reward.type) {
	case RewardType::Coin: return CurrencyManager::AddCoin(HotelOf(reward), number, raiseEvent, data);
	case RewardType::Gem: return CurrencyManager::AddGem(number, raiseEvent, data);
	case RewardType::InfiniteLives: return HeartManager::AddUnlimit(number);
	case RewardType::HEART: return HeartManager::AddHeart(number);
	case RewardType::CARD_FASHION: return CurrencyManager::AddFashionCard(number, data);
	case RewardType::CARD_DECO: return CurrencyManager::AddCardDeco(number, data);
	case RewardType::SUPER_STAFF_UNLIMIT:
		return CurrencyManager::AddBoostUnlimit(BoostType::SuperStaff, number, raiseEvent, data);
	case RewardType::SUPER_MACHINE_UNLIMIT:
		return CurrencyManager::AddBoostUnlimit(BoostType::SuperMachines, number, raiseEvent, data);
	case RewardType::DOUBLE_INCOME_UNLIMIT:
		return CurrencyManager::AddBoostUnlimit(BoostType::DoubleIncome, number, raiseEvent, data);
	case RewardType::DoubleCandy: return CurrencyManager::AddBooster(BoostType::DoubleCandy, number, raiseEvent, data);
	case RewardType::RUBY: return stores.minigame.AddRuby(number, raiseEvent, data);
	case RewardType::TICKET_MINI_GAME: return stores.minigame.AddTicket(number, raiseEvent, data);
	case RewardType::MINI_GAME_STONE: return stores.minigame.AddStone(number, raiseEvent, data);
	case RewardType::Candy: return stores.halloween.AddCandy(number, data, raiseEvent);
	case RewardType::FISH_CARD: return stores.ocean.AddFishCard(number, raiseEvent, data);
	case RewardType::SEASHELL: return stores.ocean.AddSeashell(number, raiseEvent, data);
	default: break;
	}
	if (auto booster = BoosterOf(reward.type)) return CurrencyManager::AddBooster(*booster, number, raiseEvent, data);
	if (auto booster = MiniGameBoosterOf(reward.type))
		return stores.minigame.AddMiniGameBooster(*booster, number, raiseEvent, data, CURRENCY_CHANGE_TYPE::EARN);
	if (auto kind = FeatureKinds().find(reward.type); kind != FeatureKinds().end()) kind->second(number);
}
void GameUtils::SaveListGameRewardItem(const std::vector<GameRewardItem>& rewards, bool raiseEvent, const AnalyticsData& data) {
	for (auto& reward : rewards) SaveGameRewardItem(reward, raiseEvent, data);
}

void GameUtils::MinusGameRewardItem(const GameRewardItem& reward, bool raiseEvent, const AnalyticsData& data) {
	if (reward.type == RewardType::Coin)
		CurrencyManager::CostCoin(HotelOf(reward), reward.number, data);
	else if (reward.type == RewardType::Gem)
		CurrencyManager::CostGem(reward.number, data);
	else if (auto booster = BoosterOf(reward.type))
		CurrencyManager::MinusBooster(*booster, reward.number, data, raiseEvent);
}

void GameUtils::SaveForceGameReward(const GameRewardItem& reward, const AnalyticsData& data) {
	if (reward.number < 0) return;
	switch (reward.type) {
	case RewardType::Coin: return CurrencyManager::SetCoin(reward.hotel_id, reward.number, data);
	case RewardType::Gem: return CurrencyManager::SetGem(reward.number, true, data);
	case RewardType::InfiniteLives: return HeartManager::SetUnlimit(reward.number);
	case RewardType::CARD_FASHION: return CurrencyManager::SetFashionCard(reward.number, data);
	case RewardType::CARD_DECO: return CurrencyManager::SetCardDeco(reward.number, data);
	case RewardType::SuperStaff:
	case RewardType::Rocket:
	case RewardType::Genie:
	case RewardType::SuperMachines:
	case RewardType::DoubleIncome: return CurrencyManager::SetBooster(*BoosterOf(reward.type), reward.number, true, data);
	default: return;
	}
}

std::string GameUtils::GetRewardIcon(const GameRewardItem& reward) {
	static constexpr const char* icons[]{"coin", "gem", "boost_superstaff", "icon_small_rocket", "boost_gin", "boost_machine",
		"boost_doubleprofit", "ininity-heart", "iconCus", "iconTime", "boost_second_chance", "heart", "card_fashion", "card_deco",
		"waiter_1_blue", "world_tour_infinity", "card_super_machine", "card_double_income", "card_super_staff", "card_rocket",
		"card_genie", "tulip_infinity", "boost_superstaff_unlimit", "boost_machine_unlimit", "boost_doubleprofit_unlimit", "ruby",
		"ticket_mini_game", "minigame_reset_icon", "minigame_undo_icon", "minigame_addtube_icon", "mini_game_hint",
		"mini_game_stone", "pumpkin-reward", "candy", "double_candy", "fish_card", "seashell", "pearl"};
	size_t type = static_cast<size_t>(reward.type);
	if (type >= std::size(icons)) return "";
	return reward.type == RewardType::Coin ? icons[type] + std::to_string(HotelOf(reward)) : icons[type];
}

std::string GameUtils::GetRewardText(const GameRewardItem& reward) {
	switch (reward.type) {
	case RewardType::InfiniteLives:
	case RewardType::HEART_WT:
	case RewardType::HEART_TULIP:
	case RewardType::SUPER_STAFF_UNLIMIT:
	case RewardType::SUPER_MACHINE_UNLIMIT:
	case RewardType::DOUBLE_INCOME_UNLIMIT: return GetTimeString(reward.number);
	case RewardType::SuperStaff:
	case RewardType::Rocket:
	case RewardType::Genie:
	case RewardType::SuperMachines:
	case RewardType::DoubleIncome:
	case RewardType::DoubleCandy: return "x" + std::to_string(reward.number);
	default: return std::to_string(reward.number);
	}
}

// ---- what is open

static bool HasReached(int hotel, int level) {
	DataCurrency& store = DataManager::Get().currency;
	return (hotel == 1 || store.IsUnLock(hotel)) && store.GetLevelMap(hotel) >= level;
}
bool GameUtils::IsFeatureUnlocked(const UnlockData& rule) { return HasReached(rule.hotel, rule.level - 1); }
bool GameUtils::IsFeatureUnlockedCompleteLevel(const UnlockData& rule) { return HasReached(rule.hotel, rule.level); }
bool GameUtils::IsFeatureActiveBtn(const UnlockData& rule) {
	if (rule.hotel_btn == -1 || rule.level_btn == -1) return IsFeatureUnlocked(rule);
	return HasReached(rule.hotel_btn, rule.level_btn - 1);
}
int GameUtils::GetTotalStars() {
	int stars = 0;
	for (auto& hotel : HotelDataManager::GetListMapData())
		if (DataManager::Get().currency.IsUnLock(hotel.hotel_id))
			stars += DataManager::Get().currency.GetLevelMap(hotel.hotel_id);
	return stars;
}

// ---- times

// Replaces "%mm" by two digits, else "%m" by as few as needed. True if there was one of them.
static bool FillUnit(std::string& format, char letter, int value) {
	std::string token = {'%', letter, letter}, number = std::to_string(value);
	if (format.find(token) != format.npos) {
		if (number.size() < 2) number = "0" + number;
	} else
		token.pop_back();
	bool found = false;
	for (size_t at = format.find(token); at != format.npos; at = format.find(token, at + number.size())) {
		format.replace(at, token.size(), number);
		found = true;
	}
	return found;
}
std::string GameUtils::GetTimeString(std::string format, int seconds) {
	seconds = std::max(seconds, 0); // a clock that was set back
	int hours = seconds / 3600, minutes = seconds / 60;
	if (FillUnit(format, 'd', seconds / 86400)) hours %= 24;
	if (FillUnit(format, 'h', hours)) minutes %= 60;
	if (FillUnit(format, 'm', minutes)) seconds %= 60;
	FillUnit(format, 's', seconds);
	return format;
}
std::string GameUtils::GetTimeString(int seconds) {
	std::string text;
	for (auto [value, unit] : {std::pair(seconds / 3600, "h"), {seconds % 3600 / 60, "m"}, {seconds % 60, "s"}})
		if (value > 0) text += std::to_string(value) + unit;
	return text;
}

static std::string ByLength(int seconds, const char* days, const char* hours, const char* minutes, const char* few) {
	return GameUtils::GetTimeString(seconds >= 86400 ? days : seconds >= 3600 ? hours : seconds >= 60 ? minutes : few, seconds);
}
std::string GameUtils::GetTimeStringFormat(int seconds) {
	return ByLength(seconds, "%ddd %hhh", "%hhh %mmm", "%mmm %sss", "%sss");
}
std::string GameUtils::GetTimeStringFormat2(int seconds) {
	return ByLength(seconds, "%ddd %hhh", "%hhh %mmm %sss", "%mmm %sss", "%sss");
}
std::string GameUtils::GetTimeStringFormat3(int seconds) { return ByLength(seconds, "%dd:%hh", "%hh:%mm:%ss", "%mm:%ss", "%ss"); }

// ---- where we are

bool GameUtils::InSceneMap() { return Scenes::ActiveName() == "Map"; }
bool GameUtils::InSceneGamePlay() { return Scenes::ActiveName() == "GamePlay"; }

/*
 * Rewards are handled here by looking up the row of their type in RewardKinds and calling what
 * that row supplies, so kinds differ by their row and not by code here. Feature locks compare a
 * rule's hotel and level with the progress saved in DataCurrency. Times are written by filling the
 * tokens of a format from the largest unit down, and the named formats only pick a format by
 * length. The rest compares version numbers, filters text by Unicode category and asks which scene
 * is active.
 */
#include "game/player/GameUtils.h"
#include <sstream>
#include <utf8proc.h>
#include "engine/Scenes.h"
#include "engine/Utf8.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/MapTables.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"

// ---- rewards

void GameUtils::AddRewardKind(RewardKind kind) { RewardKinds::Add(std::move(kind)); }

std::vector<GameRewardItem> GameUtils::GetRewardFromServer(const std::string& json) {
	std::vector<GameRewardItem> rewards;
	Guarded(nullptr, "rewards", [&] { FromJson(json, rewards, "rewards"); });
	std::erase_if(rewards, [](auto& reward) { return !reward.IsShown(); });
	return rewards;
}

// Coins without a hotel, marked by -1, go to the newest open one. That is looked up at each call,
// so the answer changes once the player opens another hotel.
int GameUtils::GetRewardHotel(const GameRewardItem& coins) {
	return coins.hotel_id == -1 ? HotelDataManager::GetNewestUnlockedHotelId() : coins.hotel_id;
}

void GameUtils::SaveGameRewardItem(const GameRewardItem& reward, bool raiseEvent, const AnalyticsData& data) {
	auto& grant = RewardKinds::Of(reward.type).grant;
	// A kind without a grant leaves before it is counted as a deed.
	if (!grant) return;
	Deeds::Count();
	Guarded(nullptr, "reward", [&] { grant(reward, raiseEvent, data); }); // one that fails doesn't take the others with it
}
void GameUtils::SaveListGameRewardItem(const std::vector<GameRewardItem>& rewards, bool raiseEvent, const AnalyticsData& data) {
	for (auto& reward : rewards)
		if (reward.IsShown()) SaveGameRewardItem(reward, raiseEvent, data); // a present never takes anything
}
// Unlike granting, this counts no deed and isn't guarded: what take throws reaches the caller.
void GameUtils::MinusGameRewardItem(const GameRewardItem& reward, bool raiseEvent, const AnalyticsData& data) {
	if (auto& take = RewardKinds::Of(reward.type).take) take(reward, raiseEvent, data);
}
void GameUtils::SaveForceGameReward(const GameRewardItem& reward, const AnalyticsData& data) {
	if (auto& set = RewardKinds::Of(reward.type).set; set && reward.number >= 0) set(reward, true, data);
}

std::string GameUtils::GetRewardIcon(const GameRewardItem& reward) {
	const RewardKind& kind = RewardKinds::Of(reward.type);
	return kind.iconOf ? kind.iconOf(reward) : kind.icon;
}
std::string GameUtils::GetRewardText(const GameRewardItem& reward) {
	switch (RewardKinds::Of(reward.type).written) {
	case RewardText::Duration: return GetTimeString(reward.number);
	case RewardText::Times: return "x" + std::to_string(reward.number);
	default: return std::to_string(reward.number);
	}
}

// ---- what is open

static bool HasReached(int hotel, int level) {
	DataCurrency& store = DataManager::Get().currency;
	// Hotel 1 counts as open even if it isn't saved as such, but its level is checked like the
	// others'.
	return (hotel == 1 || store.IsUnLock(hotel)) && store.GetLevelMap(hotel) >= level;
}
// A level may be played once the one before it is won: a rule for level 5 opens at a saved level
// of 4.
bool GameUtils::IsFeatureUnlocked(const UnlockData& rule) { return HasReached(rule.hotel, rule.level - 1); }
bool GameUtils::IsFeatureUnlockedCompleteLevel(const UnlockData& rule) { return HasReached(rule.hotel, rule.level); }
bool GameUtils::IsFeatureActiveBtn(const UnlockData& rule) {
	// If either half of the button's own rule is missing, the button follows the feature.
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
	// The long token goes first, since "%m" is also found inside "%mm" and would leave a stray
	// letter behind. In a format with both, only the long one is filled.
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
// Units must be filled from days down, because each one that was found trims the next. 90000
// seconds are 25 hours: "%hh:%mm" gives "25:00", but "%dd %hh" gives "01 01".
std::string GameUtils::GetTimeString(std::string format, int seconds) {
	seconds = std::max(seconds, 0); // a clock that was set back
	int hours = seconds / 3600, minutes = seconds / 60;
	if (FillUnit(format, 'd', seconds / 86400)) hours %= 24;
	if (FillUnit(format, 'h', hours)) minutes %= 60;
	if (FillUnit(format, 'm', minutes)) seconds %= 60;
	FillUnit(format, 's', seconds);
	return format;
}
// Hours are the largest unit and run on, so 90000 gives "25h". Zero or less gives an empty text.
std::string GameUtils::GetTimeString(int seconds) {
	std::string text;
	for (auto [value, unit] : {std::pair(seconds / 3600, "h"), {seconds % 3600 / 60, "m"}, {seconds % 60, "s"}})
		if (value > 0) text += std::to_string(value) + unit;
	return text;
}

static std::string ByLength(int seconds, const char* days, const char* hours, const char* minutes, const char* few) {
	return GameUtils::GetTimeString(seconds >= 86400 ? days : seconds >= 3600 ? hours : seconds >= 60 ? minutes : few, seconds);
}
// Only one zero goes, so "00s" becomes "0s" and "10h 05m" stays as it is.
static std::string WithoutZero(std::string text) { // "1d 03h"
	return text[0] == '0' ? text.substr(1) : text;
}
// In "%hhh" the first two letters belong to the token, and the third stays as the unit behind the
// number.
std::string GameUtils::GetTimeStringFormat(int seconds) {
	return WithoutZero(ByLength(seconds, "%ddd %hhh", "%hhh %mmm", "%mmm %sss", "%sss"));
}
std::string GameUtils::GetTimeStringFormat2(int seconds) {
	// Below a day, hours keep their seconds: 3725 gives "1h 02m 05s", where GetTimeStringFormat
	// gives "1h 02m".
	return WithoutZero(ByLength(seconds, "%ddd %hhh", "%hhh %mmm %sss", "%mmm %sss", "%sss"));
}
std::string GameUtils::GetTimeStringFormat3(int seconds) { return ByLength(seconds, "%dd:%hh", "%hh:%mm:%ss", "%mm:%ss", "%ss"); }

// ---- texts

bool GameUtils::IsNeedUpdateVersion(const std::string& present, const std::string& newest) {
	auto parts = [](const std::string& version) {
		std::vector<int> numbers;
		std::istringstream text(version);
		for (std::string part; std::getline(text, part, '.');) numbers.push_back(std::atoi(part.c_str()));
		return numbers;
	};
	// Vectors compare number by number, so 10 beats 9. If one is the beginning of the other, the
	// shorter is older: "1.9" comes before "1.9.0". A part that doesn't begin with a number counts
	// as 0.
	return parts(present) < parts(newest);
}

std::string GameUtils::WithoutSpecialChars(const std::string& text) {
	return Utf8::Only(text, [](int code) {
		auto kind = utf8proc_category(code);
		// The letter categories lie side by side from LU to LO. Combining marks are outside them,
		// so an accent with a code point of its own is dropped, while a letter that includes its
		// accent stays.
		bool isLetter = kind >= UTF8PROC_CATEGORY_LU && kind <= UTF8PROC_CATEGORY_LO;
		return isLetter || kind == UTF8PROC_CATEGORY_ND || kind == UTF8PROC_CATEGORY_ZS;
	});
}

// ---- where we are

bool GameUtils::InSceneMap() { return Scenes::ActiveName() == "Map"; }
bool GameUtils::InSceneGamePlay() { return Scenes::ActiveName() == "GamePlay"; }

/*
 * Turns what happens in the game into scores for the chapters' quests. An event arrives by a
 * signal that ListenToOthers connects, or by a direct call to a Count function, and is translated
 * into one or more kinds by name. Add, Set or the function itself then has Each find the unclaimed
 * quests of that kind, and SetScore writes to dataChapter. CatchUp instead derives scores from the
 * other saves. A new kind needs a row in All or a call to Know, and something that counts it under
 * the same name.
 */
#include "game/quests/chapters/CountType.h"
#include <set>
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/player/CurrencyManager.h"
#include "game/quests/achievements/DataAchievement.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/services/AllAdsManager.h"
#include "game/upgrades/UpgradeShop.h"

// The list lives in a function, so it exists as soon as anyone calls Know or Of. The event and
// minigame kinds counted further down have no row here: unless Know adds them, Of finds nothing
// and DropUnknown removes their quests.
static std::vector<CountType>& All() {
	using enum GoActionChapter;
	static std::vector<CountType> kinds{
		{"gp_count_level_wins", 0, "achi_win", play_popup},
		{"gp_complete_level_in_hotel", 1, "achi_win", play_popup},
		{"gp_upgrade_item", 2, "achi_upgrade", upgrade_popup},
		{"gp_earn_coin", 3, "achi_coin", play_popup},
		{"gp_earn_coin_in_hotel", 4, "achi_coin", play_popup},
		{"gp_clean_room", 5, "achi_clean", play_popup},
		{"gp_clean_room_in_hotel", 6, "achi_clean", play_popup},
		{"gp_earn_heart", 7, "achi_heart", play_popup},
		{"gp_earn_heart_in_hotel", 8, "achi_heart", play_popup},
		{"gp_earn_like", 9, "like", play_popup},
		{"gp_earn_like_in_hotel", 10, "like", play_popup},
		{"gp_serve_food_in_hotel", 11, "", play_popup},
		{"gp_complete_level_streak", 12, "achi_win", play_popup},
		{"boost_use_specific", 13, "achi_boost", play_popup},
		{"boost_use_any", 14, "achi_boost", play_popup},
		{"boost_buy_specific", 15, "achi_boost", shop_popup},
		{"boost_buy_any", 16, "achi_boost", shop_popup},
		{"watch_ad", 17, "film", watch_ads_popup},
		{"watch_ad_double", 18, "film", play_popup},
		{"watch_ad_luckybox", 19, "film", luckybox_popup},
		{"backpack_convert_boost_any", 25, "backpack", backpack_popup},
		{"backpack_convert_boost_specific", 26, "backpack", backpack_popup},
		{"achievement_complete", 27, "achievements", achievement_popup},
		{"daily_quest_complete_quest", 28, "today", dailyquest_popup},
		{"daily_bonus_claim_reward", 29, "gift", dailybonus_quest},
		{"daily_bonus_claim_reward_multidays", 30, "gift", dailybonus_quest},
		{"gem_earn", 43, "gem", achievement_popup},
		{"gem_spend", 44, "gem", shop_popup},
	};
	return kinds;
}
// This may move the whole list, so a pointer from Of mustn't be kept across a call.
void CountType::Know(CountType kind) { All().push_back(std::move(kind)); }
const CountType* CountType::Of(const ConfigCount& quest) {
	auto kind = std::ranges::find_if(All(), [&](auto& row) {
		// The table may use the name or the number: "gp_earn_coin" and "3" find the same row. A
		// row with an event also needs that event_type, one without fits any. The first match
		// wins.
		bool isCalledSo = quest.count_type.text == row.name || quest.count_type.text == std::to_string(row.number);
		return isCalledSo && (row.event == EventTypeIngame{} || static_cast<int>(row.event) == quest.event_type);
	});
	return kind == All().end() ? nullptr : &*kind;
}

// ---- who counts them

static const std::vector<ChapterData>& Chapters() { return tableChapter->configs; }
static DataChapter& Save() { return dataChapter; }

static void SetScore(const QuestItem& quest, int score) {
	// The score is the new total, not an addition; Add has summed it before. An equal score isn't
	// written again.
	if (score != Save().GetQuestDataById(quest.quest_id).cs) Save().AddScoreForQuest(quest.quest_id, score, true);
}

// Every quest that counts such a thing, and may count now.
static void Each(const std::string& kind, const std::function<void(const QuestItem&)>& visit) {
	auto present = static_cast<size_t>(ChapterManager::GetCurrentChapterConfigIndex());
	for (auto& chapter : Chapters())
		for (auto& quest : chapter.list_quest) {
			// With the first chapter present, a quest of the second counts already, unless its
			// add_when_open is 1: that holds it back until its own chapter is the present one.
			bool waits = quest.config_count.add_when_open == 1 && &chapter != &Chapters()[present];
			if (quest.config_count.count_type.text == kind && !waits && !ChapterManager::IsClaimed(quest)) visit(quest);
		}
}
using Filter = std::function<bool(const ConfigCount&)>;
static void Add(const std::string& kind, int amount, const Filter& matches = {}) {
	Each(kind, [&](auto& quest) {
		if (!matches || matches(quest.config_count)) SetScore(quest, Sum(ChapterManager::GetProgress(quest).score, amount));
	});
}
// Unlike Add this replaces the score, so it can also fall. It is for kinds whose score is a level
// or a day, not a sum.
static void Set(const std::string& kind, int score, const Filter& matches = {}) {
	Each(kind, [&](auto& quest) {
		if (!matches || matches(quest.config_count)) SetScore(quest, score);
	});
}
static Filter InHotel(int hotel) {
	return [hotel](auto& count) { return count.hotel == hotel; };
}
static Filter OfKind(const std::string& boost) {
	return [boost](auto& count) { return count.boost_type == boost; };
}

// One win feeds many kinds. Level quests of a hotel take the number of the level as their score,
// while win quests add 1. There hotel 0 accepts any hotel: a win in hotel 2 counts for quests with
// 0 and 2, not for those with 3.
void ChapterManager::CountWin(const LevelResult& level) {
	auto inHotel = InHotel(level.hotel);
	int coins = level.reward.Total();
	Set("gp_complete_level_in_hotel", level.level, inHotel);
	Add("gp_count_level_wins", 1, [&](auto& count) { return count.hotel == 0 || count.hotel == level.hotel; });
	Add("gp_complete_level_streak", 1);
	Add("gp_earn_like", level.count.likes);
	Add("gp_earn_like_in_hotel", level.count.likes, inHotel);
	Add("gp_earn_heart", level.count.smiles);
	Add("gp_earn_heart_in_hotel", level.count.smiles, inHotel);
	Add("gp_earn_coin", coins);
	Add("gp_earn_coin_in_hotel", coins, inHotel);
}
void ChapterManager::CountLoss(const LevelResult&) {
	Each("gp_complete_level_streak", [](auto& quest) {
		// A streak that is finished but not yet claimed survives a loss: with a goal of 5, three
		// wins fall to 0 and five stay.
		if (!CanClaim(quest)) SetScore(quest, 0);
	});
}
void ChapterManager::Count(const std::string& kind) { Add(kind, 1); }
static Filter OfEvent(EventTypeIngame event) {
	return [event](auto& count) { return count.event_type == static_cast<int>(event); };
}
void ChapterManager::CountEventCompleteLevel(EventTypeIngame event, int level) {
	Each("event_complete_level", [&](auto& quest) {
		// The higher one stays, so winning level 4 after level 7 changes nothing.
		if (OfEvent(event)(quest.config_count)) SetScore(quest, std::max(GetProgress(quest).score, level));
	});
}
void ChapterManager::ResetScoreOnEventEnd(EventTypeIngame event) { ResetScoreOnLoseEvent(event, 0); }
void ChapterManager::ResetScoreOnLoseEvent(EventTypeIngame event, int level) {
	Each("event_complete_level", [&](auto& quest) {
		// A quest that has reached its goal keeps its score and can still be claimed.
		if (OfEvent(event)(quest.config_count) && !CanClaim(quest)) SetScore(quest, level);
	});
}
void ChapterManager::CountServeFoodInHotel(int hotel, const std::map<std::string, int>& dishes) {
	Each("gp_serve_food_in_hotel", [&](auto& quest) {
		auto& count = quest.config_count;
		if (count.hotel != hotel) return;
		int served = GetProgress(quest).score;
		// The set drops repeated names: if two of the three are the same dish and 3 of it were
		// served, the score grows by 3, not 6.
		for (auto& name : std::set{count.food_name_0, count.food_name_1, count.food_name_2})
			if (auto dish = dishes.find(name); dish != dishes.end()) served = Sum(served, dish->second);
		SetScore(quest, served);
	});
}
static void CountCleanRoom() {
	if (GamePlayManager::currentMode != LevelModeType::Normal) return;
	Add("gp_clean_room", 1);
	Add("gp_clean_room_in_hotel", 1, InHotel(GamePlayManager::currentHotel));
}
static void CountUpgrade(int hotel, const UpgradeData& level) {
	// The score is one less than the level: level 1 gives 0, level 3 gives 2. CatchUp has to
	// subtract the same.
	Set("gp_upgrade_item", level.level - 1, [&](auto& count) { return count.item_id == level.id && count.hotel == hotel; });
}

static void CountBoosterUse(BoostType type, int) {
	Add("boost_use_any", 1);
	Add("boost_use_specific", 1, OfKind(ToName(type)));
}
static void CountBoosterBuy(BoostType type, int number) {
	Add("boost_buy_any", number);
	Add("boost_buy_specific", number, OfKind(ToName(type)));
}
static void CountCards(BoostType type, int number) {
	// The specific quests are matched by the word in boost_type, which is "Card" before the name
	// of the type, with SuperMachines as the exception.
	Add("backpack_convert_boost_any", number);
	Add("backpack_convert_boost_specific", number,
		OfKind(type == BoostType::SuperMachines ? "CardSuperMachine" : "Card" + ToName(type)));
}
static void CountVideo(const std::string& place) {
	// This has to come first, as the name also begins with ClaimX2 and would count as doubled
	// below. Other videos can count for two kinds: "GameWinX2" adds to both watch_ad and
	// watch_ad_double.
	if (place == "ClaimX2DailyBonus") return;
	Add("watch_ad", 1);
	if (place == "GameWinX2" || place.starts_with("ClaimX2")) Add("watch_ad_double", 1);
	if (place == "BubbleAdsMap") Add("watch_ad_luckybox", 1);
}
static void CountGemEarn(int number) { Add("gem_earn", number); }
static void CountGemSpend(int number) { Add("gem_spend", number); }

void ChapterManager::CountAchievementComplete(int step) {
	Add("achievement_complete", 1, [step](auto& count) { return count.level == step; });
}
void ChapterManager::CountDailyQuestComplete() { Add("daily_quest_complete_quest", 1); }
static Filter OfGame(int game) {
	return [game](auto& count) { return count.game_id == game; };
}
void ChapterManager::CountMinigamePlay(int game) {
	Add("minigame_play_any", 1);
	Add("minigame_play_specific", 1, OfGame(game));
}
void ChapterManager::CountMinigamePlayReachScore(int score, int game) {
	// The scores of separate games add up: 300 and then 400 give 700.
	Add("minigame_reach_score", score);
	Add("minigame_reach_score_specific", score, OfGame(game));
}
void ChapterManager::CountMinigameReachBestScoreMulti() { Add("minigame_reach_best_score_multi", 1); }
void ChapterManager::CountMinigameBuyItemShop(int number) { Add("minigame_buy_item_shop", number); }
void ChapterManager::CountBoostUseMinigame() { Add("minigame_use_boost", 1); }

// One kind counts the claims, however far apart they are. The other takes the number of the
// claimed day, so day 3 gives 3.
static void CountDailyBonusClaim(int day) {
	Add("daily_bonus_claim_reward_multidays", 1);
	Set("daily_bonus_claim_reward", day);
}

void ChapterManager::ListenToOthers() {
	GamePlayManager::onRoomCleaned.Add<&CountCleanRoom>();
	UpgradeShop::Bought.Add<&CountUpgrade>();
	CurrencyManager::BoosterUsed.Add<&CountBoosterUse>();
	CurrencyManager::BoosterBought.Add<&CountBoosterBuy>();
	CurrencyManager::BoosterMade.Add<&CountCards>();
	CurrencyManager::GemsEarned.Add<&CountGemEarn>();
	CurrencyManager::GemsSpent.Add<&CountGemSpend>();
	AllAdsManager::Watched.Add<&CountVideo>();
	DailyBonusManager::Claimed.Add<&CountDailyBonusClaim>();
}

void ChapterManager::CatchUp() {
	// An achievement whose cls is 3 counts for quests that ask for level 1, 2 or 3, but not for 4.
	auto steps = [](int least) {
		auto reached = [=](auto& row) { return dataAchievement.GetModel(row.id).cls >= least; };
		return static_cast<int>(std::ranges::count_if(tableAchievement->configs, reached));
	};
	for (auto& chapter : Chapters())
		for (auto& quest : chapter.list_quest) {
			auto& count = quest.config_count;
			// The score counted so far is a lower bound for levels and upgrades, so what the saves
			// say can raise it but not lower it.
			int score = GetProgress(quest).score;
			if (count.count_type.text == "gp_complete_level_in_hotel")
				SetScore(quest, std::max(score, DataManager::Get().currency.GetLevelMap(count.hotel)));
			if (count.count_type.text == "gp_upgrade_item") {
				int level = DataManager::Get().GetDataHotel(count.hotel)->upgrade.GetModel(count.item_id)->level;
				SetScore(quest, std::max(score, level - 1));
			}
			if (count.count_type.text == "achievement_complete") SetScore(quest, steps(count.level));
		}
}

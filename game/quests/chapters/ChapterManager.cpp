#include "game/quests/chapters/ChapterManager.h"
#include <set>
#include "game/data/DataAchievement.h"
#include "game/data/DataChapter.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/services/AllAdsManager.h"
#include "game/upgrades/UpgradeShop.h"

static const std::vector<ChapterData>& Chapters() { return TableManager::Get().tableChapter->configs; }
static DataChapter& Save() { return DataManager::Get().chapter; }

// ---- where the player is

int ChapterManager::GetCurrentChapterConfigIndex() {
	int last = static_cast<int>(Chapters().size()) - 1;
	return std::clamp(DataManager::Get().common.LastClaimedChapterIndex + 1, 0, std::max(last, 0));
}
static const std::vector<QuestItem>& QuestsOf(int chapter) {
	static const std::vector<QuestItem> none;
	bool exists = chapter >= 0 && chapter < static_cast<int>(Chapters().size());
	return exists ? Chapters()[static_cast<size_t>(chapter)].list_quest : none;
}

Progress ChapterManager::GetProgress(const QuestItem& quest) {
	return {Save().GetQuestDataById(quest.quest_id).cs, quest.config_count.goal};
}
bool ChapterManager::IsClaimed(const QuestItem& quest) { return Save().GetQuestDataById(quest.quest_id).icl == 1; }
static bool CanClaim(const QuestItem& quest) {
	return !ChapterManager::IsClaimed(quest) && ChapterManager::GetProgress(quest).IsReached();
}

bool ChapterManager::IsChapterClaimed(int chapter) { return chapter <= DataManager::Get().common.LastClaimedChapterIndex; }
bool ChapterManager::CanClaimChapter(int chapter) {
	return !Chapters().empty() && chapter == GetCurrentChapterConfigIndex() && !IsChapterClaimed(chapter) &&
		std::ranges::all_of(QuestsOf(chapter), IsClaimed);
}
bool ChapterManager::IsChapterUnlocked() {
	return std::ranges::any_of(QuestsOf(0), [](auto& quest) { return GetProgress(quest).IsReached(); });
}
bool ChapterManager::HasUnclaimedQuest() {
	int chapter = GetCurrentChapterConfigIndex();
	return CanClaimChapter(chapter) || (!IsChapterClaimed(chapter) && std::ranges::any_of(QuestsOf(chapter), CanClaim));
}

bool ChapterManager::TakeQuest(int questId) {
	int chapter = GetCurrentChapterConfigIndex();
	auto quest = std::ranges::find(QuestsOf(chapter), questId, &QuestItem::quest_id);
	if (quest == QuestsOf(chapter).end() || IsChapterClaimed(chapter) || !CanClaim(*quest)) return false;
	Save().FindOrAdd(questId);
	Save().SetClaimQuest(questId, 1);
	return true;
}
bool ChapterManager::TakeChapter(int chapter) {
	if (!CanClaimChapter(chapter)) return false;
	DataManager::Get().common.LastClaimedChapterIndex = chapter;
	return true;
}

// ---- what counts

static void SetScore(const QuestItem& quest, int score) {
	if (score != Save().GetQuestDataById(quest.quest_id).cs) Save().AddScoreForQuest(quest.quest_id, score, true);
}

// Every quest that counts such a thing, and may count now.
static void Each(CountType type, const std::function<void(const QuestItem&)>& visit) {
	int present = ChapterManager::GetCurrentChapterConfigIndex();
	for (int chapter = 0; chapter < static_cast<int>(Chapters().size()); ++chapter)
		for (auto& quest : QuestsOf(chapter)) {
			bool waits = quest.config_count.add_when_open == 1 && chapter != present;
			if (quest.config_count.count_type == type && !waits && !ChapterManager::IsClaimed(quest)) visit(quest);
		}
}
using Filter = std::function<bool(const ConfigCount&)>;
static void Add(CountType type, int amount, const Filter& matches = {}) {
	Each(type, [&](auto& quest) {
		if (!matches || matches(quest.config_count)) SetScore(quest, Sum(ChapterManager::GetProgress(quest).score, amount));
	});
}
static void Set(CountType type, int score, const Filter& matches = {}) {
	Each(type, [&](auto& quest) {
		if (!matches || matches(quest.config_count)) SetScore(quest, score);
	});
}
static Filter InHotel(int hotel) {
	return [hotel](auto& count) { return count.hotel == hotel; };
}
static Filter OfKind(const std::string& boost) {
	return [boost](auto& count) { return count.boost_type == boost; };
}

void ChapterManager::CountWin(const LevelResult& level) {
	using enum CountType;
	auto inHotel = InHotel(level.hotel);
	int coins = level.reward.Total();
	Set(gp_complete_level_in_hotel, level.level, inHotel);
	Add(gp_count_level_wins, 1, [&](auto& count) { return count.hotel == 0 || count.hotel == level.hotel; });
	Add(gp_complete_level_streak, 1);
	Add(gp_earn_like, level.count.likes);
	Add(gp_earn_like_in_hotel, level.count.likes, inHotel);
	Add(gp_earn_heart, level.count.smiles);
	Add(gp_earn_heart_in_hotel, level.count.smiles, inHotel);
	Add(gp_earn_coin, coins);
	Add(gp_earn_coin_in_hotel, coins, inHotel);
}
void ChapterManager::CountLoss(const LevelResult&) {
	Each(CountType::gp_complete_level_streak, [](auto& quest) {
		if (!CanClaim(quest)) SetScore(quest, 0);
	});
}
void ChapterManager::CountChat(CountType what) { Add(what, 1); }
static Filter OfEvent(EventTypeIngame event) {
	return [event](auto& count) { return count.event_type == static_cast<int>(event); };
}
void ChapterManager::CountEventCompleteLevel(EventTypeIngame event, int level) {
	Each(CountType::event_complete_level, [&](auto& quest) {
		if (OfEvent(event)(quest.config_count)) SetScore(quest, std::max(GetProgress(quest).score, level));
	});
}
void ChapterManager::ResetScoreOnEventEnd(EventTypeIngame event) { ResetScoreOnLoseEvent(event, 0); }
void ChapterManager::ResetScoreOnLoseEvent(EventTypeIngame event, int level) {
	Each(CountType::event_complete_level, [&](auto& quest) {
		if (OfEvent(event)(quest.config_count) && !CanClaim(quest)) SetScore(quest, level);
	});
}
void ChapterManager::CountServeFoodInHotel(int hotel, const std::map<std::string, int>& dishes) {
	Each(CountType::gp_serve_food_in_hotel, [&](auto& quest) {
		auto& count = quest.config_count;
		if (count.hotel != hotel) return;
		int served = GetProgress(quest).score;
		for (auto& name : std::set{count.food_name_0, count.food_name_1, count.food_name_2})
			if (auto dish = dishes.find(name); dish != dishes.end()) served = Sum(served, dish->second);
		SetScore(quest, served);
	});
}
static void CountCleanRoom() {
	if (GamePlayManager::currentMode != LevelModeType::Normal) return;
	Add(CountType::gp_clean_room, 1);
	Add(CountType::gp_clean_room_in_hotel, 1, InHotel(GamePlayManager::currentHotel));
}
static void CountUpgrade(int hotel, const UpgradeData& level) {
	Set(CountType::gp_upgrade_item, level.level - 1,
		[&](auto& count) { return count.item_id == level.id && count.hotel == hotel; });
}

static void CountBoosterUse(BoostType type, int) {
	Add(CountType::boost_use_any, 1);
	Add(CountType::boost_use_specific, 1, OfKind(ToName(type)));
}
static void CountBoosterBuy(BoostType type, int number) {
	Add(CountType::boost_buy_any, number);
	Add(CountType::boost_buy_specific, number, OfKind(ToName(type)));
}
static void CountCards(BoostType type, int number) {
	Add(CountType::backpack_convert_boost_any, number);
	Add(CountType::backpack_convert_boost_specific, number,
		OfKind(type == BoostType::SuperMachines ? "CardSuperMachine" : "Card" + ToName(type)));
}
static void CountVideo(const std::string& place) {
	if (place == "ClaimX2DailyBonus") return;
	Add(CountType::watch_ad, 1);
	if (place == "GameWinX2" || place.starts_with("ClaimX2")) Add(CountType::watch_ad_double, 1);
	if (place == "BubbleAdsMap") Add(CountType::watch_ad_luckybox, 1);
}
static void CountGemEarn(int number) { Add(CountType::gem_earn, number); }
static void CountGemSpend(int number) { Add(CountType::gem_spend, number); }

void ChapterManager::CountAchievementComplete(int step) {
	Add(CountType::achievement_complete, 1, [step](auto& count) { return count.level == step; });
}
void ChapterManager::CountDailyQuestComplete() { Add(CountType::daily_quest_complete_quest, 1); }
static Filter OfGame(int game) {
	return [game](auto& count) { return count.game_id == game; };
}
void ChapterManager::CountMinigamePlay(int game) {
	Add(CountType::minigame_play_any, 1);
	Add(CountType::minigame_play_specific, 1, OfGame(game));
}
void ChapterManager::CountMinigamePlayReachScore(int score, int game) {
	Add(CountType::minigame_reach_score, score);
	Add(CountType::minigame_reach_score_specific, score, OfGame(game));
}
void ChapterManager::CountMinigameReachBestScoreMulti() { Add(CountType::minigame_reach_best_score_multi, 1); }
void ChapterManager::CountMinigameBuyItemShop(int number) { Add(CountType::minigame_buy_item_shop, number); }
void ChapterManager::CountBoostUseMinigame() { Add(CountType::minigame_use_boost, 1); }

static void CountDailyBonusClaim(int day) {
	Add(CountType::daily_bonus_claim_reward_multidays, 1);
	Set(CountType::daily_bonus_claim_reward, day);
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

static bool IsCounted(CountType type) { // by somebody
	using enum CountType;
	return type <= chat_ask_heart || (type >= backpack_convert_boost_any && type <= daily_bonus_claim_reward_multidays) ||
		type >= minigame_play_any;
}
static bool IsKnown(const QuestItem& quest) {
	auto& count = quest.config_count;
	bool isOfEvent = count.count_type == CountType::event_complete_level &&
		GoTo::openEvent.contains(static_cast<EventTypeIngame>(count.event_type));
	if (!(IsCounted(count.count_type) || isOfEvent) || quest.reward_quest.empty()) return false;
	if (count.hotel != 0 && HotelDataManager::GetHotelOrder(count.hotel) < 0) return false;
	if (count.count_type != CountType::gp_upgrade_item) return true;
	return UpgradeSteps(count.hotel, count.item_id).state != Upgrade_State::Invalid;
}
void ChapterManager::DropUnknown() {
	for (auto& chapter : TableManager::Get().tableChapter->configs)
		std::erase_if(chapter.list_quest, [](auto& quest) {
			if (IsKnown(quest)) return false;
			Log::Error("table_chapter: quest " + std::to_string(quest.quest_id) + " can't be counted or brings nothing");
			return true;
		});
}

void ChapterManager::CatchUp() {
	auto steps = [](int least) {
		auto reached = [=](auto& row) { return DataManager::Get().achievement.GetModel(row.id).cls >= least; };
		return static_cast<int>(std::ranges::count_if(TableManager::Get().tableAchievement->configs, reached));
	};
	for (auto& chapter : Chapters())
		for (auto& quest : chapter.list_quest) {
			auto& count = quest.config_count;
			int score = GetProgress(quest).score;
			if (count.count_type == CountType::gp_complete_level_in_hotel)
				SetScore(quest, std::max(score, DataManager::Get().currency.GetLevelMap(count.hotel)));
			if (count.count_type == CountType::gp_upgrade_item) {
				int level = DataManager::Get().GetDataHotel(count.hotel)->upgrade.GetModel(count.item_id)->level;
				SetScore(quest, std::max(score, level - 1));
			}
			if (count.count_type == CountType::achievement_complete) SetScore(quest, steps(count.level));
		}
}

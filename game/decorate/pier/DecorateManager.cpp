/*
 * Keeps the player's progress on the pier: cards won in levels are spent on things, things raise
 * the score, and the score opens gifts. UseSkin does a thing for the first time or changes its
 * look; BuySkin and CountFilm lead to it once gems or films have paid. StageDeco is the stage
 * being worked on, while StageReward and ClaimIndex mark the next gift, so gifts may lag behind
 * the work. The place is finished when the last gift is claimed, and then leftover cards can
 * become coins, once.
 */
#include "game/decorate/pier/DecorateManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/TableManager.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelResult.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/GameSceneManager.h"

using namespace Decorate;

constexpr int PlaceId = 1;
constexpr const char* Converted = "dc_convert";

DataDecorate& DecorateManager::Store() { return *DataManager::Get().GetDataDeco(PlaceId); }
bool DecorateManager::IsUnlocked() { return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockDecorate); }
bool DecorateManager::IsDone(int itemId) { return Store().GetModel(itemId).unlock == 1; }
int DecorateManager::GetLook(int itemId) {
	int look = Store().GetModel(itemId).idx_use;
	// Looks count from 1, with 0 for a thing not done. A stored number outside 1 to 3 falls back
	// to 1.
	return !IsDone(itemId) ? 0 : look >= 1 && look <= 3 ? look : 1;
}

void DecorateManager::AddCardWin(const LevelResult& won) {
	int cards = won.data.card_deco;
	// A win without cards is still reported below, even when the place is finished.
	if (!IsUnlocked() || (cards > 0 && IsFinishDecor())) return;
	if (cards > 0) {
		CurrencyManager::AddCardDeco(cards, {{"change_type", "WIN"}});
		DataDecorate::newCards += cards;
	}
	GameAnalytics::TrackEventGamePlayOld("AddCardDecoWin", {{"num_card", std::to_string(cards)}});
}
bool DecorateManager::CheckCanDecoAnyItem() {
	auto undone = DecorateDataManager::GetListItemInforToDo(Store().StageDeco);
	int cards = CurrencyManager::GetCardDeco();
	return IsUnlocked() && std::ranges::any_of(undone, [cards](auto& item) { return item.card_require <= cards; });
}
void DecorateManager::LoadSceneDecorate() {
	DataDecorate::newCards = 0;
	GameSceneManager::LoadScene("Decorate", {.destroyLoadingPrefab = false});
}

// ---- looks

std::optional<DecorateManager::SkinPrice> DecorateManager::GetPrice(const ItemInfor& item, int skin) {
	DecorateModel model = Store().GetModel(item.item_id);
	if (!model.unlock || model.buy_item[skin] == 1 || item.price <= 0) return {};
	int perFilm = TableManager::Get().tableGlobal->gemReduceWatchAdsDeco, watched = model.watch_ads[skin];
	// At a price of 50 and 20 a film, one film watched leaves 30 gems. The films needed are (50 +
	// 19) / 20 = 3, rounded up so that the last one covers the remainder.
	return SkinPrice{std::max(item.price - watched * perFilm, 0), watched, (item.price + perFilm - 1) / perFilm};
}

// Stages without anything left to do are passed.
static void GoToNextStage() {
	auto& stage = DecorateManager::Store().StageDeco;
	while (DecorateDataManager::CheckItemIsLastInStage(stage)) stage += 1;
}
bool DecorateManager::UseSkin(const ItemInfor& item, int skin) {
	DecorateModel model = Store().GetModel(item.item_id);
	bool isFirst = model.unlock != 1;
	if (isFirst && item.card_require > CurrencyManager::GetCardDeco()) return false;
	Deeds::Count();
	// skin counts from 0, idx_use from 1.
	model.idx_use = skin + 1;
	model.buy_item[skin] = model.unlock = 1;
	Store().SaveModel(model);
	if (!isFirst) {
		EventManager::Fire(DecorateSaveItem{item.item_id});
		return true;
	}
	if (item.card_require > 0)
		CurrencyManager::SubCardDeco(item.card_require, {{"change_type", "DECO"}, {"item_id", std::to_string(item.item_id)}});
	Store().Score += item.card_require;
	// Relies on the model saved above, as it looks for undone things. The event comes last, so
	// that its listeners find cards, score and stage up to date.
	GoToNextStage();
	EventManager::Fire(DecorateSaveItemFirstTime{item.item_id});
	return true;
}
bool DecorateManager::BuySkin(const ItemInfor& item, int skin) {
	// No price means 0 gems. For a thing not yet done UseSkin then asks for cards instead, and for
	// a skin already owned it just changes the look.
	int gems = GetPrice(item, skin).value_or(SkinPrice()).gems;
	if (gems > CurrencyManager::GetGem()) return false;
	if (gems > 0) CurrencyManager::CostGem(gems, {{"change_type", "ChangeSkinDeco"}, {"item_id", std::to_string(item.item_id)}});
	return UseSkin(item, skin);
}
void DecorateManager::CountFilm(const ItemInfor& item, int skin) {
	DecorateModel model = Store().GetModel(item.item_id);
	++model.watch_ads[skin];
	// Saved first, because GetPrice reads the number of films from the store.
	Store().SaveModel(model);
	auto price = GetPrice(item, skin);
	if (price && price->watched >= price->films) UseSkin(item, skin);
}

// ---- gifts

std::optional<DecorateManager::Gift> DecorateManager::ClaimGift() {
	DataDecorate& save = Store();
	while (save.StageReward <= DecorateDataManager::GetNumStage()) {
		int stage = save.StageReward, index = std::max<int>(save.ClaimIndex, 0);
		auto& gifts = DecorateDataManager::GetGifts(stage);
		int count = static_cast<int>(gifts.size());
		bool isDone = DecorateDataManager::GetListItemInforToDo(stage).empty(); // perhaps for less paint than a newer table wants
		// The next gift is still out of reach. Once the whole stage is done its gifts are given
		// whatever the score.
		if (index < count && save.Score < gifts[index].score_require && !isDone) return {};
		bool isLast = index + 1 >= count;
		// The position moves on before the gift is handed out: with 3 gifts, index 2 leads to
		// index 0 of the next stage. A stage without gifts is passed the same way, and the loop
		// looks further.
		save.ClaimIndex = isLast ? 0 : index + 1;
		if (isLast) save.StageReward += 1;
		if (index >= count) continue; // a newer table has fewer
		AnalyticsData report{{"deco_id", PlaceId}, {"stage", stage}, {"index", index}, {"change_type", "ClaimRewardDeco"},
			{"detail", "claim reward decorate"}};
		GameUtils::SaveListGameRewardItem(gifts[index].rewards, false, report);
		GameAnalytics::TrackEvent("DecorateClaim", report);
		CacheCheckFullDecorate();
		return Gift{stage, index, gifts[index].rewards};
	}
	return {};
}
bool DecorateManager::IsFinishDecor() {
	int stages = DecorateDataManager::GetNumStage();
	// Without data nothing is finished, though a StageReward of 1 would already lie beyond 0
	// stages.
	return stages > 0 && Store().StageReward > stages;
}
bool DecorateManager::IsLastGiftLeft() {
	int stages = DecorateDataManager::GetNumStage();
	// All things are done, but at least one gift is still to be claimed.
	return stages > 0 && Store().StageDeco > stages && !IsFinishDecor();
}
void DecorateManager::CacheCheckFullDecorate() {
	GoToNextStage(); // a newer table may have moved what was left in this one
	DataDecorate::isFull = IsUnlocked() && IsFinishDecor();
}

// ---- what is left

bool DecorateManager::CanConvert() {
	return IsFinishDecor() && CurrencyManager::GetCardDeco() > 0 && DataManager::Get().common.GetInt(Converted) != 1;
}
GameRewardItem DecorateManager::ConvertCards() {
	// Worked out before the cards are set to 0: 12 cards at a rate of 10 give 120 coins. The
	// conditions aren't checked here, so callers ask CanConvert first.
	int number = CurrencyManager::GetCardDeco() * TableManager::Get().tableGlobal->decorateCardToCoinRate;
	GameRewardItem coins{.type = RewardType::Coin, .number = number, .hotel_id = HotelDataManager::GetNewestUnlockedHotelId()};
	GameUtils::SaveGameRewardItem(
		coins, false, {{"change_type", "DECORATE_CARD_CONVERT"}, {"location", "Map"}, {"des", "save_reward"}});
	DataManager::Get().common.SetInt(Converted, 1);
	CurrencyManager::SetCardDeco(0, {{"change_type", "DECORATE_CARD_CONVERT"}});
	return coins;
}

/*
 * Decides which kinds of reward the backpack lists, and turns cards into helpers. Two table lists
 * pair each card with its helper, and a third value says how many cards one helper takes.
 * GetConvertible joins these with what the player owns; Convert, HasBoostToConvert and the
 * tutorial all rely on it, so they agree on what is possible.
 */
#include "game/economy/backpack/BackPackManager.h"
#include "engine/Contains.h"
#include "game/data/DataDecorate.h"
#include "game/data/TableManager.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/level/BoostManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }
static bool IsHelper(RewardType type) { return RewardKinds::Of(type).family == RewardFamily::Helper; }
static bool IsCard(RewardType type) { return RewardKinds::Of(type).family == RewardFamily::Card; }

// The cards with a feature of their own have to be checked before the last line, which lets every
// other card through. CARD_DECO also drops out once DataDecorate::isFull is set.
bool BackPackManager::IsUnLockRewardItem(RewardType type) {
	if (IsHelper(type)) return BoostManager::IsUnLock(RewardKinds::Of(type).booster);
	if (type == RewardType::CARD_DECO) return GameUtils::IsFeatureUnlocked(Table().unlockDecorate) && !DataDecorate::isFull;
	if (type == RewardType::RUBY || type == RewardType::MINI_GAME_STONE)
		return GameUtils::IsFeatureUnlocked(Table().miniGameUnlock);
	constexpr RewardType always[]{RewardType::Coin, RewardType::Gem, RewardType::InfiniteLives, RewardType::HEART};
	if (type == RewardType::CARD_FASHION) return GameUtils::IsFeatureUnlocked(Table().fashionUnlock);
	return IsCard(type) || Contains(always, type);
}
// Keeps the order of the table.
std::vector<RewardType> BackPackManager::GetKinds() {
	std::vector<RewardType> kinds;
	for (int number : Table().listBackPackItem)
		if (auto type = static_cast<RewardType>(number); IsUnLockRewardItem(type)) kinds.push_back(type);
	return kinds;
}

// ---- cards

RewardType BackPackManager::GetHelperOf(RewardType card) {
	// The lists belong together by position. A card that isn't found gets the place from.size(),
	// which fails the check below, as does a place beyond the end of a shorter second list. Coin
	// then stands for "no helper".
	auto &from = Table().listRewardConvert, &to = Table().listRewardConvertTo;
	size_t place = std::find(from.begin(), from.end(), static_cast<int>(card)) - from.begin();
	RewardType helper = place < std::min(from.size(), to.size()) ? static_cast<RewardType>(to[place]) : RewardType::Coin;
	return IsCard(card) && IsHelper(helper) ? helper : RewardType::Coin;
}
int BackPackManager::GetCardsForOne() { return Table().numCardConvertToBoost; }
int BackPackManager::GetConvertible(RewardType card) {
	// The first check also keeps the division below from dividing by zero.
	if (GetCardsForOne() < 1 || GetHelperOf(card) == RewardType::Coin) return 0;
	// Rounds down: 25 cards at 10 for one make 2 helpers.
	return CurrencyManager::GetGameRewardQuantity(card) / GetCardsForOne();
}
bool BackPackManager::HasBoostToConvert() {
	return std::ranges::any_of(
		Table().listRewardConvert, [](int card) { return GetConvertible(static_cast<RewardType>(card)) > 0; });
}
int BackPackManager::Convert(RewardType card) {
	int helpers = GetConvertible(card);
	if (helpers == 0) return 0;
	const AnalyticsData report{{"change_type", "CONVERT_CARD"}};
	// Takes only the cards that are used up, so of 25 cards at 10 for one, 5 remain.
	GameUtils::MinusGameRewardItem({.type = card, .number = helpers * GetCardsForOne()}, false, report);
	BoostType helper = RewardKinds::Of(GetHelperOf(card)).booster;
	CurrencyManager::AddBooster(helper, helpers, false, report, CURRENCY_CHANGE_TYPE::CONVERT_CARD);
	return helpers;
}

// The first card in this order that qualifies is the one the tutorial is about. Its result is
// returned as it is, so later cards aren't tried if the tutorial doesn't start.
bool BackPackManager::ShowCardTutorial() {
	if (!GameUtils::IsFeatureUnlocked(Table().backPackUnlock)) return false;
	constexpr RewardType order[]{RewardType::CardDoubleIncome, RewardType::CardSuperMachine, RewardType::CardSuperStaff,
		RewardType::CardRocket, RewardType::CardGenie};
	for (RewardType card : order) {
		// The 10 is a limit of its own, beside the table's number: if one helper takes 20 cards,
		// 15 pass the first check but not the second.
		if (CurrencyManager::GetGameRewardQuantity(card) < 10 || GetConvertible(card) == 0) continue;
		// Set before the tutorial is asked for, so that the card is known if it starts at once.
		UIBackPack::rewardTypeTut = card;
		return TutorialMapManager::CheckCustomTut("cb_cv");
	}
	return false;
}

/*
 * Shows rewards as a row of cells and later sends them flying to the top bar. SetUIData keeps a
 * filtered list and builds the cells in its order, so a reward and the child at the same index
 * belong together. Finding a cell and starting the flights both rely on that.
 */
#include "game/player/GameRewardArrow.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"

static Object* MakeCell(const GameRewardItem& reward, Object& row) {
	std::string outfit = TableManager::Get().tableFashion->GetFashionData(reward.fashion_id).prefab_name;
	// An outfit without a prefab name gets an ordinary cell.
	if (reward.type == RewardType::FASHION && !outfit.empty())
		return Templates::Open("prefabs/parts/OutfitCell", row, Json{{"who", outfit}}.dump());
	constexpr float Usual = 32, Smallest = 24; // on the screen, however small the row is
	// At a scale of 0.5 the size is 24 / 0.5 = 48, which shows as 24; at 1 it is 32. A scale of 0
	// would divide by zero.
	float size = row.scale.x > 0 ? std::max(Usual, Smallest / row.scale.x) : Usual;
	Json arguments{{"icon", GameUtils::GetRewardIcon(reward)}, {"text", GameUtils::GetRewardText(reward)}, {"size", size}};
	return Templates::Open("prefabs/parts/RewardCell", row, arguments.dump());
}

void GameRewardArrow::SetUIData(
	const std::vector<GameRewardItem>& rewardItems, bool isShowAnim, const std::vector<RewardType>& excluded) {
	object->DestroyChildren();
	rewards = rewardItems;
	// Filtered before any cell is made, or the indices would no longer match.
	std::erase_if(rewards, [&](auto& reward) { return !reward.IsShown() || Contains(excluded, reward.type); });
	float delay = 0;
	for (auto& reward : rewards) {
		Object* cell = MakeCell(reward, *object);
		if (!isShowAnim) continue;
		cell->scale = {};
		Animate(cell).Wait(delay).ScaleTo(cell, 1, 0.3f).With(Ease::BackOut).Real();
		// The third cell starts 0.12 seconds after the first.
		delay += 0.06f;
	}
}

Object* GameRewardArrow::CellOf(RewardType type) const {
	for (size_t i = 0; i < rewards.size(); ++i)
		if (rewards[i].type == type) return object->Children()[i].get();
	return nullptr;
}

void GameRewardArrow::FlyToTopbar() {
	for (size_t i = 0; i < rewards.size(); ++i) {
		Object& cell = *object->Children()[i];
		if (rewards[i].type != RewardType::FASHION) FlyingReward::ToTopBar(rewards[i], cell); // the wardrobe has no counter
		cell.alpha = 0;
	}
	// A second call then sends nothing, and CellOf finds no cell until new rewards are set.
	rewards.clear();
}

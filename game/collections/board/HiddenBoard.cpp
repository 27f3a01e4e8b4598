/*
 * Holds the rules of a board of hidden tiles: which stages are open, how tiles are dealt, what a
 * turn costs and gives, and when a stage ends. The methods can be const because progress is kept
 * behind values(), purse() and unlocked(). Turn checks first, then pays, records the tile and its
 * reward, and leaves the end of the stage to Finish. Stages and places count from 0, tile ids from
 * 1.
 */
#include "game/collections/board/HiddenBoard.h"
#include <numeric>
#include "engine/Contains.h"
#include "game/base/Dice.h"
#include "game/data/Deeds.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"

// A price below 1 in the table counts as 1.
static int PriceOf(const HiddenBoard::Stage& stage) { return std::max(stage.price, 1); }

// Asks only for the ids the table has now, so saved ids beyond them don't matter.
static bool AreAllTurned(const HiddenBoard& board, int stage, size_t tiles) {
	auto turned = board.values().GetShownTileList(stage);
	for (int tile = 1; tile <= static_cast<int>(tiles); ++tile)
		if (!Contains(turned, tile)) return false;
	return true;
}
bool HiddenBoard::IsOpen(int stage) const {
	if (stage < 0 || stage >= std::ssize(stages())) return false;
	return stage <= std::max<int>(unlocked(), 0) || IsFinished(stage - 1); // a newer table may have added it behind the last one
}
bool HiddenBoard::IsFinished(int stage) const { return values().GetClaimStageStatusByIndex(stage); }
bool HiddenBoard::IsTurned(int stage, int tile) const { return Contains(values().GetShownTileList(stage), tile); }
GameRewardItem HiddenBoard::RewardOf(int stage, int tile) const {
	auto rewards = stages().at(static_cast<size_t>(stage)).tiles.at(static_cast<size_t>(tile - 1)).reward;
	// Only the first reward counts; a tile without one gives zero coins, which aren't shown.
	return rewards.empty() ? GameRewardItem() : rewards[0];
}

bool HiddenBoard::HasFlipAllTiles() const {
	auto all = stages();
	for (int stage = 0; stage < std::ssize(all); ++stage)
		if (!AreAllTurned(*this, stage, all[static_cast<size_t>(stage)].tiles.size())) return false;
	return true;
}
bool HiddenBoard::CanFlip() const { return !HasFlipAllTiles() && purse() >= PriceOf(stages()[0]); }

// A newer table may have more tiles, or fewer: those that are still there keep their places.
std::vector<int> HiddenBoard::Tiles(int stage) const {
	std::vector<int> undealt(stages().at(static_cast<size_t>(stage)).tiles.size());
	std::iota(undealt.begin(), undealt.end(), 1);
	const std::vector<int> saved = values().GetRandomTileListByIndex(stage);
	std::vector<int> order = saved;
	// Saved 3, 1, 2 with four tiles now becomes 3, 1, 2, 0, and the 0 takes the 4 that is left.
	// With two tiles it is cut to 3, 1; the 3 no longer exists and becomes 2.
	order.resize(undealt.size());
	for (int& tile : order)
		if (!std::erase(undealt, tile)) tile = 0;
	for (int& tile : order)
		if (!tile) tile = Dice::Take(undealt);
	// The first call deals the tiles and saves them, so later calls give the same order.
	if (order != saved) values().SetRandomTileListByIndex(stage, order);
	return order;
}

HiddenBoard::Turned HiddenBoard::Turn(int stage, int place) const {
	if (!IsOpen(stage)) return Turned::Nothing;
	const auto all = stages();
	auto& now = all[static_cast<size_t>(stage)];
	int tile = Tiles(stage).at(static_cast<size_t>(place));
	if (IsTurned(stage, tile)) return Turned::Nothing;
	if (purse() < PriceOf(now)) return Turned::TooFew;

	Deeds::Count();
	purse() -= PriceOf(now);
	if (auto tell = RewardKinds::Of(currency).changed) tell();
	values().AddShownTile(stage, tile);
	GameRewardItem reward = RewardOf(stage, tile);
	if (reward.type == treasure)
		values().AddTreasures(stage, reward.number);
	else
		GameUtils::SaveGameRewardItem(reward, false, tileReport(stage));
	onTurned(stage, place, tile);

	// Finish reads the turned tiles and the treasures, so both must be recorded before.
	return Finish(stage) ? Turned::Stage : Turned::Tile;
}
bool HiddenBoard::Finish(int stage) const {
	if (!IsOpen(stage) || IsFinished(stage)) return false;
	const auto all = stages();
	auto& now = all[static_cast<size_t>(stage)];
	// Turning every tile is enough too, so a table with fewer treasures than it wants can't block
	// the stage.
	if (values().GetTreasures(stage) < std::max(now.wanted, 1) && !AreAllTurned(*this, stage, now.tiles.size())) return false;
	// From here on Finish returns false for this stage, so the present is given once.
	values().SetClaimStageStatusByIndex(stage);
	// Never goes back, nor past the last stage: of three stages, finishing 0 unlocks 1, and
	// finishing 2 leaves it at 2.
	unlocked() = std::min(std::max<int>(unlocked(), stage + 1), static_cast<int>(all.size()) - 1);
	GameUtils::SaveListGameRewardItem(now.present, false, presentReport(stage));
	onFinished(stage);
	return true;
}

/*
 * Sets a tile up for its place and for what lies there, with either side up, and turns it over on
 * Flip.
 */
#include "game/collections/board/TileItem.h"
#include "game/player/GameUtils.h"
#include "game/ui/TurnOver.h"

void TileItem::Init(const HiddenBoard& board, int stage, int place, int tile) {
	// A tween left from earlier use would go on changing the scales set below.
	KillTweens(this);
	tileIndex = place;
	reward = board.RewardOf(stage, tile);
	bool isShown = board.IsTurned(stage, tile);
	imgReward->scale = {isShown ? 1.f : 0.f, 1};
	imgHideReward->scale = {isShown ? 0.f : 1.f, 1};
	card->at = {};
	imgLock->SetActive(!board.IsOpen(stage));
	imgFace->sprite = face + (place % 2 ? "-2" : "-1");
	imgIcon->sprite = GameUtils::GetRewardIcon(reward);
	txtNum->text = GameUtils::GetRewardText(reward);
	// A single treasure needs no number; two treasures, or one of anything else, show it.
	txtNum->object->SetActive(reward.type != board.treasure || reward.number > 1);
}
void TileItem::Flip() { TurnOver(*this, *card, *imgHideReward, *imgReward, 2 * FlipTime); }

#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/collections/board/HiddenBoard.h"

// A tile of a HiddenBoard, with what lies below it. Its faces are the sprites `face` + "-1" and "-2", by turns.
class TileItem : public Component {
public:
	std::string face;
	Ref<Object> card, imgHideReward, imgLock; // card: all of it, which turns
	Ref<Object> imgReward;
	Ref<Image> imgFace, imgIcon;
	Ref<Text> txtNum;
	FIELDS_OF(Component, face, card, imgHideReward, imgLock, imgReward, imgFace, imgIcon, txtNum)

	int tileIndex = 0; // its place
	GameRewardItem reward;

	void Init(const HiddenBoard& board, int stage, int place, int tile);
	void Flip();
	static constexpr float FlipTime = .25f; // of each side
};

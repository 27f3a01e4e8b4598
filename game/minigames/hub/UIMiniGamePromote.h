#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Localised.h"
#include "game/minigames/MiniGameTables.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// Somebody of the house asks for a helping hand.
class UIMiniGamePromote : public UIPopup {
public:
	Ref<Object> imgGameIcon;
	Ref<Localised> txtAsk;
	std::vector<Ref<Object>> spriteGames; // who asks, in the order of the games' ids
	Ref<GameRewardArrow> rewardRoot;
	Ref<Button> btnPlay;
	FIELDS_OF(UIPopup, imgGameIcon, txtAsk, spriteGames, rewardRoot, btnPlay)

	static void Open(const MiniGameModel& game);
	void SetupButtonsEvent() override;

private:
	void InitData(const MiniGameModel& newGame);
	MiniGameModel game;
};

#pragma once
#include "game/minigames/common/IMiniGame.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// The board of a helping hand is solved: thanks the player, who has the reward already. Claiming it leads back to the map.
class PromoteWinPanel : public UIPopup {
public:
	Ref<GameRewardArrow> rewardArrow;
	Ref<Button> btnClaim;
	FIELDS_OF(UIPopup, rewardArrow, btnClaim)

	static void Open(IMiniGame& game);
	void SetupButtonsEvent() override;
	void OnClickBtnOutSide() override {}

private:
	void OnClickBtnClaim();
};

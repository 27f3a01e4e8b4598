#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/data/MapTables.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// The level is about to be lost: says why, and sells what helps to go on. Closing it loses the level.
class UISecondChance : public UIPopup {
public:
	Ref<Image> iconFail, iconGoal;
	Ref<Localised> txtTitle, txtContentFail, txtContentReward;
	Ref<Text> txtGoal;
	Ref<PriceButton> btnBuy;
	Ref<GameRewardArrow> listRewardItem;
	FIELDS_OF(UIPopup, iconFail, iconGoal, txtTitle, txtContentFail, txtContentReward, txtGoal, btnBuy, listRewardItem)

	static UISecondChance* Open(const GamePlay::RewardPackData& pack, int number); // the first offer of a level is number 1

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {} // too easy to hit

private:
	void InitData(const GamePlay::RewardPackData& pack, int number);
	void Buy();
	void Grant();

	GamePlay::RewardPackData packData;
};

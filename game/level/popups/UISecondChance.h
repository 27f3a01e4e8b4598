#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/base/BoostType.h"
#include "game/data/MapTables.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// The level is about to be lost: says why, and how far the player is from the goal. What helps to go on is offered after a moment,
// so that nobody buys it with a tap that was meant for the hotel. Closing it loses the level, so the X waits for a moment, too.
class UISecondChance : public UIPopup {
public:
	Ref<Image> iconFail, iconGoal, imgProcess;
	Ref<Localised> txtTitle, txtContentFail, txtContentReward;
	Ref<Text> txtGoal;
	Ref<Object> panelPopup; // the offer
	Ref<Button> btnOpenPopup;
	Ref<PriceButton> btnBuy;
	Ref<VideoButton> btnWatch; // one film each night
	Ref<GameRewardArrow> listRewardItem;
	FIELDS_OF(UIPopup, iconFail, iconGoal, imgProcess, txtTitle, txtContentFail, txtContentReward, txtGoal, panelPopup,
		btnOpenPopup, btnBuy, btnWatch, listRewardItem)

	static UISecondChance* Open(const GamePlay::RewardPackData& pack, int number); // the first offer of a level is number 1

	static inline Signal<BoostType> HelperUsed; // it came with the offer, not out of the backpack

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {} // too easy to hit
	void Decline();                      // the level is lost

private:
	void InitData(const GamePlay::RewardPackData& pack, int number);
	void OnClickBtnOpenPopup();
	void Buy();
	void Grant();

	GamePlay::RewardPackData packData;
};

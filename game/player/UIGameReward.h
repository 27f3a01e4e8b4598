#pragma once
#include "engine/ui/Localised.h"
#include "game/base/GameAnalytics.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/TopBarManager.h"
#include "game/ui/UIPopup.h"

// A present: a box that opens and shows what is in it. A tap sends everything to the top bar.
//
//   UIGameReward::Open({.rewards = rewards, .onClaim = [this] { GoOn(); }});
//
// The player has the rewards before anything is shown.
struct UIRewardBoxData {
	std::vector<GameRewardItem> rewards;
	std::function<void()> onClaim; // the box is gone
	std::string headerText1;       // a term; empty: none
	TextParameters headerParameters;
	bool addReward = true;                       // false: they were granted already
	std::optional<TopBarConfig> customizeTopBar; // none: coins, gems and the backpack
	Ref<Object> from;                            // the box flies from there into the middle; none: it is there at once
};

class OnTheWay;

class UIGameReward : public UIPopup {
public:
	Ref<Object> boxUI, glow, txtTap, header;
	Ref<GameRewardArrow> grid;
	Ref<Localised> txtText1;
	FIELDS_OF(UIPopup, boxUI, glow, txtTap, header, grid, txtText1)

	static void Open(UIRewardBoxData data, const AnalyticsData& analytic = {});
	static inline Signal<UIGameReward&> opened; // all of it is there, and can be taken

	void OnClickBtnOutSide() override;

private:
	void SetUIData(const UIRewardBoxData& data);
	void ShowRewards();
	void FitGrid();
	std::vector<GameRewardItem> rewards;
	std::shared_ptr<OnTheWay> onTheWay; // what had been granted before
	bool canClaim = false;
};

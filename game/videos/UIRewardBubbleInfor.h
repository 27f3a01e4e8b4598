#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/base/GameRewardItem.h"
#include "game/ui/UIPopup.h"

// How likely one of the rewards is.
struct RewardBubbleAdInfor {
	GameRewardItem reward;
	int appearTime = 0;    // how often it is listed
	double appearRate = 0; // percent, with two decimal places
};

class RewardBubbleInforItem : public Component {
public:
	Ref<Image> imgReward;
	Ref<Text> txtNumber;
	Ref<Localised> txtContent;
	FIELDS_OF(Component, imgReward, txtNumber, txtContent)
};

// What the bubble's gift may hold, and the odds.
class UIRewardBubbleInfor : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	FIELDS_OF(UIPopup, scrollView)

	static UIRewardBubbleInfor* Open();
	static std::vector<RewardBubbleAdInfor> GetPercentValue(const std::vector<GameRewardItem>& rewards); // 100 together

	void Created() override;
};

#pragma once
#include "game/quests/calendar/DailyBonusItem.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// The calendar. The reward of the day can be taken, or twice as much for a video.
class DailyBonusController : public UIPopup {
public:
	std::vector<Ref<DailyBonusItem>> days; // all seven
	Ref<Button> btnClaim;
	Ref<VideoButton> btnClaimX2;
	FIELDS_OF(UIPopup, days, btnClaim, btnClaimX2)

	static DailyBonusController* Open();
	static bool OpenIfDue();

	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	void ShowDays();
	void ShowReward(const std::vector<GameRewardItem>& rewards);
	int shown = 0; // the day that could be claimed when they were shown
	bool isClaimed = false;
};

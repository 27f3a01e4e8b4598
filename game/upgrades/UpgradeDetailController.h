#pragma once
#include "engine/ui/Localised.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/upgrades/UpgradePoints.h"
#include "game/upgrades/UpgradePropertyItem.h"

// One thing of the hotel at its full size: what its next level brings, and the button that buys it or hurries its delivery.
class UpgradeDetailController : public Component {
public:
	Ref<Text> txtName, txtTimer, txtDeliverTime;
	Ref<Localised> txtUnlock;
	Ref<UpgradePoints> points;
	Ref<Image> imgItem, imgTimerProgress;
	Ref<Button> btnInfo;
	Ref<PriceButton> btnUpgrade, btnSpeedUp;
	Ref<VideoButton> btnSpeedUpAds;
	Ref<Object> lockRoot, fullRoot, availableRoot, countDownRoot; // one for each state
	std::vector<Ref<UpgradePropertyItem>> upgradePropertyItems;
	FIELDS_OF(Component, txtName, txtTimer, txtDeliverTime, txtUnlock, points, imgItem, imgTimerProgress, btnInfo, btnUpgrade,
		btnSpeedUp, btnSpeedUpAds, lockRoot, fullRoot, availableRoot, countDownRoot, upgradePropertyItems)

	void Select(int ofHotel, int ofId);
	void Refresh(); // as it stands now
	void Started() override;

private:
	void Upgrade();
	void SpeedUp();

	int hotel = 0, id = 0;
	Tween fade;
};

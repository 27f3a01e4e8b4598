#pragma once
#include "game/player/HeartManager.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// Sells hearts of one kind to a player who has none left, or wants more.
class BuyHeartController : public UIPopup {
public:
	Ref<PriceButton> btnBuy;
	Ref<VideoButton> btnWatch;
	Ref<Text> txtNumHeart;
	FIELDS_OF(UIPopup, btnBuy, btnWatch, txtNumHeart)

	static BuyHeartController* Open(const Hearts& hearts = HeartManager::Own());
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	int Gain(int number) const;
	void Buy();
	const Hearts* hearts = &HeartManager::Own();
	std::shared_ptr<int> promised = std::make_shared<int>(); // for a video, which may end when the popup is gone
};

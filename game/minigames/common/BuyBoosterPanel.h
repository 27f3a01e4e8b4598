#pragma once
#include "engine/ui/Localised.h"
#include "game/minigames/MiniGameTables.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

class IMiniGame;

// A booster of the mini-games has run out: sells some for gems, or one for a video. It isn't used by itself.
class BuyBoosterPanel : public UIPopup {
public:
	Ref<Localised> txtTitle, txtDes;
	Ref<Image> imgIcon;
	Ref<Text> txtQuantity;
	Ref<PriceButton> btnBuy;
	Ref<VideoButton> btnWatchAds;
	FIELDS_OF(UIPopup, txtTitle, txtDes, imgIcon, txtQuantity, btnBuy, btnWatchAds)

	static void Open(const IMiniGame& game, BoostType type);
	void SetupButtonsEvent() override;

private:
	void Init(const IMiniGame& game, const MiniGameBoostData& row);
	void Buy();
	MiniGameBoostData miniGameBoostData;
	std::string report;
};

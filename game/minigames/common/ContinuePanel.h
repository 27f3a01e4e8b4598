#pragma once
#include "engine/ui/Localised.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// A board was lost. Gems or a video bring more time, or a second chance; closing it declines.
class ContinuePanel : public UIPopup {
public:
	Ref<Localised> txtTitle, txtText;
	Ref<PriceButton> btnGem;
	Ref<VideoButton> btnAds;
	FIELDS_OF(UIPopup, txtTitle, txtText, btnGem, btnAds)

	static void Open(IMiniGame& newGame, GoOn newHow);

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {} // too easy to hit

private:
	const GoOnOffer& Offer() const { return how == GoOn::MoreTime ? game->rules.moreTime : game->rules.secondChance; }
	void InitData();
	void Buy();

	Ref<IMiniGame> game;
	GoOn how{};
};

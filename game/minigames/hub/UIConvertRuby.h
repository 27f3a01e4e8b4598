#pragma once
#include "game/minigames/MiniGameTables.h"
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// Rubies are missing for a prize: offers to pay the rest in gems.
class UIConvertRuby : public UIPopup {
public:
	Ref<PriceButton> btnBuy;
	Ref<Text> txtRubyYouNeed;
	Ref<Object> plus; // between rubies and gems; the player may have only one of them
	FIELDS_OF(UIPopup, btnBuy, txtRubyYouNeed, plus)

	static void Open(const ShopMiniGameModel& prize, std::function<void()> onBuyCallBack);

	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	ShopMiniGameModel prize;
	std::function<void()> onBuyCallBack;
};

#pragma once
#include <functional>
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

// What the player collects, as far as top bars show it.
ENUM(TopBarItem, Coin, Gem, Heart, Boost, Card, CardDeco, Ruby, Stone, Candy, FishCard, Seashell, HeartWT, HeartTulip)

// One thing on a top bar: an icon, at which rewards arrive, and a plus to get more. Those with a number are CurrencyCounter and
// HeartCounter.
class TopBarCounter : public Component {
public:
	TopBarItem item = TopBarItem::Boost;
	Ref<Image> imgIcon;
	Ref<Button> btnPlus;
	FIELDS_OF(Component, item, imgIcon, btnPlus)

	virtual void Refresh() {} // shows what the player has now
	void Pulse();
	void AllowPlus(bool on);
	void RefreshPlus() { AllowPlus(plusAllowed); } // whether it is there may have changed

	// The one that appeared last, on whatever bar or popup; none if nothing on the screen shows this item.
	static TopBarCounter* Latest(TopBarItem item);
	// What the plus opens, and whether it is there at all. Until somebody says so an item has none.
	static void SetPlus(TopBarItem item, std::function<void()> open, std::function<bool()> isOffered = {});
	static void OpenPlus(TopBarItem item);

	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	bool plusAllowed = true;
	Tween pulse;
};

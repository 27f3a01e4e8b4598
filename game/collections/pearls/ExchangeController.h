#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "engine/ui/TouchBlocker.h"
#include "game/collections/pearls/TableOcean.h"

namespace EventOcean::ExchangeTab {
// Something that the octopus has, and how many cards he wants for it.
class ExchangeItem : public Component {
public:
	Ref<Icon> imgReward;
	Ref<Text> txtNumReward, txtNumFishCard, txtNumFishCardDis;
	Ref<Localised> txtChanceLeft;
	Ref<Button> btnExchange, btnExchangeDis;
	Ref<Object> btnOutOfChance;
	FIELDS_OF(Component, imgReward, txtNumReward, txtNumFishCard, txtNumFishCardDis, txtChanceLeft, btnExchange, btnExchangeDis,
		btnOutOfChance)

	void Init(const ExchangeItemConfig& item);
	void Refresh();

private:
	ExchangeItemConfig exchangeItem;
};

// The octopus with his fish cards. He shakes hands on every swap, with all that he has.
class ExchangeController : public Component {
public:
	Ref<Object> offers;
	std::vector<Ref<Object>> arms;
	Ref<Localised> txtOctopus;
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(Component, offers, arms, txtOctopus, preventTouch)

	void Created() override { ShowOffers(); }
	void Refresh();

private:
	void ShowOffers();
	void Exchange(const ExchangeItemConfig& item);
	void ShakeHands(std::function<void()> then);
};
}

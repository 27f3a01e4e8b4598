#pragma once
#include "engine/ui/Button.h"
#include "game/economy/ProductPrice.h"

// First class among the shop's bundles.
class GoldenTicketBundle : public Component {
public:
	Ref<ProductPrice> price;
	Ref<Button> btnBuy;
	FIELDS_OF(Component, price, btnBuy)

	void Created() override;
};

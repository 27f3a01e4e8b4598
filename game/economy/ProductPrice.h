#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"

// What a product costs in the store; with a sale, also what it costs otherwise. It lies on whatever holds the texts:
//
//   price->Show(pack.productId, pack.sale);
class ProductPrice : public Component {
public:
	Ref<Text> txtPrice, txtOldPrice;
	Ref<Localised> txtSale;
	Ref<Object> oldPrice, saleTag; // shown only during a sale
	FIELDS_OF(Component, txtPrice, txtOldPrice, txtSale, oldPrice, saleTag)

	void Show(const std::string& newProductId, int newSale = 0);
	void Created() override;

private:
	void Refresh();
	std::string productId;
	int sale = 0;
};

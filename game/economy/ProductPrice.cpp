/*
 * Writes a product's price into its texts, and does so again at each signal of new prices, so Show
 * may be called before the shop has answered.
 */
#include "game/economy/ProductPrice.h"
#include "game/economy/IAPManager.h"

void ProductPrice::Created() { IAPManager::onIAPEvent.Add<&ProductPrice::Refresh>(this); }

void ProductPrice::Show(const std::string& newProductId, int newSale) {
	productId = newProductId;
	sale = newSale;
	Refresh();
}

void ProductPrice::Refresh() {
	if (productId.empty()) return; // it costs no money
	IAPData data = IAPManager::Instance()->GetIAPData(productId);
	txtPrice->text = data.GetPrice();
	// Also empty while the price is unknown, which hides the old price and the tag.
	std::string before = sale > 0 ? data.GetPrice(sale) : "";
	if (oldPrice) oldPrice->SetActive(!before.empty());
	if (txtOldPrice) txtOldPrice->text = before;
	if (saleTag) saleTag->SetActive(!before.empty());
	if (txtSale) txtSale->Show("vip_pack_sale_text", {{"NUM", std::to_string(sale)}});
}

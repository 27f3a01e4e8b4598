#include "game/economy/shop/IAPItem.h"

void IAPItem::Init(const IAPItemData& data) {
	imgIcon->sprite = data.image;
	txtGem->text = std::to_string(data.rewards[0].number);
	price->Show(data.productId);
}
void IAPItem::ShowViewMore(bool on) {
	itemRoot->SetActive(!on);
	viewMore->SetActive(on);
}

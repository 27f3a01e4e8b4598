#include "game/player/PriceButton.h"
#include "engine/Localisation.h"
#include "game/base/CurrentHotel.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/UIUtils.h"

void PriceButton::SetPrice(const Price& newPrice) {
	price = newPrice;
	Refresh();
}

void PriceButton::Refresh() {
	struct Part {
		const char* sprite = "";
		int cost = 0, owned = 0;
	};
	auto show = [this](Icon& icon, Text& text, const Part& part) {
		icon.sprite = part.cost > 0 ? part.sprite : "";
		text.text = part.cost > 0 ? std::to_string(part.cost) : "";
		text.colour = part.cost > part.owned ? tooDear : Text().colour;
	};
	Part coins{"coin", price.coins, CurrencyManager::GetCoin(price.hotel ? price.hotel : HotelDataManager::currentHotel)};
	Part gems{"gem", price.gems, CurrencyManager::GetGem()};
	bool forCoins = price.coins > 0;
	show(*imgIcon, *txtPrice, forCoins ? coins : gems);
	show(*imgIcon2, *txtPrice2, forCoins ? gems : Part());
	if (!forCoins && price.gems < 1) txtPrice->text = Localisation::Term("free");
}

void PriceButton::OnBuy(std::function<void()> buy) {
	OnTap([this, buy = std::move(buy)] {
		if (!object->Live()) return; // its popup leaves: this was sold
		int missing = price.gems - CurrencyManager::GetGem();
		if (missing > 0) return UIUtils::OpenSmallIAP(missing);
		buy();
	});
}

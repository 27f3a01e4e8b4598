/*
 * Shows a price as up to two amounts with icons, and checks the gems before a purchase. Whether
 * the other currencies suffice only changes the colour here; OnBuy leaves them to its callback.
 */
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
		RewardType type{};
		int cost = 0;
	};
	const Part all[]{{"coin", RewardType::Coin, price.coins}, {"ruby", RewardType::RUBY, price.rubies},
		{"mini_game_stone", RewardType::MINI_GAME_STONE, price.stones}, {"card_fashion", RewardType::CARD_FASHION, price.cards},
		{"gem", RewardType::Gem, price.gems}};
	Part parts[2];
	int kinds = 0;
	// The order of the table decides what comes first. An unfilled part keeps its defaults, which
	// clear the icon and text of an earlier price.
	for (auto& part : all)
		if (part.cost > 0 && kinds < 2) parts[kinds++] = part;
	auto show = [this](Icon& icon, Text& text, const Part& part) {
		icon.sprite = part.sprite;
		text.text = part.cost > 0 ? std::to_string(part.cost) : "";
		int hotel = price.hotel ? price.hotel : HotelDataManager::currentHotel;
		bool isTooDear = part.cost > 0 && part.cost > CurrencyManager::GetGameRewardQuantity(part.type, hotel);
		// A new Text supplies the usual colour, so an amount that has become affordable gets it
		// back.
		text.colour = isTooDear ? tooDear : Text().colour;
	};
	show(*imgIcon, *txtPrice, parts[0]);
	show(*imgIcon2, *txtPrice2, parts[1]);
	if (kinds == 0) txtPrice->text = Localisation::Term("free");
}

void PriceButton::OnBuy(std::function<void()> buy) {
	OnTap([this, buy = std::move(buy)] {
		if (!object->Live()) return; // its popup leaves: this was sold
		// At a price of 50 gems with 30 owned, 20 are missing: the offer opens for those, and buy
		// isn't called for this tap.
		int missing = price.gems - CurrencyManager::GetGem();
		if (missing > 0) return UIUtils::OpenSmallIAP(missing);
		buy();
	});
}

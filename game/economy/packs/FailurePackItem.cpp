/*
 * Shows one pack and sells it in one of two ways: a price_gem above 0 brings up the gem button,
 * otherwise the one for money. IAPManager handles money; gems are charged here, after which the
 * pack is ended, the present opened and onTaken called once it is claimed.
 */
#include "game/economy/packs/FailurePackItem.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/player/CurrencyManager.h"

void FailurePackItem::ShowGemPrice(const FailurePackData& pack, int sale) {
	// Outside this range there is no old price to show, and 100 would make the division below one
	// by zero.
	bool isCheaper = sale > 0 && sale < 100;
	btnBuyGem->SetPrice({.gems = pack.price_gem});
	price->oldPrice->SetActive(isCheaper);
	price->saleTag->SetActive(isCheaper);
	if (!isCheaper) return;
	// Works back from the reduced price: 70 gems at 30 percent off give 7000 / 70 = 100. Fractions
	// are dropped.
	price->txtOldPrice->text = std::to_string(pack.price_gem * 100 / (100 - sale));
	price->txtSale->Show("vip_pack_sale_text", {{"NUM", std::to_string(sale)}});
}

void FailurePackItem::InitData(const FailurePackData& pack, UIPopup& popup, std::function<void()> onTaken) {
	Offer offer = FailurePackManager::MakeOffer(pack);
	bool forGems = pack.price_gem > 0;
	rewards->SetUIData(pack.reward, false);
	countdown->format = GameUtils::GetTimeStringFormat2;
	countdown->Start([id = pack.pack_id] { return FailurePackManager::GetTimeRemainPack(id); });
	btnBuy->object->SetActive(!forGems);
	btnBuyGem->object->SetActive(forGems);
	if (forGems)
		ShowGemPrice(pack, offer.sale);
	else
		price->Show(offer.productId, offer.sale);

	btnBuy->OnTap([offer, &popup, onTaken] { IAPManager::Instance()->BuyProduct(offer, popup, onTaken); });
	// The popup is held as a Ref, since it may be gone by the time the present is claimed.
	btnBuyGem->OnBuy([offer, id = pack.pack_id, gems = pack.price_gem, popup = Ref(&popup), onTaken] {
		if (FailurePackManager::GetTimeRemainPack(id) < 1) return onTaken(); // bought a moment ago, or over
		CurrencyManager::CostGem(gems, offer.report);
		// Ends the pack before the present opens, so that a second tap stops at the check above.
		offer.onBought();
		auto goOn = [popup, onTaken] {
			if (popup) onTaken();
		};
		UIGameReward::Open({.rewards = offer.rewards, .onClaim = goOn}, offer.report);
		GameAnalytics::TrackEvent("BUY_FAILURE_PACK_GEM");
	});
}

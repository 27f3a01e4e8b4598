/*
 * Shows a pack's rewards and price, and after the purchase closes the popup by way of a message.
 */
#include "game/economy/packs/NoAdsItem.h"
#include "game/economy/IAPManager.h"
#include "game/ui/UIUtils.h"

// At last the player is told that interruptions are over.
void NoAdsItem::Init(const Offer& offer, UIPopup& popup) {
	rewards->SetUIData(offer.rewards, false);
	price->Show(offer.productId, offer.sale);
	auto confirm = [&popup] {
		auto* box = UIUtils::ShowMsgBox({.title = "no_ads_popup_buy_success_title",
			.message = "no_ads_popup_buy_success_content",
			.yesText = "no_ads_popup_buy_success_button"});
		// Without a box nothing would call back, so the popup closes right away.
		if (!box) return popup.OnHideAnimation();
		// The popup may be gone before the box is closed.
		box->hideCallBack = [popup = Ref(&popup)] {
			if (popup) popup->OnHideAnimation();
		};
	};
	btnBuy->OnTap([offer, &popup, confirm] { IAPManager::Instance()->BuyProduct(offer, popup, confirm); });
}

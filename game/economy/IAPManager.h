#pragma once
#include "game/economy/Offer.h"
#include "game/economy/PracticeShop.h"
#include "game/player/UIGameReward.h"

// All that is sold for money: what it costs, and what the player gets for it.
//
// What was paid for arrives once, whatever happens. If its popup is gone by then, or the game was, the map hands it out.
class IAPManager : public SingletonPersistent<IAPManager> {
public:
	// In a feature's Register function. `list` is asked whenever somebody needs to know. Of two that sell the same product, the one that
	// was added last counts.
	static void AddOffers(std::vector<Offer> (*list)());
	static std::vector<Offer> GetOffers(); // of all features
	// The same for offers with a note. `read` makes again what was paid for, and is asked for each note; none: it isn't one of these.
	static void AddNotedOffers(std::optional<Offer> (*read)(const Payment& payment));

	static inline Signal<> onIAPEvent;                      // there are new prices
	static inline Signal<> Bought;                          // the player has what he paid for
	void InitProductPrice();                                // asks for those of table_iap
	void IntializeNewProduct(const std::string& productId); // for one that no table names
	IAPData GetIAPData(const std::string& productId) const; // empty while the store hasn't told it

	// The one way to buy: asks for a connection, lets the player pay, gives him the goods and shows them. At last the popup closes,
	// or does something else.
	void BuyProduct(const Offer& offer, UIPopup& popup, std::function<void()> atLast = {});
	// Goods that were paid for and haven't arrived yet: an automatic popup.
	static bool ShowPaidGoods();

private:
	void AskPrices(const std::vector<std::string>& productIds);
	void HandOut(const Payment& payment, const Offer& offer, UIRewardBoxData present);
	void Report(const Payment& payment, const Offer& offer) const;
	std::map<std::string, IAPData> dictIAPDatas;
};

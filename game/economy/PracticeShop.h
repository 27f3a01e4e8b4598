#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/economy/IAPData.h"

// Why somebody didn't get what he wanted to buy, as stores tell it.
ENUM(PurchaseFailure, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled,
	PaymentDeclined, DuplicateTransaction, Unknown)

// Something that was paid for.
struct Payment {
	int id = 0; // no two of this device are the same
	std::string productId;
	FIELDS(id, productId)
};

// How the practice shop behaves; tests change it.
struct PracticePlan {
	bool offersNothing = false;
	std::optional<PurchaseFailure> failure; // once the player wants to pay
	float answerAfter = .2f;                // seconds
};

// Stands in for the store of a phone. It sells what game_config/practice_shop.json lists, on a sheet that says that nothing is paid,
// and answers in a later frame, as stores do.
//
// A payment stands in the save until the game has handed out what it was for. So it isn't lost when the game ends in between.
class PracticeShop : public SingletonPersistent<PracticeShop> {
public:
	static constexpr const char* Entry = "PracticeShop"; // of the save

	void AskPrices(const std::vector<std::string>& productIds, std::function<void(const std::vector<IAPData>&)> answer);
	void Buy(
		const std::string& productId, std::function<void(const Payment&)> onPaid, std::function<void(PurchaseFailure)> onFailed);

	static std::vector<Payment> Unfinished();
	// False if it was handed out before. The goods must reach the save in the same frame.
	static bool Finish(const Payment& payment);

	static inline PracticePlan plan;

private:
	void Answer(std::function<void()> answer);
	bool waiting = false; // for the answer about a purchase
};

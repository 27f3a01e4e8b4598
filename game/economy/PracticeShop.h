#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/economy/IAPData.h"

// Why somebody didn't get what he wanted to buy, as stores tell it.
ENUM(PurchaseFailure, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled,
	PaymentDeclined, DuplicateTransaction, Unknown)

// Something that was paid for.
struct Payment {
	int id = 0; // no two are the same
	std::string productId;
	std::string note;        // Offer::note
	bool hasArrived = false; // in this save, or in one that was replaced
	int player = 0;          // the server has had it in this one's save; 0: nobody's yet
	std::string account;     // whose it is, whatever the server says; empty: a guest has paid
	FIELDS(id, productId, note, hasArrived, player, account)

	std::optional<std::string> Noted(const std::string& kind) const; // the rest of a note that begins with this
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
// The device remembers each payment, and the save says which ones it holds. So what was bought is there once in the save that the player
// goes on with, whatever ends or takes its place, also long after. Before the server has had a guest's goods, they are for whoever plays
// here.
class PracticeShop : public SingletonPersistent<PracticeShop> {
public:
	static constexpr const char* Entry = "PracticeShop"; // of the preferences

	void AskPrices(const std::vector<std::string>& productIds, std::function<void(const std::vector<IAPData>&)> answer);
	void Buy(const std::string& productId, const std::string& note, std::function<void(const Payment&)> onPaid,
		std::function<void(PurchaseFailure)> onFailed);

	static std::vector<Payment> Unfinished(); // this save lacks what they were for
	// False if it has it. The goods must reach the save in the same frame.
	static bool Finish(const Payment& payment);
	static void NoteUploaded(); // the server has the save as it was when SaveTurns counted last

	static inline PracticePlan plan;

private:
	void Answer(std::function<void()> answer);
	bool waiting = false; // for the answer about a purchase
};

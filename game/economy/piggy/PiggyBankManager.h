#pragma once
#include "game/economy/Offer.h"

struct Payment;
struct PiggyBankData;

// Every won level puts some gems into the piggy bank, and once there are enough of them the player can buy them all. When it is full a
// time begins to run, after which it is emptied. Who has bought one gets the next, larger one the day after.
namespace PiggyBankManager {
std::vector<Offer> GetOffers();
std::optional<Offer> Noted(const Payment& payment);
Offer OfferWhatIsIn(); // exactly that is what the player gets, whatever happens until he has paid

const PiggyBankData* GetCurrentPackData(); // none: there is no bank
int GetCurrentAmount();
bool CanBuy();
bool IsUnLock();
bool IsFull();
int GetTimeRemaining();        // until a full one is emptied; 0 or less: no time is running
bool CanShowPiggyBankButton(); // empties it if its time is over

void AddAmount(bool hardLevel); // after a win
int GetAddedValue();            // what the latest win has brought

bool ShowWhenFull(); // an automatic popup
void CheckPushNotification();
}

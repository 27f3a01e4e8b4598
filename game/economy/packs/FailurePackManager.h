#pragma once
#include "game/base/GamePreviousState.h"
#include "game/economy/Offer.h"

struct FailurePackData;

// Help for whoever loses again and again: a pack that suits the reason, for gems or for money. It is offered after a loss, and can then
// be had for a while.
namespace FailurePackManager {
std::vector<Offer> GetOffers();
Offer MakeOffer(const FailurePackData& pack);
void OnBought(int packId); // it ends, and the losses behind it are forgotten

int GetTimeRemainPack(int packId);                          // seconds
std::vector<const FailurePackData*> GetListPackAvailable(); // what can be had now
const FailurePackData* FindPack(GamePreviousState lastEnd); // what helps best after such a level; none: nothing is due
void OpenRunningPacks();
bool ShowAfterLoss(); // an automatic popup
}

/*
 * Sets the decorations before a level: the lanterns need a running event, the bat a hard level,
 * the timer the scarf and a sheet still left.
 */
#include "game/collections/lanterns/CandyTimer.h"
#include "game/collections/lanterns/APIManager.h"

using namespace EventHalloween;

void CandyTimer::CheckShowBatDeco(bool hardLevel) {
	halloweenDeco->SetActive(APIManager::IsPlayed());
	batHard->SetActive(hardLevel);
	candyTimer->SetActive(APIManager::HasDoubleCandy() && !APIManager::HasClaimedAllReward());
}

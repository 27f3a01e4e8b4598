#pragma once

// Every open hotel earns coins while the player is elsewhere. They can be taken every few hours.
namespace HotelCoins {
int GetAmount();
int GetSecondsLeft(int hotelId); // 0: they wait to be taken
bool AreWaiting();               // in any hotel
void StartEarning(int hotelId);  // the first ones come some hours after the hotel opened
bool Claim(int hotelId);         // false: there are none yet
}

#pragma once

// Whoever buys for the first time gets a bonus. Until then players are told of it now and then.
namespace FirstPurchaseManager {
bool IsPromised(); // nothing was bought yet
bool IsWaiting();  // the player has bought something, and may take it
// Automatic popups:
bool ShowPresent();
bool Invite();
}

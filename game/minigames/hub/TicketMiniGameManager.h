#pragma once

// The tickets for the games room. They grow back as hearts do.
namespace TicketMiniGameManager {
int GetHeart(); // how many there are
bool IsFull();
bool CanPlay();
void Minus();
void AddTicket(int num);      // no more than fit
void Regenerate();            // every half second
int GetTimeRecoverTimeLeft(); // seconds until the next one
bool IsUnLimit();             // only a save from elsewhere can say so
}

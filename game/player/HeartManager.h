#pragma once

// The lives that levels cost. One grows back every so often until there are as many as fit; for a while they may be unlimited.
// They follow the device's local time.
namespace HeartManager {
int GetHeart();
bool IsFull();
bool CanPlay();             // one is left, or they are unlimited now
void AddHeart(int num = 1); // no more than fit
void SetFullHeart();
void Minus(); // takes one, unless they are unlimited now

void Regenerate();            // every half second
int GetTimeRecoverTimeLeft(); // seconds until the next one

bool IsUnLimit();
int GetUnlimitTime(); // seconds left; 0 or less: none
void AddUnlimit(int seconds);
void SetUnlimit(int seconds); // from now on

void PlanNotification(); // whoever has none left is told when the next one is there

bool TookOne(); // one was taken since this was asked last
}

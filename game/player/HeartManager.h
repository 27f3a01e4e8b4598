#pragma once
#include "game/player/Hearts.h"

// The hearts that the hotels' levels cost. See Hearts.
namespace HeartManager {
inline Hearts& Own() { return *Hearts::Of(TopBarItem::Heart); }

inline int GetHeart() { return Own().GetHeart(); }
inline bool IsFull() { return Own().IsFull(); }
inline bool CanPlay() { return Own().CanPlay(); }
inline void AddHeart(int num = 1) { Own().AddHeart(num); }
inline void SetFullHeart() { Own().SetFullHeart(); }
inline void Minus() { Own().Minus(); }
inline bool TookOne() { return Own().TookOne(); }

inline void Regenerate() { Own().Regenerate(); }
inline int GetTimeRecoverTimeLeft() { return Own().GetTimeRecoverTimeLeft(); }

inline bool IsUnLimit() { return Own().IsUnLimit(); }
inline int GetUnlimitTime() { return Own().GetUnlimitTime(); }
inline void AddUnlimit(int seconds) { Own().AddUnlimit(seconds); }
inline void SetUnlimit(int seconds) { Own().SetUnlimit(seconds); }

void PlanNotification(); // whoever has none left is told when the next one is there
}

#pragma once
#include <functional>

// What opens because the server has answered at last mustn't cover a running level, whose guests don't wait. It opens on the map then:
//
//   if (Postponed::Add([=] { Open(data); })) return;
namespace Postponed {
inline bool (*mustWait)() = nullptr;  // levels say it
bool Add(std::function<void()> open); // false: the player has time for it now
bool OpenNext();                      // an automatic popup
void Forget();                        // another save has come
}

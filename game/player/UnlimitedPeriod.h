#pragma once
#include "game/data/DataItemBase.h"

// A while in which hearts or a helper are unlimited. It ends at a moment of WaitClock; if the device's clock was set back to
// before its beginning, it begins anew, or it would last for years. One that is over stays over.
namespace UnlimitedPeriod {
void Begin(DataItemBase& store, const std::string& name, int seconds);   // from now on; the name is where the store keeps its end
int SecondsLeft(DataItemBase& store, const std::string& name, int none); // 0 or less: it is over
}

#pragma once
#include <functional>
#include "engine/Component.h"

namespace ComponentExtensions {
// Calls it again and again in real time, which a paused game doesn't stop, until the host's object is switched off or destroyed. The
// rate counts from the end of one call. For a single call there is Later, in engine/Tween.h.
void InvokeRepeatingSafe(Component& host, std::function<void()> method, float delay, float repeatRate);
}

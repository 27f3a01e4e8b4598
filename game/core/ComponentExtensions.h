#pragma once
#include <functional>
#include "engine/Component.h"

// Delayed and repeating calls in real time, which a paused game doesn't stop. They end with their host: when its object is
// switched off or destroyed. World::Get().routines.Stop ends one by its handle.
namespace ComponentExtensions {
RoutineId InvokeSafe(Component& host, std::function<void()> method, float delayInSeconds);
// The rate counts from the end of one call.
RoutineId InvokeRepeatingSafe(Component& host, std::function<void()> method, float delay, float repeatRate);
}

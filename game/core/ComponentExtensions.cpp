/*
 * Wraps a function into a routine that waits in real seconds, and runs it on the host.
 */
#include "game/core/ComponentExtensions.h"
#include "engine/Routine.h"

static Routine CallLater(std::function<void()> method, float delay) {
	co_await RealSeconds(delay);
	if (method) method();
}
static Routine CallRepeatedly(std::function<void()> method, float delay, float rate) {
	// With a delay of 2 and a rate of 5, a quick method is called after about 2, 7 and 12 seconds.
	for (co_await RealSeconds(delay);; co_await RealSeconds(rate))
		if (method) method();
}

RoutineId ComponentExtensions::InvokeSafe(Component& host, std::function<void()> method, float delayInSeconds) {
	return host.Run(CallLater(std::move(method), delayInSeconds));
}
RoutineId ComponentExtensions::InvokeRepeatingSafe(Component& host, std::function<void()> method, float delay, float repeatRate) {
	return host.Run(CallRepeatedly(std::move(method), delay, repeatRate));
}

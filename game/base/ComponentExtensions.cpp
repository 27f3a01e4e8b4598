/*
 * Starts a coroutine on the host that waits, calls the method and waits again, without an end of
 * its own.
 */
#include "game/base/ComponentExtensions.h"
#include "engine/Routine.h"

// Parameters are taken by value, so they live on in the coroutine after the caller has returned.
static Routine CallRepeatedly(std::function<void()> method, float delay, float rate) {
	for (co_await RealSeconds(delay);; co_await RealSeconds(rate))
		if (method) method();
}

void ComponentExtensions::InvokeRepeatingSafe(Component& host, std::function<void()> method, float delay, float repeatRate) {
	host.Run(CallRepeatedly(std::move(method), delay, repeatRate));
}

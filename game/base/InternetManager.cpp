/*
 * Judges from the device's own network interfaces whether it is connected, without sending
 * anything.
 */
#include "game/base/InternetManager.h"
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>

static bool LeadsOut(const ifaddrs& network) {
	// Both flags must be set, so the masked value is compared with the whole mask.
	constexpr unsigned int Working = IFF_UP | IFF_RUNNING;
	// An interface without an address has a null pointer here.
	bool hasAddress = network.ifa_addr && (network.ifa_addr->sa_family == AF_INET || network.ifa_addr->sa_family == AF_INET6);
	return hasAddress && (network.ifa_flags & Working) == Working && !(network.ifa_flags & IFF_LOOPBACK);
}
static bool IsConnected() {
	ifaddrs* all = nullptr;
	if (getifaddrs(&all) != 0) return false;
	bool found = false;
	for (ifaddrs* network = all; network && !found; network = network->ifa_next) found = LeadsOut(*network);
	freeifaddrs(all);
	return found;
}

static std::function<bool()> isConnected = IsConnected;
bool InternetManager::HasInternet() { return isConnected(); }
// Calling an empty function would throw, so the real check takes its place.
void InternetManager::SetCheck(std::function<bool()> check) { isConnected = check ? std::move(check) : IsConnected; }

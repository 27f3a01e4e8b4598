// What the bus says about the season pass and the chef race.
#pragma once

enum class TicketType;

namespace GoldenTicket {
struct BuyGoldenTicket {
	TicketType ticketType{};
};
struct ClaimTicket {};
struct EventEnded {};
struct HideLock {}; // the progress bar finished its animation
struct ShowLock {}; // the list scrolled to its last open item
}

namespace EventChefRace {
struct EventTimeEnded {};
struct GetPlayerDataEvent {
	bool status = false; // the opponents are known
};
struct RefreshRankEvent {};
struct RoundEndEvent {};
}

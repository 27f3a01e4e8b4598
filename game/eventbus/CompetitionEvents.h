// What the bus says about the season pass and the chef race.
#pragma once

enum class TicketType;

namespace GoldenTicket {
struct BuyGoldenTicket {
	TicketType ticketType{};
};
}

namespace EventChefRace {
struct EventTimeEnded {};
struct GetPlayerDataEvent {
	bool status = false; // the opponents are known
};
struct RefreshRankEvent {};
struct RoundEndEvent {};
}

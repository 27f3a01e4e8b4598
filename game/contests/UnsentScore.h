#pragma once
#include "engine/Callback.h"
#include "game/eventbus/ServerEvents.h"

// Points for one of the server's boards. They stay in the save until the server has booked them, and count once, whatever gets lost on
// the way. What it refuses, like points for an event that is over, is tried again at each login until there are points for another event:
// the clock may have been wrong.
//
//   static UnsentScore score("score_event_ht", "event-ht/add_score");
//   score.Add(event, points, 1);
class UnsentScore {
public:
	UnsentScore(const char* entry, const char* path); // in the save, and the request
	UnsentScore(const UnsentScore&) = delete;
	void Add(int eventId, int points, int wins);
	int Waiting(int eventId) const; // points that the server hasn't booked yet
	Signal<int> booked;             // so many points

	static void SendAll(); // what is left
	static void OnLogin(ServerLoginEvent event);

private:
	void Send();
	bool Forget(const std::string& time);
	void Refuse(const std::string& time);
	const std::string entry, path;
};

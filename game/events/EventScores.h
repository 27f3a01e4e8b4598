#pragma once
#include <string>

// Points that the last level brought for an event. On the map they fly into its button, before anything opens.
struct EventScore {
	int order;
	const char* button;    // if it doesn't show, nothing flies
	int (*take)();         // how many have come since it was asked last
	std::string (*icon)(); // a sprite
};
namespace EventScores {
void Add(const EventScore& score); // in the event's Register function
bool Fly();                        // AutoPopup::EventScores
}

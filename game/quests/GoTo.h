#pragma once
#include <functional>
#include <map>
#include "engine/Localisation.h"
#include "game/data/UnlockData.h"

// As quests call the events: "event_type".
enum class EventTypeIngame { world_tour = 1, tulip, hotel_tournament, endless };

// Where a quest's button leads. If it can't, it says why: the hotel isn't open yet, isn't built yet, or still has to be downloaded.
namespace GoTo {
void Level(int hotel = -1); // the next one to play there; -1: in the present hotel
// To what can be made better, with this thing chosen. -1: in the newest hotel where something is left to buy.
void Upgrade(int hotel = -1, int item = 0);
void Feature(const UnlockData& rule, const std::function<void()>& open);
void GamesRoom(bool toPrizes = false);
// That room, which this one doesn't know, says how.
inline std::function<void(bool toPrizes)> OpenGamesRoom = [](bool) {};
void Boathouse();
inline std::function<void()> OpenBoathouse = [] {}; // as that room
// To an event, which its feature adds in its Register function. It also says why if the event isn't open to the player, or is over.
inline std::map<EventTypeIngame, void (*)()> openEvent;
void Event(EventTypeIngame type);
void Say(const std::string& message, const TextParameters& parameters = {}); // why it can't be reached
}

#pragma once
#include "game/quests/GoTo.h"
#include "game/quests/chapters/TableChapter.h"

// A kind of quest: all that chapters can ask for has a row in CountType.cpp. What only a later room can count has its row in that feature's
// Register function instead, and is told by ChapterManager::Count:
//
//   CountType::Know({"chat_send_msg", 20, "speech", GoActionChapter::chat_popup});
struct CountType {
	std::string name;        // what tables call it
	int number = -1;         // what older ones call it; a new kind has none
	std::string icon;        // its sprite, unless a quest is about a dish
	GoActionChapter go{};    // where "Go" leads, unless a quest says it
	EventTypeIngame event{}; // if only quests of this event are counted

	static void Know(CountType kind);
	static const CountType* Of(const ConfigCount& quest); // none: nobody counts it
};

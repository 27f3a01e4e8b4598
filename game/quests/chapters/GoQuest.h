#pragma once
#include "game/quests/chapters/TableChapter.h"

// What a quest of a chapter is about, and where the player can do something for it.
namespace GoQuest {
std::string GetIconName(const QuestItem& quest);
void Go(const QuestItem& quest);
}

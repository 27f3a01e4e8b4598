/*
 * Makes QuestRow known to the templates, from which lists open rows.
 */
#include "engine/Template.h"
#include "game/quests/QuestRow.h"

void RegisterQuests() { Templates::Know<QuestRow>(); }

/*
 * Fills the tables of the events, teams and chat through the reader, each by its own name.
 */
#include "game/data/EventTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadEventTables(const TableReader& read) {
	// Here and for Halloween the reader is also given the member that holds the content.
	read(tableUserAvatar, "table_user_avatar", &TableUserAvatar::data);
	read(tableChat, "table_chat");
	read(tableWorldTour, "table_world_tour");
	read(tableEndless, "table_endless");
	read(tableEventTulip, "table_event_tulip");
	read(tableHalloween, "table_halloween", &TableHalloween::halloweenConfig);
	read(tableGoldenTicket, "table_golden_ticket");
	read(tableOcean, "table_ocean");
	read(tableSocial, "table_social");
	read(tableChefRace, "table_chef_race");
	read(tableFindingTreasure, "table_finding_treasure");
}

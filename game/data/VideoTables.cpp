#include "game/data/VideoTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadVideoTables(const TableReader& read) {
	read(tableEventTracking, "table_event_tracking", &TableEventTracking::configs);
	read(tableWatchAds, "table_watch_ads");
	read(tableUpdate, "table_update_version");
	read(tableBubbleAds, "table_bubble_ads", &TableBubbleAds::rewards);
}

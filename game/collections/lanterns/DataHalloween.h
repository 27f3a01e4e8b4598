#pragma once
#include "game/base/GameAnalytics.h"
#include "game/collections/board/BoardValues.h"
#include "game/data/OwnStore.h"

// The candy event: candies flip tiles, tiles hide pumpkins.
class DataHalloween : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt EventId{*this, "event_id"}; // the run that all this belongs to
	SavedInt Candy{*this, "candy", 0};
	SavedInt LastUnlockedStageIndex{*this, "lus", 0};
	SavedInt FirstTimeShow{*this, "first", 0};
	SavedInt LastTimeShow{*this, "last_show", 0}; // 1 once its end was seen
	SavedInt DoubleCandy{*this, "db_candy", 0};   // 1 once the pack was bought
	BoardValues board{*this, {"ril", "shown_tile", "cl_stg", "p_stg"}};

	void AddCandy(int numCandy, const AnalyticsData& data, bool raiseEvent);
	void SubtractCandy(int numCandy) { Candy -= numCandy; }
};
inline OwnStore<DataHalloween> dataHalloween("halloween");

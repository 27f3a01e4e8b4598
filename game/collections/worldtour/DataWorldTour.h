#pragma once
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The world tour, a ladder of random levels.
class DataWorldTour : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt EventId{*this, "event_id"}; // the run that all this belongs to
	SavedInt Level{*this, "level", 1};   // the next stop
	SavedInt HasSeenIntro{*this, "show"}, HasPass{*this, "buy_vip"}, HasNewWin{*this, "new_win"};
};
inline OwnStore<DataWorldTour> dataWorldTour("world_tour");

#pragma once
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The tulip stage ladder.
class DataTulip : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt EventId{*this, "event_id"};              // the run that all this belongs to
	SavedInt Level{*this, "lv"}, Stage{*this, "stg"}; // how many were won
	SavedInt HasSeenIntro{*this, "first"};
};
inline OwnStore<DataTulip> dataTulip("tulip");

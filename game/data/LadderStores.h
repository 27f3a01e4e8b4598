#pragma once
#include "game/data/SavedFields.h"

// The events with hearts of their own. Their features keep further values here by name.

// The tulip stage ladder.
class DataTulip : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt EventId{*this, "event_id"};              // the run that all this belongs to
	SavedInt Level{*this, "lv"}, Stage{*this, "stg"}; // how many were won
	SavedInt HasSeenIntro{*this, "first"};
};

// The world tour, a ladder of random levels.
class DataWorldTour : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt EventId{*this, "event_id"}; // the run that all this belongs to
	SavedInt Level{*this, "level", 1};   // the next stop
	SavedInt HasSeenIntro{*this, "show"}, HasPass{*this, "buy_vip"}, HasNewWin{*this, "new_win"};
};

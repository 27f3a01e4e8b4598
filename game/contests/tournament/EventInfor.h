#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "game/contests/tournament/TournamentRequests.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"

namespace EventHT {
// Who counts this week.
class Judge : public Component {
public:
	void Show(int countBy);
};

// The judge walks in, looks round, and says what counts. Then the rules appear, and a tap closes it all.
class EventInfor : public UIPiggyBankInfor {
public:
	Ref<Icon> iconEventType;
	Ref<Judge> mainChar;
	Ref<Localised> txtSays, txtCounts;
	FIELDS_OF(UIPiggyBankInfor, iconEventType, mainChar, txtSays, txtCounts)

	void Show(const EventModel& event);
};
}

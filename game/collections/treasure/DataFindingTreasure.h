#pragma once
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The treasure hunt, in which players drop out round by round.
class DataFindingTreasure : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt CurrentLevel{*this, "lv", 0};   // won in the present round
	SavedInt LevelAnim{*this, "lv_anim", 0}; // last shown by the animation, like the next one
	SavedInt PlayerCountAnim{*this, "player_count", 0};
	SavedInt ShowIntro{*this, "intro", 0};
	SavedInt EventId{*this, "event_id", 0};
	SavedInt RoundId{*this, "round_id", 0};
	SavedInt Win{*this, "win", 0};
	SavedInt Lose{*this, "lose", 0};
	// Ends, as date texts.
	SavedText TimeEventEnd{*this, "time_event"};
	SavedText TimeCurrentRound{*this, "time_round"};
	SavedText TimeWaitRound{*this, "time_wait"};
};
inline OwnStore<DataFindingTreasure> dataFindingTreasure("ft");

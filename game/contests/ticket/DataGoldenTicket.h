#pragma once
#include "game/base/GameAnalytics.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The season pass.
class DataGoldenTicket : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	SavedInt GoldenTicketEventId{*this, "gt_id", 0};
	SavedInt TotalScores{*this, "sc", 0};
	SavedInt LossCount{*this, "loss", 0}; // since the last win
	SavedInt BuyGoldenTicket{*this, "buy", 0};
	SavedInt ShowFirstTut{*this, "sft", 0};
	SavedInt AnimLevel{*this, "anim_lv", 1}; // last shown by the progress bar, like the next one
	SavedInt AnimCurrentScore{*this, "anim_sc", 0};
	// The levels whose reward was claimed, in the order of claiming.
	SavedList ClaimFree{*this, "free"};
	SavedList ClaimGolden{*this, "gold"};

	void AddScore(int score, const AnalyticsData& data) {
		TotalScores += score;
		GameAnalytics::TrackEvent("GOLDEN_TICKET_CHANGE", data);
	}
};
inline OwnStore<DataGoldenTicket> dataGoldenTicket("gt");

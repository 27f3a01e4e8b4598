#pragma once
#include "game/data/SavedFields.h"

// Small flags, counters and times of single features that belong to no other store. Features keep further names of their own here.
class DataCommon : public DataItemBase {
public:
	using DataItemBase::DataItemBase;

	SavedInt LastClaimedChapterIndex{*this, "last_chap_claim", -1};
	SavedInt AddQuestScoreForOldUser{*this, "old_user_qs", 0}; // 1 once the chapter quests credited a save from the server
	SavedInt HappinessDailyCount{*this, "hdc", 0};
	SavedText HappinessDailyDate{*this, "hdd"};
	SavedInt GoldenTicketEventId{*this, "gt_id", 0};
	SavedText GoldenTicketTimeBuy{*this, "gt_buy_time"}; // the season's id, "_" and the moment
	SavedInt OceanEventPlaying{*this, "ocean_play", 1};
	SavedInt OceanEventShowConvertGem{*this, "ocean_claimed", 0};
	SavedInt BuyFirstTime{*this, "buy_first", 0}; // 1 from the first purchase until its reward is claimed
	SavedInt TotalLevelsPlayed{*this, "win_count", 0};
	SavedText UserSegment{*this, "usr_segment"};
	SavedInt CheckinD02{*this, "day_02", 0};
	SavedInt CheckinD37{*this, "day_37", 0};
	SavedInt TeamQuestEventId{*this, "team_quest_event_id", 0};
	SavedInt ChefRaceEventId{*this, "race_id", 0};
	SavedInt ChefRaceEventTutorial{*this, "race_tut", 0};

	// ---- the daily happiness tasks
	SavedInt LastClaimedDayHappiness{*this, "dh_ldc", 0};
	SavedInt CurrentStageHappiness{*this, "dh_lsc", 1};
	SavedInt ClaimPendingHappiness{*this, "dh_cp", 0};
	SavedText TimeTaskWaitLongHappiness{*this, "dh_ttwl"};
	SavedText TimeStartNewTasks{*this, "dh_tsnw"};
	SavedList ClaimedDayListHappiness{*this, "dh_listdc"};
	SavedList ListRandomTask{*this, "dh_lrt"};
};

#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameAnalytics.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The mini-games' currencies, boosters and best scores. The operations below also tell the bus and the analytics.
class DataMiniGame : public DataItemBase {
public:
	using DataItemBase::DataItemBase;
	static inline std::string playing = "none"; // the running game, for reports

	SavedInt Ruby{*this, "ruby", 0};
	SavedInt Stone{*this, "stone", 0};
	SavedInt MiniGameReset{*this, "reset", 3};
	SavedInt MiniGameUndo{*this, "undo", 3};
	SavedInt MiniGameAddTube{*this, "add_tube", 3};
	SavedInt MiniGameHint{*this, "hint", 3};
	SavedInt BallSortFirstTimePlay{*this, "bs_first_time", 0};
	SavedInt BallSortBestScore{*this, "bs_best_score", 0};

	int GetTicket();
	int GetMiniGameBoosterQuantity(BoostType type); // 0 for other boosters

	void AddRuby(int num, bool raiseEvent, const AnalyticsData& data = {});
	void AddStone(int num, bool raiseEvent, const AnalyticsData& data = {});
	void AddTicket(int num, bool raiseEvent, const AnalyticsData& data = {});
	// A negative number adds; it is reported as a tester's doing.
	void CostRuby(int num, const AnalyticsData& data = {});
	void CostStone(int num, const AnalyticsData& data = {});
	void CostTicket(int num, const AnalyticsData& data = {});

	void AddMiniGameBooster(BoostType type, int num, bool raiseEvent, const AnalyticsData& data, CURRENCY_CHANGE_TYPE changeType);
	void MinusBooster(BoostType type, int num, const AnalyticsData& data, bool fireEvent);

private:
	SavedInt* BoosterOf(BoostType type); // none for other boosters
};
inline OwnStore<DataMiniGame> dataMiniGame("minigame");

#pragma once
#include "game/base/GameAnalytics.h"
#include "game/collections/board/BoardValues.h"
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"

// How far one mission of the ocean event has come.
struct MissionModel {
	int id = 0;
	int sc = 0;  // points not yet spent on a claim
	int cls = 0; // steps claimed
	FIELDS(id, sc, cls)
};

// The ocean event: seashells flip tiles that hide pearls, fish cards are exchanged.
class DataOcean : public DataModels<MissionModel> {
public:
	using DataModels::DataModels;
	SavedInt Seashell{*this, "shell", 0};
	SavedInt FishCard{*this, "fish", 0};
	SavedInt LastUnlockedStageIndex{*this, "lus", 0};
	SavedInt FirstTimeShow{*this, "fts", 0};
	SavedInt LastTimeShow{*this, "lts", 0};
	BoardValues board{*this, {"ril", "st", "css", "pis"}};

	void AddSeashell(int numSeashell, bool raiseEvent, const AnalyticsData& data);
	void SubtractSeashell(int numSeashell) { Seashell -= numSeashell; }
	void AddFishCard(int numFishCard, bool raiseEvent, const AnalyticsData& data);
	void SubtractFishCard(int numFishCard) { FishCard -= numFishCard; }

	int GetBuyChance(int iapItemId) { return GetInt("iap" + std::to_string(iapItemId), 0); } // times bought
	void SetBuyChance(int iapItemId) { SetInt("iap" + std::to_string(iapItemId), GetBuyChance(iapItemId) + 1); }
	int GetExchangeChance(int exchangeItemId) { return GetInt("ex" + std::to_string(exchangeItemId), 0); } // times used
	void SetExchangeChance(int exchangeItemId) {
		SetInt("ex" + std::to_string(exchangeItemId), GetExchangeChance(exchangeItemId) + 1);
	}

	MissionModel GetMissionDataById(int missionId) { return Find(missionId) ? *Find(missionId) : MissionModel{}; }
	void AddScore(int missionId, int score, bool force); // force: sets it
	void SubtractScore(int missionId, int score, bool force);
	void SetClaimStep(int missionId, int claimStep) { FindOrAdd(missionId)->cls = claimStep, Save(missionId); }
};
inline OwnStore<DataOcean> dataOcean("ocean");

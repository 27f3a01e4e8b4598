#pragma once
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// One racer: the player (-1) or an opponent.
struct PlayerModel {
	int id = 0;
	int order = 0; // place on the screen
	int sc = 0;    // score
	int rank = 0;
	int bot = 0; // the configuration that plays an opponent
	int cp = 0;  // 1 once it reached the goal
	int aso = 0; // when its score last changed: among equals the earlier one leads
	int gm = 0;  // the goal it belongs to
	FIELDS(id, order, sc, rank, bot, cp, aso, gm)
};

// The race against other players.
class DataChefRace : public DataModels<PlayerModel> {
public:
	using DataModels::DataModels;
	static constexpr int LocalPlayer = -1;

	SavedInt CurrentGoalMode{*this, "gm", 0};
	SavedInt IsGoalModeSet{*this, "sgm", 0};
	SavedText RoundStartTime{*this, "rst"};
	SavedInt AnimScore{*this, "anim_sc", 0}; // last shown by the animation
	SavedInt PlayersCompleteRace{*this, "pcr", 0};
	SavedInt AddScoreOrder{*this, "aso", 1}; // the next order number

	PlayerModel GetModel(int id) { return Find(id) ? *Find(id) : PlayerModel{.id = id}; }
	void AddScore(int playerId, int score) { SetScore(playerId, GetModel(playerId).sc + score); }
	void SetScore(int playerId, int score);
	void SetRank(int playerId, int rank) { FindOrAdd(playerId)->rank = rank, Save(playerId); }
	void SetOrder(int playerId, int order) { FindOrAdd(playerId)->order = order, Save(playerId); }
	void SetBotId(int playerId, int botId) { FindOrAdd(playerId)->bot = botId, Save(playerId); }
	void SetCompleteRace(int playerId) { FindOrAdd(playerId)->cp = 1, Save(playerId); }
	void ForceSetListPlayer(const PlayerModel& mainPlayer, const std::vector<PlayerModel>& opponents);
};
inline OwnStore<DataChefRace> dataChefRace("mr");

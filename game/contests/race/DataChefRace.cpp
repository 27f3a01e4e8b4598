/*
 * Stores scores along with the order in which they changed, which later decides between equals;
 * setting the same score again doesn't cost a racer his place.
 */
#include "game/contests/race/DataChefRace.h"

void DataChefRace::SetScore(int playerId, int score) {
	// Must be asked before FindOrAdd, which would create the racer.
	bool isNew = !Find(playerId);
	auto player = FindOrAdd(playerId);
	if (isNew || player->sc != score) {
		player->aso = AddScoreOrder;
		AddScoreOrder += 1;
	}
	player->sc = score;
	Save(playerId);
}
void DataChefRace::ForceSetListPlayer(const PlayerModel& mainPlayer, const std::vector<PlayerModel>& opponents) {
	Models field{{mainPlayer.id, std::make_shared<PlayerModel>(mainPlayer)}};
	for (auto& opponent : opponents) field[opponent.id] = std::make_shared<PlayerModel>(opponent);
	Replace(std::move(field));
}

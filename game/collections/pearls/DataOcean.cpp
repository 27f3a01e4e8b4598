/*
 * Changes the saved numbers of the ocean event, and fires the matching event only after the new
 * value is stored, so that listeners read it.
 */
#include "game/collections/pearls/DataOcean.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"

void DataOcean::AddSeashell(int numSeashell, bool raiseEvent, const AnalyticsData& data) {
	Seashell += numSeashell;
	GameAnalytics::TrackEvent("SEASHELL_CHANGE", data);
	if (raiseEvent) EventManager::Fire(EventOcean::SeashellChangeEvent{});
}
void DataOcean::AddFishCard(int numFishCard, bool raiseEvent, const AnalyticsData& data) {
	FishCard += numFishCard;
	GameAnalytics::TrackEvent("FISH_CARD_CHANGE", data);
	if (raiseEvent) EventManager::Fire(EventOcean::FishCardChangeEvent{});
}

void DataOcean::AddScore(int missionId, int score, bool force) {
	auto mission = FindOrAdd(missionId);
	mission->sc = force ? score : mission->sc + score;
	Save(missionId);
	EventManager::Fire(EventOcean::MissionDataChangeEvent{missionId});
}
// Without force, 12 points less 10 leave 2. A mission that has no entry yet gets one with 0 points
// instead of a negative score.
void DataOcean::SubtractScore(int missionId, int score, bool force) {
	if (force || Find(missionId))
		AddScore(missionId, force ? score : -score, force);
	else
		AddScore(missionId, 0, true);
}

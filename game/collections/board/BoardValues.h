#pragma once
#include "game/data/SavedFields.h"

// What the save keeps of an event's hidden tiles, stage by stage. Stages count from 0; the names of their values end in 1, 2, ...
class BoardValues {
public:
	struct Names {
		std::string layout, shown, claimed, treasures;
	};
	BoardValues(DataItemBase& owner, Names valueNames) : store(owner), names(std::move(valueNames)) {}

	// The ids of the stage's tiles as they were shuffled, once per event.
	std::vector<int> GetRandomTileListByIndex(int stage) { return SavedList(store, Of(names.layout, stage)).Get(); }
	void SetRandomTileListByIndex(int stage, const std::vector<int>& tiles) {
		SavedList(store, Of(names.layout, stage)).Set(tiles);
	}
	// The flipped ones, in the order of flipping.
	std::vector<int> GetShownTileList(int stage) { return SavedList(store, Of(names.shown, stage)).Get(); }
	void AddShownTile(int stage, int tileId) { SavedList(store, Of(names.shown, stage)).Add(tileId); }
	bool GetClaimStageStatusByIndex(int stage) { return store.GetInt(Of(names.claimed, stage)) != 0; }
	void SetClaimStageStatusByIndex(int stage) { store.SetInt(Of(names.claimed, stage), 1); }
	// Pumpkins or pearls found in the stage.
	int GetTreasures(int stage) { return store.GetInt(Of(names.treasures, stage)); }
	void AddTreasures(int stage, int num) { store.SetInt(Of(names.treasures, stage), GetTreasures(stage) + num); }

private:
	static std::string Of(const std::string& name, int stage) { return name + std::to_string(stage + 1); }
	DataItemBase& store;
	Names names;
};

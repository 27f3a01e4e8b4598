#pragma once
#include "game/core/SingletonOnce.h"
#include "game/level/actors/WalkGraph.h"

// The ways through this hotel, on the root of its scene: {"PathController": "hotels/1/walk.json"}. Ready as soon as the scene exists.
// All places and lengths are in the hotel's own units, however large it is shown.
class PathController : public SingletonOnce<PathController> {
public:
	std::string file;
	FIELDS_OF(Component, file)

	bool Has(int positionId) const { return graph.Has(positionId); }
	Vec2 PlaceOf(int positionId) const; // of a missing point: the middle, and the log says so
	// The points of the shortest way, first and last included. None: there is no way, and the log says so.
	std::vector<int> CalculatorPath(int from, int to) const;
	float Length(const std::vector<int>& route) const { return graph.Length(route); }

	Vec2 PlaceOf(const Object& somebody) const;
	void Put(Object& somebody, Vec2 place) const;

	void Created() override;

private:
	WalkGraph graph;
};

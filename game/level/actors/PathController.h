#pragma once
#include "game/base/SingletonOnce.h"
#include "game/level/actors/WalkGraph.h"

// The ways through this hotel: {"PathController": "hotels/1/walk.json"} in its scene. The points are given in the units of this object, and
// so are all places and lengths here, however large the hotel is shown. Ready as soon as the scene exists.
class PathController : public SingletonOnce<PathController> {
public:
	std::string file;
	FIELDS_OF(Component, file)

	Vec2 PlaceOf(int positionId) const; // of a missing point: the middle, and the log says so
	// The points of the shortest way, first and last included. None: there is no way.
	std::vector<int> CalculatorPath(int from, int to, CharType who) const { return graph.Route(from, to, who); }
	std::string MoveBetween(int from, int to) const { return graph.MoveBetween(from, to); } // empty: people walk there
	float Length(const std::vector<int>& route) const { return graph.Length(route); }

	Vec2 PlaceOf(const Object& somebody) const;
	void Put(Object& somebody, Vec2 place) const;

	void Created() override;

private:
	WalkGraph graph;
};

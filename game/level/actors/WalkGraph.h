#pragma once
#include <map>
#include "engine/Fields.h"
#include "engine/Geometry.h"

// A point of the walk graph: its place in the hotel's scene, or the name of an object that stands there.
struct WalkPoint {
	Vec2 at;
	std::string marker;
};
bool FromText(const std::string& text, WalkPoint& out); // [-720, -250], or "door"
std::string ToText(const WalkPoint& point);

// Where people can walk in a hotel: the file walk.json beside its scene. A point's number is the position id by which the hotel's things
// and guests' orders name it.
//
//     {"points": {"1": [-1060, -250], "2": "door", "3": [-600, -250]},
//      "joins": [[1, 2]], "oneWay": [[2, 3, 1]]}
struct WalkGraph {
	std::map<int, WalkPoint> points;
	std::vector<std::vector<int>> joins;  // chains of points that are joined by straight lines, both ways
	std::vector<std::vector<int>> oneWay; // the same, forwards only
	FIELDS(points, joins, oneWay)

	// The points of the shortest way, first and last included. None: there is no way.
	std::vector<int> Route(int from, int to) const;
	float Length(const std::vector<int>& route) const;
	std::vector<int> Unreachable() const; // points that can't be reached from every other one; joins that name missing points
	bool Has(int point) const { return points.contains(point); }
};

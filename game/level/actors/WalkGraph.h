#pragma once
#include <map>
#include "engine/Fields.h"
#include "engine/Geometry.h"

// Where people can walk in a hotel: the file walk.json beside its scene. A point's number is the position id by which the hotel's
// things and guests' orders name it.
//
//     {"points": {"1": [-1060, -250], "2": [-720, -250], "3": [-600, -250]},
//      "bothWays": [[1, 2]], "oneWay": [[2, 3, 1]]}
struct WalkGraph {
	std::map<int, Vec2> points;
	std::vector<std::vector<int>> bothWays; // chains of points that are joined by straight lines
	std::vector<std::vector<int>> oneWay;   // the same, for walking forwards only
	FIELDS(points, bothWays, oneWay)

	bool Has(int point) const { return points.contains(point); }
	// The points of the shortest way, first and last included. None: there is no way.
	std::vector<int> Route(int from, int to) const;
	float Length(const std::vector<int>& route) const;
	std::vector<std::string> Faults() const; // why somebody could get stuck

private:
	std::vector<int> NextTo(int point) const;
};

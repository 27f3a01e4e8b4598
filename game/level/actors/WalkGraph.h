#pragma once
#include <map>
#include "engine/Fields.h"
#include "engine/Geometry.h"
#include "game/level/actors/HotelRecords.h"

// Where people can walk in a hotel: the file walk.json beside its scene. A point's number is the position id by which the hotel's
// things and guests' orders name it.
//
//     {"points": {"1": [-1060, -250], "2": [-720, -250], "3": [-600, -250]},
//      "bothWays": [[1, 2]], "oneWay": [[2, 3, 1]]}
struct WalkGraph {
	using Chains = std::vector<std::vector<int>>; // of points that are joined by straight lines
	std::map<int, Vec2> points;
	Chains bothWays, oneWay;             // the second ones are for walking forwards only
	Chains staffWays, guestWays;         // both ways, but the others don't know them
	std::map<std::string, Chains> moves; // what people do on some ways instead of walking, by the name of the movement
	FIELDS(points, bothWays, oneWay, staffWays, guestWays, moves)

	bool Has(int point) const { return points.contains(point); }
	// The points of the shortest way, first and last included. None: there is no way.
	std::vector<int> Route(int from, int to, CharType who = CharType::Customer) const;
	float Length(const std::vector<int>& route) const;
	std::string MoveBetween(int from, int to) const; // empty: they walk
	std::vector<std::string> Faults() const;         // why somebody could get stuck

private:
	std::vector<int> NextTo(int point, CharType who) const;
	void FindFaults(CharType who, std::vector<std::string>& faults) const;
};

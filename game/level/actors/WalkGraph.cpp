/*
 * Finds the shortest ways over the points of a hotel and checks that nobody can get stuck on them.
 * Route searches outwards from the start and asks NextTo, which knows the directions and who may
 * use a line, for the neighbours of each point. Faults tests the lines themselves first and then
 * uses Route to test the ways of guests and of staff.
 */
#include "game/level/actors/WalkGraph.h"
#include <set>
#include "engine/Contains.h"

// Calls `visit` for the two ends of each line.
template <class F> static void EachLine(const WalkGraph::Chains& chains, F&& visit) {
	for (auto& chain : chains)
		for (size_t i = 1; i < chain.size(); ++i) visit(chain[i - 1], chain[i]);
}

// Everybody but a customer walks the staff's ways. Missing points are left out here, since Length
// would throw on them.
std::vector<int> WalkGraph::NextTo(int point, CharType who) const {
	std::vector<int> next;
	auto add = [&](int end, int other) {
		if (end == point && Has(other)) next.push_back(other);
	};
	for (auto* chains : {&bothWays, who == CharType::Customer ? &guestWays : &staffWays})
		EachLine(*chains, [&](int from, int to) {
			add(to, from);
			// Both orders are added for these chains, but only the written one for oneWay. In the
			// header's example 2 leads to 3, while from 3 one gets to 2 only by way of 1.
			add(from, to);
		});
	EachLine(oneWay, add);
	return next;
}

// The direction doesn't matter. If several movements name the same line, the last name in
// alphabetical order wins.
std::string WalkGraph::MoveBetween(int from, int to) const {
	std::string found;
	for (auto& [move, chains] : moves)
		EachLine(chains, [&](int a, int b) {
			if ((a == from && b == to) || (a == to && b == from)) found = move;
		});
	return found;
}

float WalkGraph::Length(const std::vector<int>& route) const {
	float length = 0;
	for (size_t i = 1; i < route.size(); ++i) length += ::Length(points.at(route[i]) - points.at(route[i - 1]));
	return length;
}

// The result is empty if either point is missing, and just the one point if both are the same.
std::vector<int> WalkGraph::Route(int from, int to, CharType who) const {
	if (!Has(from) || !Has(to)) return {};
	struct Reached {
		double way = std::numeric_limits<double>::infinity();
		int before = 0;
	};
	std::map<int, Reached> reached{{from, {0, from}}};
	std::set<std::pair<double, int>> open{{0, from}}; // way and point, the nearest first
	while (!open.empty()) {
		auto [way, point] = open.extract(open.begin()).value();
		// The nearest open point can't be reached by a shorter way any more, so the search may
		// stop here.
		if (point == to) break;
		for (int next : NextTo(point, who)) {
			// Whole units, so that of two ways of equal length it is always the same one.
			double longer = way + std::nearbyint(Length({point, next}));
			if (longer >= reached[next].way) continue;
			// The old entry must go before the way is changed, as the set finds it by that very
			// value. For a new point the way is infinite and nothing is erased.
			open.erase({reached[next].way, next});
			open.insert({longer, next});
			reached[next] = {longer, point};
		}
	}
	if (!reached.contains(to)) return {};
	std::vector<int> route{to};
	while (route.back() != from) route.push_back(reached[route.back()].before);
	std::reverse(route.begin(), route.end());
	return route;
}

std::vector<std::string> WalkGraph::Faults() const {
	std::vector<std::string> faults;
	std::vector<Chains> all{bothWays, oneWay, staffWays, guestWays};
	for (auto& [move, chains] : moves) all.push_back(chains);
	for (auto& chains : all)
		for (auto& chain : chains)
			for (int point : chain)
				if (!Has(point)) faults.push_back("a way leads over the missing point " + std::to_string(point));
	FindFaults(CharType::Customer, faults);
	FindFaults(CharType::MainChar, faults);
	return faults;
}
// Whoever gets from each point to the first one and back gets everywhere.
void WalkGraph::FindFaults(CharType who, std::vector<std::string>& faults) const {
	// Points that lie only on the other group's ways are no fault for this one. A point on no way
	// at all isn't among them, and is reported.
	std::set<int> othersAlone;
	for (auto& chain : who == CharType::Customer ? staffWays : guestWays) othersAlone.insert(chain.begin(), chain.end());
	for (auto* chains : {&bothWays, &oneWay, who == CharType::Customer ? &guestWays : &staffWays})
		for (auto& chain : *chains)
			for (int point : chain) othersAlone.erase(point);
	std::optional<int> first;
	auto add = [&](const std::string& fault) {
		// Both groups can find the same fault, which is listed once.
		if (!Contains(faults, fault)) faults.push_back(fault);
	};
	for (auto& [point, place] : points) {
		if (othersAlone.contains(point)) continue;
		if (!first) first = point;
		if (Route(*first, point, who).empty()) add("no way leads to point " + std::to_string(point));
		if (Route(point, *first, who).empty()) add("no way leads on from point " + std::to_string(point));
	}
}

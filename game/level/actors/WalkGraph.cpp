#include "game/level/actors/WalkGraph.h"
#include <set>

std::vector<int> WalkGraph::NextTo(int point) const {
	std::vector<int> next;
	auto add = [&](int other) {
		if (Has(other)) next.push_back(other);
	};
	for (auto* chains : {&bothWays, &oneWay})
		for (auto& chain : *chains)
			for (size_t i = 1; i < chain.size(); ++i) {
				if (chain[i - 1] == point) add(chain[i]);
				if (chain[i] == point && chains == &bothWays) add(chain[i - 1]);
			}
	return next;
}

float WalkGraph::Length(const std::vector<int>& route) const {
	float length = 0;
	for (size_t i = 1; i < route.size(); ++i) length += ::Length(points.at(route[i]) - points.at(route[i - 1]));
	return length;
}

std::vector<int> WalkGraph::Route(int from, int to) const {
	if (!Has(from) || !Has(to)) return {};
	struct Reached {
		int way = std::numeric_limits<int>::max(), before = 0;
	};
	std::map<int, Reached> reached{{from, {0, from}}};
	std::set<std::pair<int, int>> open{{0, from}}; // way and point, the nearest first
	while (!open.empty()) {
		auto [way, point] = open.extract(open.begin()).value();
		if (point == to) break;
		for (int next : NextTo(point)) {
			// Whole units, so that of two ways of equal length it is always the same one.
			int longer = way + static_cast<int>(std::nearbyint(Length({point, next})));
			if (longer >= reached[next].way) continue;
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
	for (auto* chains : {&bothWays, &oneWay})
		for (auto& chain : *chains)
			for (int point : chain)
				if (!Has(point)) faults.push_back("a way leads over the missing point " + std::to_string(point));
	for (auto& [point, place] : points) { // whoever gets from each to the first and back gets everywhere
		int first = points.begin()->first;
		if (Route(first, point).empty()) faults.push_back("no way leads to point " + std::to_string(point));
		if (Route(point, first).empty()) faults.push_back("no way leads on from point " + std::to_string(point));
	}
	return faults;
}

#include "tools/bake/SundaeBoards.h"
#include <algorithm>
#include <array>
#include <cstdint>
#include <numeric>
#include <queue>
#include <random>
#include <stdexcept>
#include <unordered_set>

using namespace BallSort;

constexpr int MostFlavours = 10, EmptyGlasses = 2;

// A glass in 16 bits, four for each scoop from the bottom up; and all of a board.
using Glass = uint16_t;
using Glasses = std::array<Glass, MostFlavours + EmptyGlasses>;

static int Count(Glass glass) { return (glass > 0) + (glass > 0xF) + (glass > 0xFF) + (glass > 0xFFF); }
static int Top(Glass glass) { return glass ? glass >> 4 * (Count(glass) - 1) : 0; }
static Glass Push(Glass glass, int scoop) { return static_cast<Glass>(glass | scoop << 4 * Count(glass)); }
static Glass Pop(Glass glass) { return static_cast<Glass>(glass & ~(0xF << 4 * (Count(glass) - 1))); }
// How many scoops from the bottom up are of the lowest one's flavour.
static int Settled(Glass glass) {
	int same = 0, flavour = glass & 0xF;
	for (; glass && (glass & 0xF) == flavour; glass >>= 4) ++same;
	return same;
}

// ---- the shortest way, or nearly

namespace {
struct Node {
	Glasses glasses; // sorted, so that boards which differ only in their order are one
	int before = -1, moves = 0;
	Glass from = 0, to = 0; // what the last move found
};
struct GlassesHash {
	size_t operator()(const Glasses& glasses) const {
		uint64_t hash = 0;
		for (Glass glass : glasses) hash = (hash ^ glass) * 0x9E3779B97F4A7C15u, hash ^= hash >> 29;
		return hash;
	}
};
}

// At least so many moves are left: one for each scoop on another flavour, and for each that lies right, but has to join others.
static int MovesLeft(const Glasses& glasses) {
	int moves = 0;
	std::array<int, 16> most{}, all{};
	for (Glass glass : glasses) {
		int settled = Settled(glass);
		moves += Count(glass) - settled;
		all[glass & 0xF] += settled;
		most[glass & 0xF] = std::max(most[glass & 0xF], settled);
	}
	for (size_t flavour = 1; flavour < all.size(); ++flavour) moves += all[flavour] - most[flavour];
	return moves;
}

static std::vector<std::vector<int>> Retrace(const std::vector<Node>& nodes, int last, Glasses glasses) {
	std::vector<const Node*> way;
	for (; nodes[last].before >= 0; last = nodes[last].before) way.push_back(&nodes[last]);
	std::vector<std::vector<int>> moves;
	for (auto step = way.rbegin(); step != way.rend(); ++step) {
		auto from = std::ranges::find(glasses, (*step)->from);
		auto to =
			std::find_if(glasses.begin(), glasses.end(), [&](Glass& glass) { return glass == (*step)->to && &glass != &*from; });
		*to = Push(*to, Top(*from));
		*from = Pop(*from);
		moves.push_back({static_cast<int>(from - glasses.begin()), static_cast<int>(to - glasses.begin())});
	}
	return moves;
}

static std::vector<std::vector<int>> Solve(const Glasses& start, int number) {
	std::vector<Node> nodes{{start}};
	std::sort(nodes[0].glasses.begin(), nodes[0].glasses.begin() + number);
	std::unordered_set<Glasses, GlassesHash> known{nodes[0].glasses};
	using Entry = std::pair<int, int>; // twice the expected length, and minus the node: the newest first
	std::priority_queue<Entry, std::vector<Entry>, std::greater<>> open;
	open.emplace(0, 0);
	while (!open.empty()) {
		int current = -open.top().second;
		open.pop();
		const Node node = nodes[current];
		if (MovesLeft(node.glasses) == 0) return Retrace(nodes, current, start);
		for (int a = 0; a < number; ++a)
			for (int b = 0; b < number; ++b) {
				Glass from = node.glasses[a], to = node.glasses[b];
				bool isPointless = !from || Settled(from) == Tube::MAX_BALL || (!to && Count(from) == 1);
				if (a == b || isPointless || Count(to) == Tube::MAX_BALL || (to && Top(to) != Top(from))) continue;
				Node next{node.glasses, current, node.moves + 1, from, to};
				next.glasses[a] = Pop(from);
				next.glasses[b] = Push(to, Top(from));
				std::sort(next.glasses.begin(), next.glasses.begin() + number);
				if (!known.insert(next.glasses).second) continue;
				open.emplace(2 * next.moves + 3 * MovesLeft(next.glasses), -static_cast<int>(nodes.size()));
				nodes.push_back(next);
			}
	}
	return {};
}

// ---- how hard it is

using Random = std::mt19937; // throws the same on every machine, which the library's distributions don't
static size_t Throw(Random& random, size_t sides) { return random() % sides; }
static void Shuffle(std::vector<int>& all, Random& random) {
	for (size_t i = all.size(); i > 1; --i) std::swap(all[i - 1], all[Throw(random, i)]);
}

// A player who looks only one move ahead: he joins what fits, and otherwise puts something aside. Whether he got stuck.
static bool GetsStuck(Glasses glasses, int number, Random& random) {
	while (MovesLeft(glasses) > 0) {
		std::vector<std::pair<int, int>> joining, aside;
		for (int a = 0; a < number; ++a) {
			int same = 0;
			for (Glass rest = glasses[a]; rest && Top(rest) == Top(glasses[a]); rest = Pop(rest)) ++same;
			if (same == 0 || same == Tube::MAX_BALL) continue;
			for (int b = 0; b < number; ++b)
				if (a == b)
					continue;
				else if (!glasses[b] && same < Count(glasses[a]))
					aside.emplace_back(a, b);
				else if (glasses[b] && Top(glasses[b]) == Top(glasses[a]) && Count(glasses[b]) + same <= Tube::MAX_BALL)
					joining.emplace_back(a, b);
		}
		auto& choice = joining.empty() ? aside : joining;
		if (choice.empty()) return true;
		auto [a, b] = choice[Throw(random, choice.size())];
		for (int flavour = Top(glasses[a]); Top(glasses[a]) == flavour; glasses[a] = Pop(glasses[a]))
			glasses[b] = Push(glasses[b], flavour);
	}
	return false;
}

// ----

namespace {
struct Dealt {
	LevelData level;
	int timesStuck = 0;
};
}
static Dealt Deal(int flavours, Random& random) {
	Dealt dealt{{.numStack = flavours + EmptyGlasses}};
	std::vector<int> all(MostFlavours);
	std::iota(all.begin(), all.end(), 1);
	Shuffle(all, random);
	auto& scoops = dealt.level.bubbleTypes;
	for (int i = 0; i < flavours * Tube::MAX_BALL; ++i) scoops.push_back(all[i / Tube::MAX_BALL]);
	Shuffle(scoops, random);

	Glasses glasses{};
	for (size_t i = 0; i < scoops.size(); ++i) glasses[i / Tube::MAX_BALL] = Push(glasses[i / Tube::MAX_BALL], scoops[i]);
	// A glass that is finished from the start would never bring its points.
	if (std::ranges::any_of(glasses, [](Glass glass) { return Settled(glass) == Tube::MAX_BALL; })) return Deal(flavours, random);
	dealt.level.solution = Solve(glasses, dealt.level.numStack);
	if (dealt.level.solution.empty()) return Deal(flavours, random);
	if (!dealt.level.IsPlayable()) throw std::logic_error("a solution doesn't keep to the game's rules");
	for (int i = 0; i < 100; ++i) dealt.timesStuck += GetsStuck(glasses, dealt.level.numStack, random);
	return dealt;
}

std::vector<LevelData> DealSundaes(int flavours, int boards) {
	if (flavours < 3 || flavours > MostFlavours) throw std::runtime_error("a board has 3 to 10 flavours");
	Random random(flavours);
	std::vector<Dealt> all;
	for (int i = 0; i < boards * 5; ++i) all.push_back(Deal(flavours, random));
	std::ranges::stable_sort(all, {}, &Dealt::timesStuck);
	// Of each five the middle one: neither the easiest of all nor the hardest.
	std::vector<LevelData> chosen;
	for (size_t i = 2; i < all.size(); i += 5) chosen.push_back(std::move(all[i].level));
	return chosen;
}

#pragma once
#include <iterator>
#include <utility>

// All chance in the rules of the game.
namespace Dice {
int Between(int min, int max);          // either may come up, too
template <class T> auto& Any(T& list) { // which isn't empty
	return *(std::begin(list) + Between(0, static_cast<int>(std::size(list)) - 1));
}
template <class T> auto Take(T& list) { // the same, and it is gone from there
	auto drawn = list.begin() + Between(0, static_cast<int>(list.size()) - 1);
	auto item = std::move(*drawn);
	list.erase(drawn);
	return item;
}
void Seed(unsigned number); // throws the same from now on, for whoever tunes levels
}

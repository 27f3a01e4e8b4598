/*
 * Searches a list from front to back, comparing with ==.
 */
#pragma once
#include <algorithm>

template <class List, class T> bool Contains(const List& list, const T& item) {
	return std::ranges::find(list, item) != std::ranges::end(list);
}

// Texts are UTF-8, so a letter takes one to four bytes.
#pragma once
#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace Utf8 {
struct Letter {
	int code = 0; // of Unicode
	std::string_view bytes;
};
std::vector<Letter> Letters(std::string_view text); // without broken ones

inline bool BeginsLetter(char byte) { return (byte & 0xC0) != 0x80; }
inline int Count(std::string_view text) { return static_cast<int>(std::ranges::count_if(text, BeginsLetter)); }
int Units(std::string_view text); // of UTF-16, in which names have their limits: a rare letter is two

// The letters with such a code: Only(text, [](int code) { return code != 8203; })
template <class F> std::string Only(std::string_view text, F&& belongs) {
	std::string rest;
	for (auto& [code, bytes] : Letters(text))
		if (belongs(code)) rest += bytes;
	return rest;
}
}

// The shapes and widths of letters. Dosis writes everything it can; a word with a letter that it lacks is written in Noto Sans.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

namespace Font {
struct Letter {
	int face = 0;
	uint32_t glyph = 0; // its number in the face
	float x = 0;        // where it starts in a line of size 1
};
struct Line {
	std::vector<Letter> letters;
	float width = 0;
};
Line Lay(std::string_view text);
float CapitalHeight(); // at size 1

// How much of each pixel a letter covers, with an empty pixel around it.
struct Picture {
	int left = 0, top = 0; // of its corner, from the letter's start on the baseline, y downwards
	int width = 0, height = 0;
	std::vector<uint8_t> cover;
};
// `outline` is how far the shape reaches beyond the letter, `shift` moves it to the right by a part of a pixel.
Picture Draw(const Letter& letter, float pixels, float outline, float shift);
}

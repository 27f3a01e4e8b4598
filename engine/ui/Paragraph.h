#pragma once
#include <string>
#include <string_view>
#include <vector>

// A text that is broken into lines between its words. All widths are those of letters of size 1.
class Paragraph {
public:
	struct Line {
		std::string_view text;
		float width = 0;
	};
	// Measures it, unless it is the same. With even digits the widths are those of a text whose digits are all as wide as the widest.
	void SetText(const std::string& newText, bool newEvenDigits = false);
	const std::vector<Line>& Break(float widest);
	float Width() const { return width; }             // of the longest line, if none is broken
	float LongestWord() const { return longestWord; } // how wide it is

private:
	struct Word {
		size_t from, to;
		float width, step; // without and with the space behind it
		bool endsLine;
	};
	// The line that is being filled.
	struct OpenLine {
		size_t from, to;
		float width = 0, pen = 0;
		bool empty = true;
	};
	void Measure();
	float WidthOf(size_t from, size_t to) const;
	void End(OpenLine& line);
	void CutLongWord(OpenLine& line, const Word& word, float widest);

	std::string text;
	std::vector<Word> words;
	std::vector<Line> lines;
	float width = 0, longestWord = 0, brokenAt = -1;
	bool evenDigits = false;
};

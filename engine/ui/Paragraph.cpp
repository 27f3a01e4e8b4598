/*
 * Breaks a text into lines, word by word, as many as fit. SetText measures the words once; Break
 * then works with those widths and keeps its lines until the text or the wanted width changes. The
 * lines are views into the paragraph's own text, so they must not be used after it has been
 * replaced.
 */
#include "engine/ui/Paragraph.h"
#include "engine/Painter.h"
#include "engine/Utf8.h"

constexpr float Rounding = .001f; // a text must fit into a box of exactly its own width

void Paragraph::SetText(const std::string& newText, bool newEvenDigits) {
	// Even an empty text gives one word, so no words means that nothing has been measured yet.
	if (newText == text && newEvenDigits == evenDigits && !words.empty()) return;
	text = newText;
	evenDigits = newEvenDigits;
	// The old lines point into the replaced text; this makes the next Break build them anew.
	brokenAt = -1;
	Measure();
}

float Paragraph::WidthOf(size_t from, size_t to) const {
	std::string_view part = std::string_view(text).substr(from, to - from);
	if (!evenDigits) return Painter::TextWidth(part, 1);
	std::string even(part);
	for (char& c : even)
		if (c >= '0' && c <= '9') c = '0'; // the widest
	return Painter::TextWidth(even, 1);
}

void Paragraph::Measure() {
	words.clear();
	width = longestWord = 0;
	std::string_view all = text;
	float pen = 0;
	// With <= an empty text, or the end after a last line break, still gives an empty word and so
	// a line.
	for (size_t from = 0, to; from <= all.size(); from = to + 1) {
		to = std::min(all.find_first_of(" \n", from), all.size());
		bool endsLine = to == all.size() || all[to] == '\n';
		float own = WidthOf(from, to);
		float step = endsLine ? own : WidthOf(from, to + 1);
		words.push_back({from, to, own, step, endsLine});
		width = std::max(width, pen + own);
		longestWord = std::max(longestWord, own);
		pen = endsLine ? 0 : pen + step;
	}
}

void Paragraph::End(OpenLine& line) {
	lines.push_back({std::string_view(text).substr(line.from, line.to - line.from), line.width});
	line = {};
}

// A last word doesn't stand alone: of three or more in the line above, one comes down to it.
const std::vector<Paragraph::Line>& Paragraph::Break(float widest) {
	if (widest == brokenAt) return lines;
	brokenAt = widest;
	lines.clear();
	OpenLine line;
	auto begins = [&](const Line& above) { return static_cast<size_t>(above.text.data() - text.data()); };
	for (size_t i = 0; i < words.size(); ++i) {
		auto& word = words[i];
		if (!line.empty && line.pen + word.width > widest + Rounding) End(line);
		if (line.empty) line.from = word.from;
		if (word.width > widest + Rounding)
			CutLongWord(line, word, widest);
		else
			line.width = line.pen + word.width;
		line.to = word.to;
		line.pen = line.width + word.step - word.width;
		line.empty = false;
		if (!word.endsLine) continue;
		// With words 30 wide, steps of 40 and a width of 110, "a b c d" first breaks before d.
		// Then c comes down: the line above shrinks from 110 to 70, and the last one becomes 40 +
		// 30 = 70 wide.
		bool alone = line.from == word.from && i >= 3 && !words[i - 1].endsLine && !lines.empty();
		if (alone && words[i - 3].from >= begins(lines.back()) && words[i - 1].step + word.width <= widest) {
			auto& [above, aboveWidth] = lines.back();
			const Word &last = words[i - 2], &comes = words[i - 1];
			above = above.substr(0, last.to - begins(lines.back()));
			aboveWidth -= last.step - last.width + comes.width;
			line.from = comes.from;
			line.width = comes.step + word.width;
		}
		End(line);
	}
	return lines;
}

// Into pieces as long as a line; the last one stays open.
void Paragraph::CutLongWord(OpenLine& line, const Word& word, float widest) {
	auto letterEnd = [&](size_t at) {
		do ++at;
		while (at < word.to && !Utf8::BeginsLetter(text[at]));
		return at;
	};
	line.to = line.from;
	while (line.to < word.to) {
		size_t next = letterEnd(line.to);
		float longer = WidthOf(line.from, next);
		// A piece takes at least one letter, however narrow the line; otherwise the loop would not
		// end.
		if (longer > widest && line.to > line.from) {
			size_t rest = line.to;
			End(line);
			// End has reset the line, so the next piece must be told where it begins.
			line.from = line.to = rest;
			continue;
		}
		line.to = next;
		line.width = longer;
	}
}

/*
 * Finds the largest letter size that suits the object, breaks the text into lines at that size and
 * draws them from the top down. The paragraph measures in units of the letter size, so widths are
 * divided by that size on the way in and multiplied by it on the way out.
 */
#include "engine/ui/Text.h"
#include "engine/Painter.h"

Paragraph& Text::Measured() const {
	paragraph.SetText(text, counts && align != Align::Right);
	return paragraph;
}
const std::vector<Paragraph::Line>& Text::LinesAt(float letterSize, float width) const {
	return Measured().Break(wrap && width > 0 ? width / letterSize : std::numeric_limits<float>::max());
}

Vec2 Text::Wanted() const {
	float shown = ShownSize();
	// Has to come before paragraph.Width() below, as it hands the present text to the paragraph.
	auto lines = static_cast<float>(LinesAt(shown, object->Size().x).size());
	return {paragraph.Width() * size, lines * lineHeight * shown};
}

float Text::ShownSize() const {
	Vec2 box = object->Size();
	if (!fit || box.x <= 0) return size;
	Measured();
	float lowest = std::min(least, size), widest = wrap ? paragraph.LongestWord() : paragraph.Width();
	// A text 12 wide at size 32 needs 384; in a box of 300 it shrinks to 25. With wrapping only
	// the longest word has to fit here, and the loop below sees to the height.
	float shown = widest * size > box.x + .5f ? std::max(lowest, std::floor(box.x / widest)) : size;
	if (!wrap || box.y <= 0) return shown;
	// The last line counts with its letters alone: three lines at 30 need 30 * (1 + 1.2 * 2) =
	// 102.
	auto height = [&] { return shown * (1 + lineHeight * static_cast<float>(LinesAt(shown, box.x).size() - 1)); };
	while (shown > lowest && height() > box.y) shown = std::max(lowest, shown - 1);
	return shown;
}

void Text::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	if (text.empty()) return;
	Vec2 box = object->Size(), corner = object->Corner();
	float shown = ShownSize(), step = shown * lineHeight, zoom = shown / size;
	TextStyle style{shown, colour, outline * zoom, outlineColour, shadow * zoom, shadowColour};
	if (look == Look::Disabled) style = {shown, disabledColour};

	auto& lines = LinesAt(shown, box.x);
	float free = box.y - step * static_cast<float>(lines.size());
	float middle = corner.y + box.y - free * (1 - ShareBefore(vertical)) - step / 2;
	for (auto& line : lines) {
		float left = corner.x + (box.x - line.width * shown) * ShareBefore(align);
		painter.DrawText(toPixels, line.text, {left, middle}, style, alpha);
		middle -= step;
	}
}

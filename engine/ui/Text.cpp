#include "engine/ui/Text.h"
#include "engine/Painter.h"

const std::vector<Paragraph::Line>& Text::LinesAt(float letterSize, float width) const {
	paragraph.SetText(text);
	return paragraph.Break(wrap && width > 0 ? width / letterSize : std::numeric_limits<float>::max());
}

Vec2 Text::Wanted() const {
	auto lines = static_cast<float>(LinesAt(size, object->Size().x).size());
	return {paragraph.Width() * size, lines * lineHeight * size};
}

bool Text::Fits(float letterSize, Vec2 box) const {
	auto& lines = LinesAt(letterSize, box.x);
	if (wrap && paragraph.LongestWord() * letterSize > box.x + .5f) return false; // it would be cut
	auto height = static_cast<float>(lines.size()) * lineHeight * letterSize;
	if (wrap && box.y > 0 && lines.size() > 1 && height > box.y + .5f) return false;
	return std::all_of(lines.begin(), lines.end(), [&](auto& line) { return line.width * letterSize <= box.x + .5f; });
}

float Text::ShownSize() const {
	Vec2 box = object->Size();
	float shown = size;
	if (fit && box.x > 0)
		while (shown > least && !Fits(shown, box)) shown = std::max(least, shown - 1);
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

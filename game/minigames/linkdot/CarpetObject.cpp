/*
 * Unrolls a carpet along its squares and paints it. Lie sets the squares and the wanted length,
 * Frame moves the real length towards it, and Paint draws what lies between the start and there.
 * Five squares make a wanted length of 4, as it is counted from middle to middle. A length above
 * zero means that there are at least two squares; the shape functions rely on this, as they read
 * the way to the next square.
 */
#include "game/minigames/linkdot/CarpetObject.h"
#include <numbers>
#include "engine/Painter.h"
#include "engine/World.h"
#include "game/minigames/linkdot/GameResources.h"

using namespace LinkDot;

constexpr float Width = .84f, Overhang = .38f; // of a square; it reaches so far beyond the middles of its ends

void CarpetObject::Setup(int newColor, float newPitch) {
	color = newColor;
	pitch = newPitch;
}
void CarpetObject::Lie(const std::vector<Point>& newSquares, bool linked, bool locked) {
	if (newSquares.size() == 1 && !squares.empty() && squares.back() == newSquares[0])
		std::ranges::reverse(squares); // it is rolled up towards its other end
	// The place of the last square that the old and the new way share, or -1. From A B C D to A B
	// E it is 1 and wanted is 2, so the length falls back to 1 at most and goes on to E. From A B
	// C D to A B both are 1: the old squares stay, for the carpet to roll up over them. An empty
	// way gives -1 and 0, and the carpet is gone at once.
	auto common = static_cast<float>(std::ranges::mismatch(squares, newSquares).in1 - squares.begin()) - 1;
	wanted = std::max(static_cast<float>(newSquares.size()) - 1, 0.f);
	if (wanted > common) { // it goes on, or takes another way
		length = std::clamp(common, 0.f, length);
		squares = newSquares;
	}
	if (!linked) fringes = 0;
	isLinked = linked;
	isLocked = locked;
}
void CarpetObject::Shine() { light = 0; }
bool CarpetObject::Covers(Point roll) const {
	// An empty way has length 0, so this also keeps front and back from being read there.
	if (length < .1f) return false;
	return roll == squares.front() || (isLinked && roll == squares.back() && length > wanted - .4f);
}

void CarpetObject::Frame(float) {
	constexpr float Unroll = 9, Hurry = 14, RollUp = 40, Light = 16; // squares a second
	float step = World::Get().realStep;
	// A gap of 2 squares closes at 28 squares a second, one of half a square at 9. With min and
	// max the length lands exactly on wanted, which the comparisons with == need.
	if (length < wanted)
		length = std::min(length + std::max(Unroll, (wanted - length) * Hurry) * step, wanted);
	else
		length = std::max(length - RollUp * step, wanted);
	if (isLinked && length == wanted) fringes = std::min(fringes + step * 5, 1.f);
	if (light >= 0) light += Light * step;
	if (light > wanted + 3) light = -1;
}

// ---- its shape

Vec2 CarpetObject::WayFrom(size_t square) const {
	Point from = squares[square], to = squares[square + 1];
	return {static_cast<float>(to.x - from.x), static_cast<float>(to.y - from.y)};
}
bool CarpetObject::IsBend(size_t square) const {
	return square > 0 && square + 1 < squares.size() && WayFrom(square - 1) != WayFrom(square);
}
// Across it, where so much of the square lies behind. It turns in a quarter of a circle.
BandRow CarpetObject::RowAt(size_t square, float part) const {
	Vec2 in = WayFrom(square > 0 ? square - 1 : 0), place = in * (part - .5f), ahead = in;
	if (IsBend(square)) {
		Vec2 out = WayFrom(square);
		float turn = part * std::numbers::pi_v<float> / 2, sine = std::sin(turn), cosine = std::cos(turn);
		// Entering to the right and leaving upwards, the middle goes from (-.5, 0) over about
		// (-.15, .15) to (0, .5), around the corner between both edges.
		place = (out * (1 - cosine) - in * (1 - sine)) * .5f;
		ahead = in * cosine + out * sine;
	}
	Point at = squares[square];
	Vec2 middle = Vec2{static_cast<float>(at.x) + .5f, static_cast<float>(at.y) + .5f} + place;
	Vec2 aside = Vec2{-ahead.y, ahead.x} * (Width / 2);
	return {(middle + aside) * pitch, (middle - aside) * pitch, 1 - part};
}

// ---- its picture

void CarpetObject::PaintPart(
	Painter& painter, const Matrix& toPixels, const std::string& sprite, Colour tint, float from, float to) const {
	const Sprite* picture = Painter::Find(sprite);
	std::vector<BandRow> rows;
	for (size_t i = 0; picture && i < squares.size(); ++i) {
		// Square i reaches from i - .5 to i + .5. With the overhang the first one begins at part
		// .12, and the last one of a whole carpet ends at .88.
		float begin = std::max(from - static_cast<float>(i) + .5f, 0.f), end = std::min(to - static_cast<float>(i) + .5f, 1.f);
		if (begin >= end) continue;
		int steps = IsBend(i) ? 24 : 1;
		rows.clear();
		for (int k = 0; k <= steps; ++k)
			rows.push_back(RowAt(i, begin + (end - begin) * static_cast<float>(k) / static_cast<float>(steps)));
		painter.DrawBand(toPixels, *picture, rows, tint);
	}
}
// Something that lies across it, beyond this place.
void CarpetObject::PaintAcross(
	Painter& painter, const Matrix& toPixels, const std::string& sprite, Colour tint, float place, float grown) const {
	const Sprite* picture = Painter::Find(sprite);
	if (!picture) return;
	auto square = static_cast<size_t>(std::clamp(place + .5f, 0.f, static_cast<float>(squares.size() - 1)));
	BandRow row = RowAt(square, place - static_cast<float>(square) + .5f);
	Vec2 across = row.right - row.left, middle = (row.left + row.right) * .5f, size = Painter::SizeOf(*picture);
	float turn = std::atan2(across.y, across.x) * 180 / std::numbers::pi_v<float>;
	float scale = pitch / 190; // the pictures are for the largest squares
	// The picture begins at the row and lies ahead of it; a negative grown turns it back over the
	// row. So the fringes point outwards at both ends, and the tacks inwards.
	painter.Draw(toPixels * Matrix::Place(middle, turn, {scale, scale * grown}), *picture, {size.x / -2, 0}, size, tint);
}

void CarpetObject::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	if (length < .02f) return;
	std::string number = "-" + std::to_string(color);
	Colour plain = Colour{}.Faded(alpha), dye = GameResources::colors[color + 1].Faded(alpha),
		   shade = Colour{90, 58, 46, 60}.Faded(alpha);
	bool isWhole = isLinked && length == wanted;
	float end = length + (isWhole ? Overhang : 0);
	PaintPart(painter, toPixels * Matrix::Place({2, -5}, 0, {1, 1}), "carpet-plain", shade, -Overhang, end);
	PaintPart(painter, toPixels, "carpet-plain", plain, -Overhang, end);
	PaintPart(painter, toPixels, "carpet" + number, dye, -Overhang, end);
	// Five passes, from 3 squares long down to 1.4, lie on top of each other, so the light is
	// strongest in its middle.
	for (float soft = 0; light >= 0 && soft < 1; soft += .2f)
		PaintPart(painter, toPixels, "carpet-light", plain, std::max(light - 3 + soft, -Overhang), std::min(light - soft, end));
	if (!isWhole) {
		PaintAcross(painter, toPixels, "carpet-open", plain, end - .15f, 1);
		PaintAcross(painter, toPixels, "carpet-open" + number, dye, end - .15f, 1);
		return;
	}
	PaintAcross(painter, toPixels, "carpet-fringe", plain, end, fringes);
	PaintAcross(painter, toPixels, "carpet-fringe", plain, -Overhang, -fringes);
	if (!isLocked) return;
	PaintAcross(painter, toPixels, "carpet-tacks", plain, end, -fringes);
	PaintAcross(painter, toPixels, "carpet-tacks", plain, -Overhang, fringes);
}

#pragma once
#include "engine/ui/Graphic.h"
#include "game/minigames/linkdot/LinkDotBoard.h"

struct BandRow;

namespace LinkDot {
// A carpet, as far as it is unrolled. Its open end is a roll; when it has reached the other roll of its pattern, it gets its fringes.
class CarpetObject : public Graphic {
public:
	void Setup(int newColor, float newPitch);
	void Lie(const std::vector<Point>& newSquares, bool linked, bool locked); // where it shall lie
	void Shine();                                                             // a light runs along it
	bool Covers(Point roll) const;
	bool IsLinked() const { return isLinked; }

	void Frame(float) override;
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	bool Catches(Vec2) const override { return false; }

private:
	Vec2 WayFrom(size_t square) const;
	bool IsBend(size_t square) const;
	BandRow RowAt(size_t square, float part) const;
	void PaintPart(Painter& painter, const Matrix& toPixels, const std::string& sprite, Colour tint, float from, float to) const;
	void PaintAcross(
		Painter& painter, const Matrix& toPixels, const std::string& sprite, Colour tint, float place, float grown) const;

	int color = 0;
	float pitch = 100; // a square's length
	std::vector<Point> squares;
	// In squares from the middle of the first one: how far it shall lie, and how far it does.
	float wanted = 0, length = 0;
	bool isLinked = false, isLocked = false;
	float fringes = 0, light = -1; // how far these have come
};
}

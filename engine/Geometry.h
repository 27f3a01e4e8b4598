// Points, colours, and the matrix that turns one object's units into another's. y points up.
#pragma once
#include <cmath>
#include <cstdint>
#include <string>

struct Vec2 {
	float x = 0, y = 0;
	bool operator==(const Vec2&) const = default;
};
inline Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
inline Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
inline Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
inline Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
inline float Length(Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }
bool FromText(const std::string& text, Vec2& out); // "[3,4]", or "3" for both
std::string ToText(const Vec2& v);

struct Colour {
	uint8_t r = 255, g = 255, b = 255, a = 255;
	bool operator==(const Colour&) const = default;
	Colour Faded(float alpha) const {
		Colour c = *this;
		c.a = static_cast<uint8_t>(std::lround(a * (alpha < 0 ? 0 : alpha > 1 ? 1 : alpha)));
		return c;
	}
};
bool FromText(const std::string& text, Colour& out); // "#2B3A6B", or "#2B3A6B80" with alpha
std::string ToText(const Colour& c);

// x' = a x + c y + e, y' = b x + d y + f
struct Matrix {
	float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;
	Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }
	Matrix operator*(const Matrix& m) const {
		return {a * m.a + c * m.b, b * m.a + d * m.b, a * m.c + c * m.d, b * m.c + d * m.d, a * m.e + c * m.f + e,
			b * m.e + d * m.f + f};
	}
	Matrix Inverse() const { // of a flattened one: everything lands at 0
		float determinant = a * d - b * c, k = determinant == 0 ? 0 : 1 / determinant;
		return {d * k, -b * k, -c * k, a * k, (c * f - d * e) * k, (b * e - a * f) * k};
	}
	static Matrix Place(Vec2 at, float degrees, Vec2 scale) {
		if (degrees == 0) return {scale.x, 0, 0, scale.y, at.x, at.y};
		float radians = degrees * 0.017453293f, s = std::sin(radians), k = std::cos(radians);
		return {k * scale.x, s * scale.x, -s * scale.y, k * scale.y, at.x, at.y};
	}
};

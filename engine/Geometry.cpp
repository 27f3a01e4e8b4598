/*
 * Turns points and colours into text and back. Reading gives false unless the whole text fits the
 * form.
 */
#include "engine/Geometry.h"
#include <charconv>
#include <cstdio>
#include <cstring>

bool FromText(const std::string& text, Vec2& out) {
	const char* at = text.data();
	const char* last = at + text.size();
	// Also serves as the number of characters to skip, 1 for the bracket.
	bool pair = at != last && *at == '[';
	auto [end, error] = std::from_chars(at + pair, last, out.x);
	// On a later failure out.x has already been changed: "[3,x]" leaves 3 in it.
	if (error != std::errc()) return false;
	if (!pair) return out.y = out.x, end == last;
	if (end == last || *end != ',') return false;
	auto [end2, error2] = std::from_chars(end + 1, last, out.y);
	return error2 == std::errc() && end2 + 1 == last && *end2 == ']';
}
std::string ToText(const Vec2& v) {
	char text[64], *end = text;
	*end++ = '[';
	end = std::to_chars(end, text + 30, v.x).ptr;
	*end++ = ',';
	end = std::to_chars(end, text + 62, v.y).ptr;
	*end++ = ']';
	return {text, end};
}

bool FromText(const std::string& text, Colour& out) {
	// The first character of an empty string is a zero, so that one is refused here too.
	if (text[0] != '#' || (text.size() != 7 && text.size() != 9)) return false;
	uint32_t number = 0;
	auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), number, 16);
	if (error != std::errc() || end != text.data() + text.size()) return false;
	// Without alpha the colour is opaque: 2B3A6B becomes 2B3A6BFF.
	if (text.size() == 7) number = number << 8 | 255;
	out = {static_cast<uint8_t>(number >> 24), static_cast<uint8_t>(number >> 16), static_cast<uint8_t>(number >> 8),
		static_cast<uint8_t>(number)};
	return true;
}
std::string ToText(const Colour& c) {
	char text[16];
	// The short form has no place for alpha, and snprintf ignores the extra argument.
	snprintf(text, sizeof text, c.a == 255 ? "#%02X%02X%02X" : "#%02X%02X%02X%02X", c.r, c.g, c.b, c.a);
	return text;
}

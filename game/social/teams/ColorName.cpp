/*
 * Turns the number of an emblem colour into red, green and blue bytes, by way of a table that must
 * keep the order of ColorName.
 */
#include "game/social/teams/ColorName.h"

static constexpr uint32_t Colours[Social::ColorCount]{
	0x980000, 0xE40003, 0xF2444F, 0xFFBCC2, // red
	0x933C16, 0xD95A21, 0xE69068, 0xFFC1AD, // brown
	0x95900F, 0xE2D715, 0xF2E94F, 0xFBF99C, // yellow
	0x18662E, 0x2AA148, 0x6CC082, 0xAEDEB9, // green
	0x00668B, 0x0098D3, 0x3CBDE8, 0x96DFF5, // blue
	0x003364, 0x004A94, 0x4681B7, 0x96BBDA, // ocean
	0x2B0E36, 0x3C0E59, 0x755588, 0xBA9FC4, // purple
	0x050000, 0x7E7B7C, 0xBFB8BE, 0xFFFCFF, // black
};

Colour Social::ColorByName(ColorName name) {
	auto number = static_cast<unsigned>(name);
	// As unsigned, a negative number becomes a huge one, so this comparison covers both ends.
	if (number >= ColorCount) return {};
	uint32_t hex = Colours[number];
	// Each cast keeps the lowest byte: 0xE40003 gives 228, 0 and 3.
	return {static_cast<uint8_t>(hex >> 16), static_cast<uint8_t>(hex >> 8), static_cast<uint8_t>(hex)};
}

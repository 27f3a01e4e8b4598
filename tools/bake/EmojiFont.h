#pragma once
#include "tools/bake/Picture.h"

// Draws the coloured glyphs of the installed emoji font.
class EmojiFont {
public:
	static constexpr auto File = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";
	EmojiFont();
	~EmojiFont();
	EmojiFont(const EmojiFont&) = delete;

	// One sign, which may be a joined sequence of several. The font has it in one size, 136 pixels wide; a smaller width shrinks it.
	// Throws if the font lacks it.
	Picture Draw(const std::string& emoji, int width = 0);
	std::string DrawAsUrl(const std::string& emoji); // "data:image/png;base64,...", for drawings that show it

private:
	Surface Load(const std::string& emoji); // until the next one
	struct Impl;
	std::unique_ptr<Impl> impl;
};

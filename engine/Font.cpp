/*
 * Lays out text in lines of size 1 and draws single letters with FreeType. Lay decodes the UTF-8,
 * cuts it into words, picks a face for each word and places its letters; Draw later turns one such
 * letter into a picture at a given size in pixels. Both share one Library, opened at first use,
 * whose faces remember the glyphs they have looked up. Nothing here locks that shared state, so
 * calls must not overlap.
 */
#include "engine/Font.h"
#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftstroke.h>
#include <span>
#include <utf8proc.h>
#include "engine/Log.h"

namespace {
struct Glyph {
	uint32_t number = 0; // in its face; 0 is the box that stands for whatever the face lacks
	float advance = 0;   // at size 1
};

struct Face {
	FT_Face face = nullptr;
	std::unordered_map<uint32_t, Glyph> glyphs; // by code point

	// Asks FreeType once per code point and keeps the result, even when the face lacks it. The
	// reference stays good while the table grows.
	const Glyph& Of(uint32_t code) {
		auto [found, fresh] = glyphs.try_emplace(code);
		if (!fresh || !face) return found->second;
		found->second.number = FT_Get_Char_Index(face, code);
		// Without scaling the advance comes in the font's own units: 600 in a face with 1000 units
		// per em gives 0.6.
		if (!FT_Load_Glyph(face, found->second.number, FT_LOAD_NO_SCALE))
			found->second.advance = static_cast<float>(face->glyph->advance.x) / face->units_per_EM;
		return found->second;
	}
	float Kerning(uint32_t left, uint32_t right) const {
		FT_Vector shift{};
		// Number 0 is the start of a word or a box, and neither is kerned.
		if (face && left && right) FT_Get_Kerning(face, left, right, FT_KERNING_UNSCALED, &shift);
		return shift.x ? static_cast<float>(shift.x) / face->units_per_EM : 0;
	}
};

struct Library {
	FT_Library library = nullptr;
	FT_Stroker stroker = nullptr;
	Face faces[2];

	Library() {
		if (FT_Init_FreeType(&library) || FT_Stroker_New(library, &stroker)) throw std::runtime_error("FreeType doesn't start");
		Open(faces[0], "/usr/share/fonts/opentype/dosis/Dosis-ExtraBold.otf");
		Open(faces[1], "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf");
	}
	~Library() {
		FT_Stroker_Done(stroker);
		FT_Done_FreeType(library); // closes the faces too
	}
	void Open(Face& face, const char* file) {
		// A face that doesn't open stays null. Every glyph in it then has number 0, so the program
		// goes on without it.
		if (FT_New_Face(library, file, 0, &face.face)) Log::Error(std::string(file) + ": this font is missing or broken");
	}
	static Library& Get() {
		static Library library;
		return library;
	}
};
}

static bool IsCommand(int32_t code) { // line ends, joiners and the like, which some fonts give a width
	auto category = utf8proc_category(code);
	return category == UTF8PROC_CATEGORY_CC || category == UTF8PROC_CATEGORY_CF;
}

static std::vector<uint32_t> Decode(std::string_view text) {
	std::vector<uint32_t> codes;
	codes.reserve(text.size());
	for (size_t at = 0; at < text.size();) {
		utf8proc_int32_t code;
		auto length = utf8proc_iterate(reinterpret_cast<const uint8_t*>(text.data()) + at, text.size() - at, &code);
		// A broken byte becomes the replacement character, and decoding goes on one byte later.
		if (length <= 0) code = 0xFFFD;
		if (!IsCommand(code)) codes.push_back(code);
		at += std::max<utf8proc_ssize_t>(length, 1);
	}
	return codes;
}

// One face writes the whole word: letters of two faces side by side look like a mistake.
static int FaceFor(std::span<const uint32_t> word) {
	auto& [dosis, noto] = Library::Get().faces;
	// True becomes index 1, Noto. A letter that both faces lack doesn't count, since changing the
	// face wouldn't help it.
	return std::any_of(word.begin(), word.end(), [&](uint32_t code) { return !dosis.Of(code).number && noto.Of(code).number; });
}

static void AddWord(Font::Line& line, std::span<const uint32_t> word) {
	auto& faces = Library::Get().faces;
	int own = FaceFor(word);
	uint32_t before = 0;
	for (uint32_t code : word) {
		if (code == '0' && own == 0) code = 'O'; // the zero of Dosis has a dot in it
		// A letter that the word's face lacks is shown as the box of Noto.
		int face = faces[own].Of(code).number ? own : 1;
		const Glyph& glyph = faces[face].Of(code);
		if (!glyph.number && utf8proc_charwidth(code) == 0) continue; // variants of the sign before it
		line.width += faces[face].Kerning(before, glyph.number);
		// The letter starts after the kerning but before its own advance.
		line.letters.push_back({face, glyph.number, line.width});
		line.width += glyph.advance;
		before = glyph.number;
	}
}

Font::Line Font::Lay(std::string_view text) {
	Line line;
	std::vector<uint32_t> codes = Decode(text);
	line.letters.reserve(codes.size());
	for (auto word = codes.begin(); word != codes.end();) {
		auto end = std::find(word, codes.end(), ' ');
		// The space belongs to the word before it and takes its width from that word's face.
		// Several spaces in a row make words of one space each.
		if (end != codes.end()) ++end;
		AddWord(line, {word, end});
		word = end;
	}
	return line;
}

float Font::CapitalHeight() {
	static const float height = [] {
		FT_Face face = Library::Get().faces[0].face;
		// The fallback keeps text at a plausible height when Dosis isn't there.
		if (!face || FT_Load_Char(face, 'H', FT_LOAD_NO_SCALE)) return .7f;
		return static_cast<float>(face->glyph->metrics.horiBearingY) / face->units_per_EM;
	}();
	return height;
}

// Gives an empty picture if the letter can't be loaded or has no pixels, as with a space.
Font::Picture Font::Draw(const Letter& letter, float pixels, float outline, float shift) {
	Library& all = Library::Get();
	FT_Face face = all.faces[letter.face].face;
	FT_Glyph glyph;
	// FreeType counts in 64ths of a pixel: 1.5 becomes 96.
	auto fixed = [](float value) { return static_cast<FT_F26Dot6>(std::lround(value * 64)); };
	// At 72 dots per inch a point is a pixel, so the size can be given in pixels.
	if (!face || FT_Set_Char_Size(face, 0, fixed(pixels), 72, 72) || FT_Load_Glyph(face, letter.glyph, FT_LOAD_TARGET_LIGHT) ||
		FT_Get_Glyph(face->glyph, &glyph))
		return {};
	if (outline > 0) {
		FT_Stroker_Set(all.stroker, fixed(outline), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
		// Takes the outer border, so the result is the letter and its outline in one filled shape.
		// The last argument frees the glyph it replaces.
		FT_Glyph_StrokeBorder(&glyph, all.stroker, false, true);
	}
	Picture picture;
	FT_Vector origin{fixed(shift), 0};
	if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &origin, true)) {
		auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
		const FT_Bitmap& bitmap = drawn->bitmap;
		int width = bitmap.width, height = bitmap.rows;
		if (width && height) {
			// FreeType measures top upwards, the picture downwards. A bitmap of 8 by 10 with left
			// 2 and top 10 gives left 1, top -11 and a size of 10 by 12.
			picture = {drawn->left - 1, -drawn->top - 1, width + 2, height + 2, std::vector<uint8_t>((width + 2) * (height + 2))};
			// Rows are copied one by one because pitch, the step between them in the bitmap, may
			// differ from the width.
			for (int y = 0; y < height; ++y)
				std::copy_n(bitmap.buffer + y * bitmap.pitch, width, &picture.cover[(y + 1) * picture.width + 1]);
		}
	}
	FT_Done_Glyph(glyph);
	return picture;
}

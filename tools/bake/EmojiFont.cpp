/*
 * Turns an emoji's text into a picture: HarfBuzz finds the glyph, FreeType loads its coloured
 * bitmap and Cairo wraps, shrinks or encodes it. Draw and DrawAsUrl both go through Load, which
 * uses the one glyph slot of the face, so an object must not be used by two threads at once.
 */
#include "tools/bake/EmojiFont.h"
#include <cairo.h>
#include <ft2build.h>
#include <glib.h>
#include FT_FREETYPE_H
#include <hb-ft.h>

struct EmojiFont::Impl {
	FT_Library library = nullptr;
	FT_Face face = nullptr;
	hb_font_t* shaper = nullptr;
};

EmojiFont::EmojiFont() : impl(std::make_unique<Impl>()) {
	if (FT_Init_FreeType(&impl->library) || FT_New_Face(impl->library, File, 0, &impl->face) || FT_Select_Size(impl->face, 0))
		throw std::runtime_error(std::string(File) + ": can't be opened");
	// Comes after the size is selected, because the shaper takes its scale from the face when it
	// is created.
	impl->shaper = hb_ft_font_create(impl->face, nullptr);
}
EmojiFont::~EmojiFont() {
	// The shaper uses the face, so it goes first; closing the library then frees the face too.
	hb_font_destroy(impl->shaper);
	FT_Done_FreeType(impl->library);
}

Surface EmojiFont::Load(const std::string& emoji) {
	std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> text(hb_buffer_create(), hb_buffer_destroy);
	hb_buffer_add_utf8(text.get(), emoji.data(), static_cast<int>(emoji.size()), 0, -1);
	hb_buffer_guess_segment_properties(text.get());
	hb_shape(impl->shaper, text.get(), nullptr, 0);
	unsigned count = 0;
	const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(text.get(), &count);
	// After shaping, codepoint holds the glyph's index, and 0 means the font has none. A sequence
	// that the font can't join yields several glyphs and is refused as well.
	if (count != 1 || !glyphs[0].codepoint || FT_Load_Glyph(impl->face, glyphs[0].codepoint, FT_LOAD_COLOR) ||
		impl->face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA)
		throw std::runtime_error("the emoji font has no sign for \"" + emoji + "\"");

	const FT_Bitmap& bitmap = impl->face->glyph->bitmap;
	// Cairo borrows these bytes without copying them, so the next Load overwrites the picture.
	return {cairo_image_surface_create_for_data(
				bitmap.buffer, CAIRO_FORMAT_ARGB32, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), bitmap.pitch),
		cairo_surface_destroy};
}

std::string EmojiFont::DrawAsUrl(const std::string& emoji) {
	std::string png;
	auto write = [](void* png, const unsigned char* data, unsigned length) {
		static_cast<std::string*>(png)->append(reinterpret_cast<const char*>(data), length);
		return CAIRO_STATUS_SUCCESS;
	};
	cairo_surface_write_to_png_stream(Load(emoji).get(), write, &png);
	std::unique_ptr<char, decltype(&g_free)> text(
		g_base64_encode(reinterpret_cast<const guchar*>(png.data()), png.size()), g_free);
	return std::string("data:image/png;base64,") + text.get();
}

Picture EmojiFont::Draw(const std::string& emoji, int width) {
	Surface full = Load(emoji);
	if (!width) return Picture(full);
	double scale = static_cast<double>(width) / cairo_image_surface_get_width(full.get());
	// A glyph 136 wide and 128 high, drawn at width 34, has scale 0.25 and becomes 32 high.
	Surface small = NewSurface(width, static_cast<int>(std::lround(cairo_image_surface_get_height(full.get()) * scale)));
	std::unique_ptr<cairo_t, decltype(&cairo_destroy)> brush(cairo_create(small.get()), cairo_destroy);
	// Must precede setting the source, which is fixed to the scale in force at that moment.
	cairo_scale(brush.get(), scale, scale);
	cairo_set_source_surface(brush.get(), full.get(), 0, 0);
	cairo_pattern_set_filter(cairo_get_source(brush.get()), CAIRO_FILTER_BEST);
	cairo_paint(brush.get());
	return Picture(small);
}

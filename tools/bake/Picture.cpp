/*
 * Brings drawings and PNG files from cairo into plain pixels and readies these for a sheet. The
 * constructor turns cairo's premultiplied colours back into plain ones, and FromPng ends there
 * too. After that the methods work on `pixels`, row by row from the top; Trim adds what it cuts to
 * `left` and `top`, so that a caller still knows where the piece lay.
 */
#include "tools/bake/Picture.h"
#include <cairo.h>

Surface NewSurface(int width, int height) {
	return {cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy};
}

Picture::Picture(const Surface& surface)
	: width(cairo_image_surface_get_width(surface.get())), height(cairo_image_surface_get_height(surface.get())) {
	cairo_surface_flush(surface.get());
	const unsigned char* rows = cairo_image_surface_get_data(surface.get());
	int stride = cairo_image_surface_get_stride(surface.get());
	pixels.resize(static_cast<size_t>(width) * height);
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			// A pixel is one 32-bit number with alpha on top, so the shifts hold for either byte
			// order. Red at half alpha is stored as 128 of 128, and (128 * 255 + 64) / 128 makes
			// it 255 again.
			uint32_t drawn = reinterpret_cast<const uint32_t*>(rows + y * stride)[x], alpha = drawn >> 24;
			if (!alpha) continue;
			auto plain = [&](int shift) {
				return static_cast<uint8_t>(std::min(255u, ((drawn >> shift & 255) * 255 + alpha / 2) / alpha));
			};
			At(x, y) = {plain(16), plain(8), plain(0), static_cast<uint8_t>(alpha)};
		}
}

Picture Picture::FromPng(const std::string& path, const std::string& shown) {
	Surface file(cairo_image_surface_create_from_png(path.c_str()), cairo_surface_destroy);
	// Cairo reports a failed load by the state of the surface, not by null.
	if (auto status = cairo_surface_status(file.get())) throw std::runtime_error(shown + ": " + cairo_status_to_string(status));
	int width = cairo_image_surface_get_width(file.get()), height = cairo_image_surface_get_height(file.get());
	CheckSize(width, height, shown);
	Surface surface = NewSurface(width, height); // one without alpha has another format
	std::unique_ptr<cairo_t, decltype(&cairo_destroy)> brush(cairo_create(surface.get()), cairo_destroy);
	cairo_set_source_surface(brush.get(), file.get(), 0, 0);
	cairo_paint(brush.get());
	return Picture(surface);
}

void Picture::CheckSize(double width, double height, const std::string& shown) {
	if (width > Largest || height > Largest)
		throw std::runtime_error(shown + ": no picture can be wider or higher than " + std::to_string(Largest) + " pixels");
}

bool Picture::IsEmpty() const {
	return std::ranges::all_of(pixels, [](Pixel pixel) { return pixel.alpha == 0; });
}
// Tells the same after Trim, which leaves a clear pixel on each side where there was one.
bool Picture::TouchesItsBorder() {
	for (int x = 0; x < width; ++x)
		if (At(x, 0).alpha || At(x, height - 1).alpha) return true;
	for (int y = 0; y < height; ++y)
		if (At(0, y).alpha || At(width - 1, y).alpha) return true;
	return false;
}

void Picture::Trim() {
	// `to` lies one past the last visible pixel. With columns 3 to 5 visible out of 10, 3 and 6
	// widen to 2 and 7: five columns stay, and `left` grows by 2.
	int fromX = width, fromY = height, toX = 0, toY = 0;
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x)
			if (At(x, y).alpha) {
				fromX = std::min(fromX, x), toX = std::max(toX, x + 1);
				fromY = std::min(fromY, y), toY = std::max(toY, y + 1);
			}
	// A picture with nothing visible keeps its full size; callers ask IsEmpty.
	if (toX == 0) return;
	fromX = std::max(0, fromX - 1), fromY = std::max(0, fromY - 1);
	toX = std::min(width, toX + 1), toY = std::min(height, toY + 1);

	Picture rest;
	rest.width = toX - fromX, rest.height = toY - fromY;
	rest.left = left + fromX, rest.top = top + fromY;
	for (int y = fromY; y < toY; ++y) rest.pixels.insert(rest.pixels.end(), &At(fromX, y), &At(fromX, y) + rest.width);
	*this = std::move(rest);
}

void Picture::Bleed() {
	std::vector<Pixel> coloured = pixels;
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			if (At(x, y).alpha) continue;
			// Only visible neighbours count, so colour spreads by one pixel: reds of 200 and 100
			// give 150. Alpha stays 0.
			int red = 0, green = 0, blue = 0, count = 0;
			for (int v = std::max(0, y - 1); v <= std::min(height - 1, y + 1); ++v)
				for (int u = std::max(0, x - 1); u <= std::min(width - 1, x + 1); ++u)
					if (Pixel near = At(u, v); near.alpha) red += near.red, green += near.green, blue += near.blue, ++count;
			if (!count) continue;
			auto mean = [&](int sum) { return static_cast<uint8_t>(sum / count); };
			coloured[static_cast<size_t>(y) * width + x] = {mean(red), mean(green), mean(blue), 0};
		}
	pixels = std::move(coloured);
}

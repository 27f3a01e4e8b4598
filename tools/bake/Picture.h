#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

using cairo_surface_t = struct _cairo_surface;
using Surface = std::shared_ptr<cairo_surface_t>;

Surface NewSurface(int width, int height);

struct Pixel {
	uint8_t red = 0, green = 0, blue = 0, alpha = 0;
};

// A drawn picture. The colour of its clear pixels counts too: where the game stretches or turns a picture, they mix into its edges.
struct Picture {
	static constexpr int Largest = 4094; // a sheet has 4096, and every picture a border
	int width = 0, height = 0;
	std::vector<Pixel> pixels;
	int left = 0, top = 0; // how much was cut off there

	Picture() = default;
	explicit Picture(const Surface& surface);
	static Picture FromPng(const std::string& path, const std::string& shown);
	static void CheckSize(double width, double height, const std::string& shown); // throws
	Pixel& At(int x, int y) { return pixels[static_cast<size_t>(y) * width + x]; }

	bool IsEmpty() const;
	bool TouchesItsBorder();
	void Trim(); // cuts off the clear space around it, but for one pixel, which keeps turned edges smooth
	void Bleed();
};

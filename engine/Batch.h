#pragma once
#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <vector>
#include "engine/Geometry.h"

// Collects four-cornered pieces, and hands those that follow each other on one texture to SDL in a single call.
class Batch {
public:
	explicit Batch(SDL_Renderer* renderer);

	void Use(SDL_Texture* texture, float width, float height);
	// Places are in the matrix' units with y upwards, the part of the texture is in its pixels with y downwards.
	void Add(const Matrix& m, Vec2 low, Vec2 high, Vec2 partTopLeft, Vec2 partBottomRight, SDL_Color colour) {
		float width = high.x - low.x, height = high.y - low.y;
		float x = m.a * low.x + m.c * high.y + m.e, y = m.b * low.x + m.d * high.y + m.f;
		float acrossX = m.a * width, acrossY = m.b * width, downX = -m.c * height, downY = -m.d * height;
		if (cutsPixels && acrossY == 0 && downX == 0) {
			acrossX = Whole(x, acrossX);
			downY = Whole(y, downY);
		}
		float u0 = partTopLeft.x * pixel.x, v0 = partTopLeft.y * pixel.y;
		float u1 = partBottomRight.x * pixel.x, v1 = partBottomRight.y * pixel.y;
		SDL_Vertex* corners = Grow();
		corners[0] = {{x, y}, colour, {u0, v0}};
		corners[1] = {{x + acrossX, y + acrossY}, colour, {u1, v0}};
		corners[2] = {{x + acrossX + downX, y + acrossY + downY}, colour, {u1, v1}};
		corners[3] = {{x + downX, y + downY}, colour, {u0, v1}};
	}
	// Corners in their order around the piece.
	void Add(const Vec2 (&pixels)[4], const Vec2 (&parts)[4], SDL_Color colour) {
		SDL_Vertex* corners = Grow();
		for (int i = 0; i < 4; ++i)
			corners[i] = {{pixels[i].x, pixels[i].y}, colour, {parts[i].x * pixel.x, parts[i].y * pixel.y}};
	}
	void Flush();

	void Record(bool on); // what goes to SDL from now on
	void Replay() const;

private:
	struct Call {
		SDL_Texture* texture;
		std::vector<SDL_Vertex> vertices;
	};
	void Send(SDL_Texture* to, const std::vector<SDL_Vertex>& corners, int count) const;
	SDL_Vertex* Grow() { // room for one piece
		if (used + 4 > static_cast<int>(vertices.size())) vertices.resize(std::max(1024, used * 2));
		used += 4;
		return &vertices[used - 4];
	}

	// Without OpenGL a piece loses the pixels that it covers in part, and dark lines show between pieces that touch.
	static float Whole(float& start, float length) {
		float end = std::round(start + length);
		start = std::round(start);
		return end - start + (length < 0 ? -.01f : .01f);
	}

	SDL_Renderer* renderer;
	bool cutsPixels = false;
	SDL_Texture* texture = nullptr;
	Vec2 pixel; // of the texture, as a part of it
	std::vector<SDL_Vertex> vertices;
	int used = 0;
	bool recording = false;
	std::vector<Call> calls;
};

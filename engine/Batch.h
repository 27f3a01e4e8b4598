#pragma once
#include <SDL.h>
#include <vector>
#include "engine/Geometry.h"

// Collects four-cornered pieces, and hands those that follow each other on one texture to SDL in a single call.
class Batch {
public:
	explicit Batch(SDL_Renderer* renderer) : renderer(renderer) {}

	void Use(SDL_Texture* texture, float width, float height);
	// Places are in the matrix' units with y upwards, the part of the texture is in its pixels with y downwards.
	void Add(const Matrix& toPixels, Vec2 low, Vec2 high, Vec2 partTopLeft, Vec2 partBottomRight, SDL_Color colour);
	// Corners in their order around the piece.
	void Add(const Vec2 (&pixels)[4], const Vec2 (&parts)[4], SDL_Color colour);
	void Flush();

	void Record(bool on); // what goes to SDL from now on
	void Replay() const;

private:
	struct Call {
		SDL_Texture* texture;
		std::vector<SDL_Vertex> vertices;
	};
	void Send(SDL_Texture* to, const std::vector<SDL_Vertex>& corners, int count) const;
	SDL_Vertex* Grow();

	SDL_Renderer* renderer;
	SDL_Texture* texture = nullptr;
	Vec2 pixel; // of the texture, as a part of it
	std::vector<SDL_Vertex> vertices;
	int used = 0;
	bool recording = false;
	std::vector<Call> calls;
};

/*
 * Gathers pieces until the texture changes or somebody calls `Flush`, then sends them in one call
 * and, while recording, keeps a copy for `Replay`.
 */
#include "engine/Batch.h"

Batch::Batch(SDL_Renderer* renderer) : renderer(renderer) {
	SDL_RendererInfo info{};
	SDL_GetRendererInfo(renderer, &info);
	cutsPixels = info.flags & SDL_RENDERER_SOFTWARE;
}

void Batch::Use(SDL_Texture* next, float width, float height) {
	if (next == texture) return;
	// Pieces gathered so far belong to the old texture, so they go out before it changes.
	Flush();
	texture = next;
	pixel = {1 / width, 1 / height};
}

void Batch::Flush() {
	if (used == 0) return;
	Send(texture, vertices, used);
	if (recording) calls.push_back({texture, {vertices.begin(), vertices.begin() + used}});
	used = 0;
}

void Batch::Send(SDL_Texture* to, const std::vector<SDL_Vertex>& corners, int count) const {
	static std::vector<int> triangles; // two for each piece, always the same
	// Six indices serve four corners: with 12 there already, 12 / 6 * 4 = 8 is the next piece's
	// first corner.
	for (int first = static_cast<int>(triangles.size()) / 6 * 4; first < count; first += 4)
		triangles.insert(triangles.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
	SDL_RenderGeometry(renderer, to, corners.data(), count, triangles.data(), count / 4 * 6);
}

void Batch::Record(bool on) {
	if (on) calls.clear();
	recording = on;
}
void Batch::Replay() const {
	for (auto& call : calls) Send(call.texture, call.vertices, static_cast<int>(call.vertices.size()));
}

#include "engine/Batch.h"

void Batch::Use(SDL_Texture* next, float width, float height) {
	if (next == texture) return;
	Flush();
	texture = next;
	pixel = {1 / width, 1 / height};
}

SDL_Vertex* Batch::Grow() {
	if (used + 4 > static_cast<int>(vertices.size())) vertices.resize(std::max(1024, used * 2));
	used += 4;
	return &vertices[used - 4];
}

void Batch::Add(const Matrix& m, Vec2 low, Vec2 high, Vec2 from, Vec2 to, SDL_Color colour) {
	SDL_Vertex* v = Grow();
	Vec2 corner = m * Vec2{low.x, high.y};
	float width = high.x - low.x, height = low.y - high.y;
	SDL_FPoint right{m.a * width, m.b * width}, down{m.c * height, m.d * height};
	float u0 = from.x * pixel.x, v0 = from.y * pixel.y, u1 = to.x * pixel.x, v1 = to.y * pixel.y;
	v[0] = {{corner.x, corner.y}, colour, {u0, v0}};
	v[1] = {{corner.x + right.x, corner.y + right.y}, colour, {u1, v0}};
	v[2] = {{corner.x + right.x + down.x, corner.y + right.y + down.y}, colour, {u1, v1}};
	v[3] = {{corner.x + down.x, corner.y + down.y}, colour, {u0, v1}};
}

void Batch::Add(const Vec2 (&pixels)[4], const Vec2 (&parts)[4], SDL_Color colour) {
	SDL_Vertex* v = Grow();
	for (int i = 0; i < 4; ++i) v[i] = {{pixels[i].x, pixels[i].y}, colour, {parts[i].x * pixel.x, parts[i].y * pixel.y}};
}

void Batch::Flush() {
	if (used == 0) return;
	Send(texture, vertices, used);
	if (recording) calls.push_back({texture, {vertices.begin(), vertices.begin() + used}});
	used = 0;
}

void Batch::Send(SDL_Texture* to, const std::vector<SDL_Vertex>& corners, int count) const {
	static std::vector<int> triangles; // two for each piece, always the same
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

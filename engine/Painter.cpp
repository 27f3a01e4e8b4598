/*
 * Turns sprites, text and rectangles into textured quads that gather in one Batch. The batch is
 * flushed before a clip or target changes, before a texture goes and before rings are handed to
 * SDL directly, so that the order on the screen stays the order of the calls. A frame runs from
 * Begin to End; colours are multiplied with the current fade on the way. Letters and a white pixel
 * lie on the first sheet's texture, so that text, plain rectangles and that sheet's sprites need
 * no change of texture. Open groups and clips are stacks, from which the render target and the
 * clip rectangle are worked out.
 */
#include "engine/Painter.h"
#include <SDL_image.h>
#include "engine/Batch.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/Sheet.h"

static constexpr int LetterRows = 512;       // below the pictures of the first atlas
static constexpr float LargestLetters = 256; // in pixels; beyond that they are enlarged

struct Painter::Impl {
	explicit Impl(SDL_Renderer* renderer) : renderer(renderer), batch(renderer) {}
	SDL_Renderer* renderer;
	Batch batch;
	int width = 0, height = 0;
	float canvasUnit = 1; // in pixels
	// Begin takes it and sets it back, so a recording lasts for one frame.
	bool recordNext = false;

	// The letters share the texture of the first sheet. This stands in while there is none.
	Sheet noSheet;
	// None until PlaceLetters has run, and again after the texture of that sheet was freed.
	Sheet* letterSheet = nullptr;
	std::unique_ptr<Letters> letters;

	struct Group {
		SDL_Texture* target; // none: its parts fade one by one
		float alpha, fadeAround;
		// How many clips were open when the group began. They don't cut what is drawn into its
		// texture.
		size_t clipsAround;
	};
	std::vector<Group> groups;
	// Kept from frame to frame until the size changes. An entry is null where no usable target
	// could be made.
	std::vector<SDL_Texture*> targets; // for groups inside of groups
	// In pixels. Each is already cut by the one around it, so the last one alone is enough for
	// SDL.
	std::vector<SDL_Rect> clips;
	// The product of the alphas of the open groups without a texture, counted from the innermost
	// group that has one.
	float fade = 1;

	// Makes the texture if there is none and uploads the next rows, at most so many. The sheet's
	// width stays 0 until the last row is there; Use and IsReady tell an unfinished sheet by that.
	void MakeTexture(Sheet& sheet, int mostRows = std::numeric_limits<int>::max());
	void MakeNextTexture();
	void FreeTexture(Sheet& sheet);
	void PlaceLetters();
	bool Use(Sheet& sheet);
	bool UseLetters();
	SDL_Color Faded(Colour colour, float alpha = 1) const;
	void DrawSliced(const Matrix& m, const Sprite& sprite, Vec2 corner, Vec2 size, SDL_Color colour);
	const Letters::Line* Lay(std::string_view line, float pixels, float outline);
	void DrawLetters(const Matrix& toPixels, const std::vector<Letters::Place>& places, SDL_Color colour);
	SDL_Texture* NextTarget();
	void ApplyTargetAndClip();
};
Painter* Painter::current = nullptr;

Painter::Painter(SDL_Renderer* renderer) : impl(std::make_unique<Impl>(renderer)) {
	if (current) throw std::logic_error("there is a painter already");
	current = this;
	// SDL looks at this hint when a texture is created, so it has to be set before the first one.
	SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
}
// The sheets aren't the painter's own, but their textures belong to its renderer, which must still
// exist here. Their sizes go back to 0, so another painter would upload them again.
Painter::~Painter() {
	for (auto& sheet : Sheet::All()) impl->FreeTexture(*sheet);
	impl->FreeTexture(impl->noSheet);
	for (auto* target : impl->targets) SDL_DestroyTexture(target);
	current = nullptr;
}

// ---- textures

void Painter::Impl::MakeTexture(Sheet& sheet, int mostRows) {
	bool withLetters = &sheet == letterSheet;
	int w = sheet.data.width, h = sheet.data.height;
	// A first sheet of 800 × 600 gets a texture of 1024 × 1112: the pictures stay at the top left,
	// the letters take the 512 rows from row 600 on.
	int wholeWidth = withLetters ? std::max(w, 1024) : w, wholeHeight = withLetters ? h + LetterRows : h;
	if (!sheet.texture) {
		sheet.texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, wholeWidth, wholeHeight);
		// `get` waits if the reading ahead isn't done yet, and leaves the future invalid, so
		// MakeNextTexture won't find it again.
		if (sheet.readPixels) sheet.rest = sheet.pixels.valid() ? sheet.pixels.get() : sheet.readPixels();
		sheet.rest.resize(size_t(4) * w * h); // unreadable ones stay invisible
		if (!sheet.texture) {
			Log::Error(sheet.path + ": no texture: " + SDL_GetError());
			// With all rows counted as done, the sheet gets its width below and isn't tried again
			// at each draw. Use returns false for it because the texture is null.
			sheet.rows = h;
		}
		SDL_SetTextureBlendMode(sheet.texture, SDL_BLENDMODE_BLEND);
	}
	// Goes on where the last call stopped. With 1500 rows and 1024 allowed, the first call uploads
	// rows 0 to 1023, the second one the other 476.
	SDL_Rect area{0, sheet.rows, w, std::min(mostRows, h - sheet.rows)};
	if (area.h > 0) SDL_UpdateTexture(sheet.texture, &area, &sheet.rest[size_t(4) * w * area.y], w * 4);
	sheet.rows += area.h;
	if (sheet.rows < h) return;
	sheet.rest = {};
	// The size of the whole texture, with the room for letters, since the batch gets it together
	// with places in the texture's pixels.
	sheet.width = static_cast<float>(wholeWidth);
	sheet.height = static_cast<float>(wholeHeight);
}

// What was read ahead is made ready before it is seen, a part in each frame: all at once, the picture would stand still for a moment.
void Painter::Impl::MakeNextTexture() {
	// A sheet that is 4096 wide gets 4194304 / 4096 = 1024 rows in a frame. One sheet gets its
	// turn: the first that is half uploaded or whose pixels have been read. Waiting for 0 seconds
	// asks the future without holding up the frame.
	constexpr int Share = 1 << 22; // pixels
	for (auto& sheet : Sheet::All())
		if (!sheet->rest.empty() ||
			(sheet->pixels.valid() && sheet->pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready))
			return MakeTexture(*sheet, Share / sheet->data.width);
}
bool Painter::IsReady(const std::string& atlas) {
	// Without a painter there is nothing to wait for. A path that no sheet has counts as ready
	// too.
	return !current || std::ranges::none_of(Sheet::All(), [&](auto& sheet) { return sheet->path == atlas && sheet->width == 0; });
}

// Quads that wait in the batch may still need the texture, so they are drawn first and the batch
// lets go of it. The letters go with their sheet, and the next PlaceLetters finds them a new one.
void Painter::Impl::FreeTexture(Sheet& sheet) {
	batch.Flush();
	batch.Use(nullptr, 1, 1);
	if (sheet.texture) SDL_DestroyTexture(sheet.texture);
	sheet.texture = nullptr;
	sheet.rest = {};
	sheet.rows = 0;
	sheet.width = sheet.height = 0;
	if (&sheet == letterSheet) letterSheet = nullptr, letters = nullptr;
}
void Painter::Forget(Sheet& sheet) { impl->FreeTexture(sheet); }

void Painter::Impl::PlaceLetters() {
	Sheet* home = Sheet::All().empty() ? &noSheet : Sheet::All().front().get();
	if (home == letterSheet) return;
	FreeTexture(noSheet);
	FreeTexture(*home); // it had no room for them
	// Must be set before MakeTexture, which compares the sheet with it to add the room for
	// letters.
	letterSheet = home;
	MakeTexture(*home);
	letters = std::make_unique<Letters>(home->texture, home->data.height, static_cast<int>(home->width), LetterRows);
}

bool Painter::Impl::Use(Sheet& sheet) {
	// A sheet that isn't finished is finished here in one go, because it is needed now.
	if (sheet.width == 0) MakeTexture(sheet);
	batch.Use(sheet.texture, sheet.width, sheet.height);
	return sheet.texture;
}

bool Painter::Impl::UseLetters() {
	if (!letters) PlaceLetters(); // their atlas was unloaded in this frame
	return Use(*letterSheet);
}

// ---- a frame

Matrix Painter::Camera(Vec2 pixels) {
	// 19.2 × 10.8 world units have to fit, so the smaller ratio counts: 1600 × 1200 pixels give
	// min(83.3, 111.1) = 83.3 pixels for a unit. The minus turns y around, which goes up in the
	// world and down on the screen.
	float scale = std::min(pixels.x / 19.2f, pixels.y / 10.8f);
	return {scale, 0, 0, -scale, pixels.x / 2, pixels.y / 2};
}

void Painter::Begin(int width, int height, Colour background) {
	auto& i = *impl;
	// The groups' textures are as large as the window; NextTarget makes new ones when they are
	// needed.
	if (width != i.width || height != i.height) {
		for (auto* target : i.targets) SDL_DestroyTexture(target);
		i.targets.clear();
	}
	i.width = width;
	i.height = height;
	// A world unit has 100 canvas units, so this is 1 for a window of 1920 × 1080.
	i.canvasUnit = Camera(Size()).a / 100;
	// The first atlas may have changed since the last frame. Moving the letters now spares the
	// frame a flush in its middle.
	i.PlaceLetters();
	i.batch.Record(std::exchange(i.recordNext, false));
	SDL_SetRenderDrawColor(i.renderer, background.r, background.g, background.b, 255);
	SDL_RenderClear(i.renderer);
}
void Painter::End() {
	while (!impl->groups.empty()) EndGroup(); // somebody failed in the middle
	while (!impl->clips.empty()) Unclip();
	impl->batch.Flush();
	impl->batch.Record(false);
	impl->MakeNextTexture();
}
Vec2 Painter::Size() const { return {static_cast<float>(impl->width), static_cast<float>(impl->height)}; }
void Painter::Record() { impl->recordNext = true; }
void Painter::Replay() { impl->batch.Replay(); }

SDL_Color Painter::Impl::Faded(Colour colour, float alpha) const {
	colour = colour.Faded(alpha * fade);
	return {colour.r, colour.g, colour.b, colour.a};
}

// ---- sprites

static float ScaleOf(const Matrix& m) { // the larger one: cards are turned over by making them narrow
	// A card that is half turned over, with a = 0.1 and d = 1, still has the scale 1, so its
	// sprite and letters don't change their size on the way.
	if (m.b == 0 && m.c == 0) return std::max(std::abs(m.a), std::abs(m.d));
	return std::max(Length({m.a, m.b}), Length({m.c, m.d}));
}

static const Sprite& LargeEnough(const Sprite& whole, float pixels) {
	// Goes down the chain as long as the next copy is wide enough, with half a pixel of tolerance.
	// With widths of 200, 80 and 44, a sprite shown 60 pixels wide takes the one of 80.
	const Sprite* sprite = &whole;
	while (sprite->smaller && sprite->smaller->size.x >= pixels - .5f) sprite = sprite->smaller;
	return *sprite;
}

void Painter::Draw(const Matrix& m, const Sprite& whole, Vec2 corner, Vec2 size, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a) return;
	const Sprite& s = whole.smaller ? LargeEnough(whole, size.x * ScaleOf(m)) : whole;
	if (!impl->Use(*s.sheet)) return;
	if (s.slice > 0) return impl->DrawSliced(m, s, corner, size, faded);

	// The margins of a sprite stick out of the asked rectangle. With 120 pixels, margins of 10 on
	// both sides and a size of 200, the stretch is 200 / 100 = 2, and the quad is 240 wide and
	// begins 20 before the corner.
	Vec2 stretch{size.x / (s.size.x - s.left - s.right), size.y / (s.size.y - s.top - s.bottom)};
	Vec2 low = corner - Vec2{s.left, s.bottom} * stretch;
	impl->batch.Add(m, low, low + s.size * stretch, s.at, s.at + s.size, faded);
}

void Painter::Impl::DrawSliced(const Matrix& m, const Sprite& s, Vec2 corner, Vec2 size, SDL_Color colour) {
	// Two corners of 20 don't fit into a width of 30, so they shrink by 30 / 40 = .75 to 15 each,
	// and nothing is left for the middle. Draw comes here with a slice above 0 only, so the
	// division is possible.
	float shrink = std::min({1.f, size.x / (2 * s.slice), size.y / (2 * s.slice)}); // smaller than its corners
	Vec2 low = corner - Vec2{s.left, s.bottom} * shrink, high = corner + size + Vec2{s.right, s.top} * shrink;
	float left = s.slice + s.left, top = s.slice + s.top, right = s.slice + s.right, bottom = s.slice + s.bottom;
	// Four edges bound the three bands of each direction. Those of `downPlace` go from the top to
	// the bottom, like the rows of the texture, though y grows upwards here.
	float acrossPlace[]{low.x, low.x + left * shrink, high.x - right * shrink, high.x};
	float downPlace[]{high.y, high.y - top * shrink, low.y + bottom * shrink, low.y};
	auto [x, y] = s.at;
	auto [endX, endY] = s.at + s.size;
	// The stretched middle begins and ends at the centre of a pixel, or it mixes in what lies beside it.
	struct Band {
		float from, to;
	};
	Band across[]{{x, x + left}, {x + left + .5f, endX - right - .5f}, {endX - right, endX}};
	Band down[]{{y, y + top}, {y + top + .5f, endY - bottom - .5f}, {endY - bottom, endY}};
	for (int row = 0; row < 3; ++row)
		for (int column = 0; column < 3; ++column) {
			Vec2 from{acrossPlace[column], downPlace[row + 1]}, to{acrossPlace[column + 1], downPlace[row]};
			// A middle that has shrunk to nothing is left out.
			if (to.x - from.x > .001f && to.y - from.y > .001f)
				batch.Add(m, from, to, {across[column].from, down[row].from}, {across[column].to, down[row].to}, colour);
		}
}

void Painter::Fill(const Matrix& m, Vec2 corner, Vec2 size, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a || !impl->UseLetters()) return;
	// Both ends of the part are the same point, so the whole rectangle gets that one white pixel,
	// tinted by the colour.
	Vec2 white = impl->letters->WhitePixel();
	impl->batch.Add(m, corner, corner + size, white, white, faded);
}

void Painter::DrawPart(const Matrix& m, const Sprite& sprite, Vec2 corner, Vec2 size, Vec2 from, Vec2 part, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a || !impl->Use(*sprite.sheet)) return;
	// `from` and `part` are pixels of this very sprite, so no smaller copy is looked for here.
	Vec2 at = sprite.at + from;
	impl->batch.Add(m, corner, corner + size, at, at + part, faded);
}

void Painter::DrawBand(const Matrix& m, const Sprite& whole, std::span<const BandRow> rows, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a || rows.empty()) return;
	// The first row decides for the whole band, since its pieces must come from one copy to fit
	// together.
	const Sprite& s = LargeEnough(whole, Length(rows[0].right - rows[0].left) * ScaleOf(m));
	if (!impl->Use(*s.sheet)) return;
	float left = s.at.x + s.left, right = s.at.x + s.size.x - s.right;
	float top = s.at.y + s.top, height = s.size.y - s.top - s.bottom;
	Vec2 corners[4], parts[4]; // of the piece between this row and the one before it
	for (size_t i = 0; i < rows.size(); ++i) {
		float down = top + rows[i].down * height;
		// The four corners go around the piece: 0 and 1 are the upper edge from left to right, 2
		// and 3 the lower one from right to left.
		corners[2] = m * rows[i].right, corners[3] = m * rows[i].left;
		parts[2] = {right, down}, parts[3] = {left, down};
		// The first row has none before it and just becomes the upper edge, so n rows give n - 1
		// pieces.
		if (i > 0) impl->batch.Add(corners, parts, faded);
		corners[0] = corners[3], corners[1] = corners[2];
		parts[0] = parts[3], parts[1] = parts[2];
	}
}

void Painter::DrawPie(const Matrix& m, const Sprite& sprite, Vec2 corner, Vec2 size, float part, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a || part <= 0 || !impl->Use(*sprite.sheet)) return;
	auto rim = [](float turn) { // where the hand crosses the edge of a square from (0, 0) to (1, 1), y downwards
		// `k` lengthens the hand until its larger part is .5. An eighth of a turn gives x = .707,
		// y = -.707 and k = .707, which is the corner at (1, 0).
		float x = std::sin(turn * 6.2831853f), y = -std::cos(turn * 6.2831853f), k = .5f / std::max(std::abs(x), std::abs(y));
		return Vec2{.5f + x * k, .5f + y * k};
	};
	auto add = [&](Vec2 a, Vec2 b) {
		// The batch takes four corners, so the triangle from the middle names its last one twice.
		Vec2 corners[]{{.5f, .5f}, a, b, b}, places[4], parts[4];
		for (int i = 0; i < 4; ++i) {
			// The unit square has y downwards as the texture does, the rectangle has it upwards.
			places[i] = m * (corner + size * Vec2{corners[i].x, 1 - corners[i].y});
			parts[i] = sprite.at + sprite.size * corners[i];
		}
		impl->batch.Add(places, parts, faded);
	};
	part = std::min(part, 1.f);
	float from = 0;
	// Between two of these the rim is a straight line, so one triangle covers it. A part of .3
	// gives the pieces 0 to .125 and .125 to .3; for the later bends `to` stays .3 and nothing is
	// added.
	for (float bend : {.125f, .375f, .625f, .875f, 1.f}) { // the square's corners
		float to = std::min(part, bend);
		if (to > from) add(rim(from), rim(to));
		from = to;
	}
}

// ---- letters

float Painter::TextWidth(std::string_view line, float size) { return Font::Lay(line).width * size; }

const Letters::Line* Painter::Impl::Lay(std::string_view line, float pixels, float outline) {
	if (auto* laid = letters->Lay(line, pixels, outline)) return laid;
	// The waiting quads still point to the old letters' places, so they are drawn before those are
	// given up. If the second try fails too, the caller gets null and draws nothing.
	batch.Flush();
	letters->StartAnew();
	return letters->Lay(line, pixels, outline);
}

// Letters of animated texts aren't drawn anew for every size on the way: there are four steps from one size to its tenfold.
static float StepFor(float scale, float canvasUnit) {
	float ratio = scale / canvasUnit;
	if (std::abs(ratio - 1) < .001f) return scale;
	// The step is at least the scale divided by 1.1, so letters are enlarged by a tenth at most.
	// At 1.5 times the canvas unit, 4 · log10(1.5 / 1.1) = .54 is rounded up to 1, and the step is
	// 10^(1/4) = 1.78 canvas units.
	return canvasUnit * std::pow(10.f, std::ceil(4 * std::log10(ratio / 1.1f)) / 4);
}

// The matrix' units are the letters' pixels, y downwards.
void Painter::Impl::DrawLetters(const Matrix& m, const std::vector<Letters::Place>& places, SDL_Color colour) {
	if (!colour.a) return;
	// Add wants the lower left and the upper right place, but the upper left and the lower right
	// of the part. As y goes down here, the lower place is the one with the height added.
	for (auto& p : places)
		batch.Add(m, {p.x, p.y + p.height}, {p.x + p.width, p.y}, {p.u, p.v}, {p.u + p.width, p.v + p.height}, colour);
}

void Painter::DrawText(const Matrix& m, std::string_view text, Vec2 leftMiddle, const TextStyle& style, float alpha) {
	auto& i = *impl;
	float scale = ScaleOf(m);
	if (text.empty() || scale == 0 || style.size <= 0 || !i.UseLetters()) return;
	// The pixels for a unit at which the letters are made. A size of 100 at a step of 4 would need
	// 400 pixels, so the step becomes 2.56 and the matrix enlarges the rest.
	float step = std::min(StepFor(scale, i.canvasUnit), LargestLetters / style.size);
	const Letters::Line* line = i.Lay(text, style.size * step, style.outline * step);
	if (!line) return;

	// The line starts half a capital's height below the given middle, which centres the capitals
	// on it.
	Vec2 start = m * Vec2{leftMiddle.x, leftMiddle.y - Font::CapitalHeight() * style.size / 2};
	// The letters are `step` times as large as the text's units, so the matrix is divided by it.
	// Its second column changes its sign because their y goes down.
	Matrix letters{m.a / step, m.b / step, -m.c / step, -m.d / step, start.x, start.y};
	auto one = [](float value) { return std::abs(value - 1) < .001f; };
	if (one(letters.a) && one(letters.d) && m.b == 0 && m.c == 0) // neither turned nor stretched: exactly on the screen's pixels
		letters = {1, 0, 0, 1, std::round(start.x), std::round(start.y)};

	if (style.shadow != Vec2()) {
		// The shift is a direction: taking away where the origin lands leaves the matrix' turn and
		// scale without its move.
		Vec2 shift = m * style.shadow - m * Vec2();
		Matrix shifted = letters;
		shifted.e += shift.x;
		shifted.f += shift.y;
		// A text with an outline throws the shadow of its outline, which is the wider shape.
		i.DrawLetters(shifted, style.outline > 0 ? line->outlines : line->letters, i.Faded(style.shadowColour, alpha));
	}
	i.DrawLetters(letters, line->outlines, i.Faded(style.outlineColour, alpha));
	i.DrawLetters(letters, line->letters, i.Faded(style.colour, alpha));
}

// ---- clips and groups

void Painter::Impl::ApplyTargetAndClip() {
	// The innermost group with a texture gets the drawing. If it began inside of two clips,
	// `uncut` is 2: those two don't count in there, a third one does.
	SDL_Texture* target = nullptr;
	size_t uncut = 0; // what lies around a group cuts it as a whole, when it ends
	for (auto& group : groups)
		if (group.target) target = group.target, uncut = group.clipsAround;
	// The target comes first, because SDL sets the clip rectangle for the target that is current.
	SDL_SetRenderTarget(renderer, target);
	SDL_RenderSetClipRect(renderer, clips.size() > uncut ? &clips.back() : nullptr);
}

void Painter::Clip(const Matrix& m, Vec2 corner, Vec2 size) {
	auto& i = *impl;
	i.batch.Flush();
	// The matrix may turn y around, so either corner can be the upper one.
	Vec2 a = m * corner, b = m * (corner + size);
	auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
	int left = whole(std::min(a.x, b.x)), top = whole(std::min(a.y, b.y));
	// The edges are rounded, not the size, so two clips that share an edge meet at the same pixel.
	SDL_Rect area{left, top, whole(std::max(a.x, b.x)) - left, whole(std::max(a.y, b.y)) - top};
	// Without an overlap an empty rectangle is pushed all the same, so that each Unclip finds its
	// own.
	if (!i.clips.empty() && !SDL_IntersectRect(&area, &i.clips.back(), &area)) area = {0, 0, 0, 0};
	i.clips.push_back(area);
	i.ApplyTargetAndClip();
}
void Painter::Unclip() {
	// Needs an open clip. What waits in the batch was drawn under it and goes out before it ends.
	impl->batch.Flush();
	impl->clips.pop_back();
	impl->ApplyTargetAndClip();
}

// What is drawn on an empty texture ends up multiplied with its alpha, and must be laid over the rest as such.
static SDL_BlendMode Multiplied() {
	// The source is added as it is. Red at half alpha lies there as (128, 0, 0, 128); the usual
	// blending would multiply it again, to 64.
	return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
		SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

// None if the renderer can't do it: the software one.
SDL_Texture* Painter::Impl::NextTarget() {
	// Open groups hold the first textures of the list. A group inside of another gets targets[1],
	// and once both have ended, the next one begins with targets[0] again.
	auto used = std::count_if(groups.begin(), groups.end(), [](auto& group) { return group.target; });
	if (used < std::ssize(targets)) return targets[used];
	SDL_Texture* target = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
	if (target && SDL_SetTextureBlendMode(target, Multiplied())) {
		SDL_DestroyTexture(target);
		target = nullptr;
	}
	// A failure is kept as well, so it isn't tried again for each group.
	targets.push_back(target);
	return target;
}

void Painter::BeginGroup(float alpha) {
	auto& i = *impl;
	// At 0 or 1 overlapping parts can't shine through each other, so the plain fade does and no
	// texture is needed.
	SDL_Texture* target = alpha > 0 && alpha < 1 ? i.NextTarget() : nullptr;
	i.groups.push_back({target, alpha, i.fade, i.clips.size()});
	if (!target) {
		i.fade *= alpha;
		return;
	}
	i.batch.Flush();
	// The parts are drawn in full into the texture. EndGroup brings in the group's alpha and the
	// fade around it, once for the whole picture.
	i.fade = 1;
	i.ApplyTargetAndClip();
	// The texture may still hold the picture of an earlier group.
	SDL_SetRenderDrawColor(i.renderer, 0, 0, 0, 0);
	SDL_RenderClear(i.renderer);
}
void Painter::EndGroup() {
	auto& i = *impl;
	Impl::Group group = i.groups.back();
	// Taken off before ApplyTargetAndClip, which then finds the target and the clips around the
	// group.
	i.groups.pop_back();
	i.fade = group.fadeAround;
	if (!group.target) return;
	i.batch.Flush();
	i.ApplyTargetAndClip();
	uint8_t part = i.Faded({}, group.alpha).a;
	i.batch.Use(group.target, Size().x, Size().y);
	// The picture's colours are multiplied with its alpha already, so fading it has to lower all
	// four channels alike.
	i.batch.Add({}, {0, Size().y}, {Size().x, 0}, {}, Size(), {part, part, part, part});
}

// ---- covers

static SDL_BlendMode TakingAway() {
	// Nothing of the source's colour arrives: what is there is multiplied with 1 - alpha. An alpha
	// of 255 wipes it out, 0 leaves it.
	return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
		SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

namespace {
// Draws along a hole's edge, clockwise from the top: each ring reaches from one distance from the edge to the next one, and fades from
// the one's alpha to the other's.
struct Ring {
	// In the matrix' units, negative towards the inside of the hole.
	float distance;
	uint8_t alpha;
};
}
// Goes to SDL past the batch, so the callers flush it and set the blend mode first. Vertex 0 is
// the middle; after it come the vertices of one spoke after another, one for each ring.
static void DrawRings(SDL_Renderer* renderer, const Matrix& m, const Hole& hole, std::initializer_list<Ring> rings,
	SDL_Color colour, float part, bool filled) {
	constexpr int Steps = 24; // for a quarter of an ellipse
	constexpr float Corner = 26;
	// The radii of the corners. With those of the whole hole the straight sides vanish, and an
	// ellipse is left.
	Vec2 bend = hole.round ? hole.half : Vec2{std::min(Corner, hole.half.x), std::min(Corner, hole.half.y)};
	if (bend.x <= 0 || bend.y <= 0) return;
	std::vector<SDL_Vertex> places;
	std::vector<int> triangles;
	auto add = [&](Vec2 place, uint8_t alpha) {
		Vec2 pixel = m * place;
		places.push_back({{pixel.x, pixel.y}, {colour.r, colour.g, colour.b, static_cast<uint8_t>(alpha * colour.a / 255)}, {}});
	};
	add(hole.middle, 255);
	// Each quarter has 25 spokes with both of its ends, 100 in all. Spoke 24 ends the first
	// quarter and spoke 25 begins the second at the same angle; between them lies a rectangle's
	// straight side.
	constexpr int Around = 4 * (Steps + 1);
	int count = static_cast<int>(rings.size());
	for (int i = 0; i < Around; ++i) {
		int quarter = i / (Steps + 1);
		float turn = (static_cast<float>(quarter) + static_cast<float>(i % (Steps + 1)) / Steps) * 1.5707963f;
		Vec2 way{std::sin(turn), std::cos(turn)};
		Vec2 side{quarter < 2 ? 1.f : -1.f, quarter == 0 || quarter == 3 ? 1.f : -1.f};
		Vec2 edge = hole.middle + (hole.half - bend) * side + bend * way;
		// This is at right angles to the ellipse's edge, so with its length made 1 the rings are
		// equally wide all around.
		Vec2 out = way * Vec2{bend.y, bend.x};
		out = out * (1 / Length(out));
		for (auto& ring : rings) add(edge + out * ring.distance, ring.alpha);
		// Spokes beyond the part still get their vertices, as the last piece reaches to the spoke
		// after it. At the end `next` wraps around to spoke 0.
		if (static_cast<float>(i) >= part * Around) continue;
		int here = 1 + count * i, next = 1 + count * ((i + 1) % Around);
		if (filled) triangles.insert(triangles.end(), {0, here, next});
		// Two triangles fill the gap between this ring and the next one, from this spoke to the
		// following.
		for (int r = 0; r + 1 < count; ++r)
			triangles.insert(triangles.end(), {here + r, here + r + 1, next + r + 1, here + r, next + r + 1, next + r});
	}
	SDL_RenderGeometry(
		renderer, nullptr, places.data(), static_cast<int>(places.size()), triangles.data(), static_cast<int>(triangles.size()));
}

void Painter::FillAround(const Matrix& m, Vec2 corner, Vec2 size, Colour colour, std::span<const Hole> holes) {
	if (!colour.a) return;
	// Almost opaque at most, so that the group gets a picture of its own: the holes may overlap there.
	BeginGroup(std::min(static_cast<float>(colour.a) / 255, .998f));
	// The group's alpha carries the transparency now.
	colour.a = 255;
	bool canCut = impl->groups.back().target; // the software renderer can't: what the holes show matters more than the cover
	if (canCut || holes.empty()) Fill(m, corner, size, colour);
	if (canCut) {
		// The cover must be in the texture before holes can be taken out of it.
		impl->batch.Flush();
		SDL_SetRenderDrawBlendMode(impl->renderer, TakingAway());
		// All is gone up to 2 units inside of the edge, and nothing from 2 units outside on; in
		// between it fades.
		for (auto& hole : holes) DrawRings(impl->renderer, m, hole, {{-2, 255}, {2, 0}}, {0, 0, 0, 255}, 1, true);
	}
	EndGroup();
}
void Painter::DrawRim(const Matrix& m, const Hole& hole, float width, float part, Colour colour) {
	SDL_Color faded = impl->Faded(colour);
	if (!faded.a) return;
	impl->batch.Flush();
	SDL_SetRenderDrawBlendMode(impl->renderer, SDL_BLENDMODE_BLEND);
	// With a width of 6, the line rises from 3 to 2 units inside of the edge, is full until 5
	// outside and gone at 6.
	DrawRings(impl->renderer, m, hole, {{-3, 0}, {-2, 255}, {width - 1, 255}, {width, 0}}, faded, part, false);
}

bool Painter::Save(const std::string& pngFile) {
	SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, impl->width, impl->height, 24, SDL_PIXELFORMAT_RGB24);
	// SDL's calls return 0 when they succeed. Each step needs the one before, so the first failure
	// ends the chain.
	bool good = picture &&
		!SDL_RenderReadPixels(impl->renderer, nullptr, picture->format->format, picture->pixels, picture->pitch) &&
		!IMG_SavePNG(picture, pngFile.c_str());
	if (!good) Log::Error(pngFile + ": can't save the picture: " + SDL_GetError());
	SDL_FreeSurface(picture);
	return good;
}

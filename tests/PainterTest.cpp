/*
 * Draws with the Painter into a picture, without a window, and compares single pixels with colours
 * worked out beforehand. Look keeps a drawing function, and App::Picture makes the app draw, which
 * reaches that function through world.draw; the PNG is then read back for At. Art is written into
 * the test's own folder first, so a test goes WriteAtlas, LoadAtlas, Look, At. The last test
 * measures text without opening the app.
 */
#include "engine/Painter.h"
#include <SDL_image.h>
#include <zstd.h>
#include "engine/App.h"
#include "engine/Atlas.h"
#include "engine/Files.h"
#include "engine/World.h"
#include "tests/AssetFolder.h"

static const Colour Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255}, White, Black{0, 0, 0};

// Draws into a picture of the whole screen and reads its pixels.
struct Drawing : testing::Test {
	AssetFolder assets;
	World world;
	std::function<void(Painter&, const Matrix&)> draw;
	std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture{nullptr, SDL_FreeSurface};

	void SetUp() override {
		// Set before the app opens, so that the user's data directory is the folder where the
		// atlases are written.
		setenv("XDG_DATA_HOME", assets.folder.c_str(), true);
		App::Open({.folder = "game", .window = false, .background = Black});
		// BrokenArtIsLoggedAndNotDrawn counts errors exactly, so what the opening logged must not
		// be among them.
		Log::ClearErrors();
		world.draw.Add<&Drawing::Draw>(this);
	}
	void TearDown() override { App::Close(); }
	void Draw(Painter& painter) { // in pixels, from the lower left corner
		// The matrix turns y over: a point at y 150 lands 1080 - 150 = 930 pixels below the upper
		// edge.
		draw(painter, {1, 0, 0, -1, 0, 1080});
	}
	void Look(std::function<void(Painter&, const Matrix&)> what) {
		draw = std::move(what);
		std::string file = assets.folder + "/picture.png";
		// A failed ASSERT leaves Look, not the test that called it, and the picture stays what it
		// was, null at first.
		ASSERT_TRUE(App::Picture(file));
		SDL_Surface* read = IMG_Load(file.c_str());
		// RGBA32 means the bytes red, green, blue, alpha in this order on any processor, which At
		// relies on.
		picture.reset(SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0));
		SDL_FreeSurface(read);
	}
	Colour At(int x, int y) const { // y upwards too
		// Row 0 of the surface is the upper one, so y 0 is row 1079. A row may be longer than its
		// pixels, hence the pitch.
		auto* pixel = static_cast<uint8_t*>(picture->pixels) + (1079 - y) * picture->pitch + x * 4;
		return {pixel[0], pixel[1], pixel[2]};
	}

	void WriteAtlas(const std::string& name, const AtlasData& atlas, const std::vector<Colour>& pixels) {
		// The string is first as large as zstd could need at worst, then cut to what was written.
		// A Colour counts as four bytes.
		std::string packed(ZSTD_compressBound(pixels.size() * 4), 0);
		packed.resize(ZSTD_compress(packed.data(), packed.size(), pixels.data(), pixels.size() * 4, 1));
		assets.Write({{"art/" + name + ".json", ToJson(atlas)}, {"art/" + name + ".pixels", packed}});
	}
	// A red frame of 4 pixels around a blue middle, whose lowest 2 rows are a green shadow.
	void WritePanel() {
		std::vector<Colour> pixels;
		for (int y = 0; y < 14; ++y)
			for (int x = 0; x < 12; ++x) pixels.push_back(y >= 12 ? Green : x < 4 || x >= 8 || y < 4 || y >= 8 ? Red : Blue);
		// The 2 in out puts the green rows outside the size that a caller gives: a panel drawn at
		// y 100 has its frame from 100 up and its shadow at 99 and 98.
		WriteAtlas("panel", {12, 14, {{.name = "panel", .w = 12, .h = 14, .out = {0, 0, 0, 2}, .slice = 4}}}, pixels);
	}
};
std::ostream& operator<<(std::ostream& out, const Colour& colour) { return out << ToText(colour); }

TEST_F(Drawing, APanelKeepsItsCornersAndAClipCutsIt) {
	WritePanel();
	ASSERT_TRUE(Painter::LoadAtlas("art/panel"));
	Look([](Painter& painter, const Matrix& pixels) {
		const Sprite& panel = *Painter::Find("panel");
		painter.Draw(pixels, panel, {100, 100}, {200, 50}, White);
		painter.Clip(pixels, {500, 100}, {50, 50});
		// Nested clips leave what they have in common: x 500 to 549 and x 520 to 1019 give 520 to
		// 549, while y stays 100 to 149.
		painter.Clip(pixels, {520, 0}, {500, 500});
		painter.Draw(pixels, panel, {400, 50}, {400, 400}, White);
		painter.Unclip();
		painter.Unclip();
		// The corners want 4 + 4 pixels and get 4, so they must shrink: (1, 2) is still red, and
		// nothing reaches x 5.
		painter.Draw(pixels, panel, {0, 0}, {4, 4}, White); // smaller than its corners
		painter.Fill(pixels, {10, 10}, {5, 5}, Green);
	});
	// The panel covers x 100 to 299 and y 100 to 149. Its frame stays 4 pixels wide while the
	// middle grows from 4 to 192, so red ends at x 103 and starts again at 296.
	EXPECT_EQ(At(100, 149), Red);
	EXPECT_EQ(At(103, 120), Red);
	EXPECT_EQ(At(104, 145), Blue);
	EXPECT_EQ(At(295, 104), Blue);
	EXPECT_EQ(At(296, 104), Red);
	EXPECT_EQ(At(200, 100), Red);
	EXPECT_EQ(At(200, 99), Green);
	EXPECT_EQ(At(200, 97), Black);
	EXPECT_EQ(At(99, 120), Black);
	EXPECT_EQ(At(300, 120), Black);

	for (auto [x, y, colour] :
		{std::tuple(519, 120, Black), {520, 100, Blue}, {549, 149, Blue}, {550, 120, Black}, {530, 99, Black}})
		EXPECT_EQ(At(x, y), colour) << x << ", " << y;
	EXPECT_EQ(At(1, 2), Red);
	EXPECT_EQ(At(5, 2), Black);
	EXPECT_EQ(At(10, 14), Green);
	EXPECT_EQ(At(15, 14), Black);
}

TEST_F(Drawing, PartsOfAGroupDontShineThrough) {
	WritePanel();
	Painter::LoadAtlas("art/panel");
	Look([](Painter& painter, const Matrix& pixels) {
		painter.BeginGroup(.5f);
		painter.Draw(pixels, *Painter::Find("panel"), {100, 100}, {100, 100}, White);
		painter.Draw(pixels, *Painter::Find("panel"), {150, 100}, {100, 100}, White);
		painter.EndGroup();
		painter.Clip(pixels, {500, 100}, {100, 50}); // around a group
		painter.BeginGroup(.5f);
		painter.Draw(pixels, *Painter::Find("panel"), {500, 100}, {100, 100}, White);
		painter.EndGroup();
		painter.Unclip();
		painter.BeginGroup(.5f); // inside of one
		painter.Clip(pixels, {700, 100}, {100, 50});
		painter.Draw(pixels, *Painter::Find("panel"), {700, 100}, {100, 100}, White);
		painter.Unclip();
		painter.EndGroup();
	});
	// Half of 255 is about 128. The second point lies under both panels; were each blended by
	// itself, it would be 255 * .75, about 191.
	EXPECT_NEAR(At(120, 150).b, 128, 1);
	EXPECT_EQ(At(120, 150), At(170, 150));
	// At 550 the clip is around the group, at 750 inside it; either way the panel is cut at y 100
	// + 50 = 150.
	for (int x : {550, 750}) {
		EXPECT_NEAR(At(x, 130).b, 128, 1);
		EXPECT_EQ(At(x, 160), Black);
	}
}

TEST_F(Drawing, ACoverHasHolesThatMayOverlap) {
	Look([](Painter& painter, const Matrix& pixels) {
		painter.Fill(pixels, {0, 0}, {1920, 1080}, White);
		// A hole is given by its middle and half its size. The first is round, x 300 to 700 and y
		// 400 to 600. The second, with false, is a box, x 550 to 850 and y 350 to 650. The third
		// has no size and opens nothing.
		const Hole holes[]{{{500, 500}, {200, 100}}, {{700, 500}, {150, 150}, false}, {{1500, 500}, {0, 0}}};
		painter.FillAround(pixels, {100, 100}, {1700, 800}, {0, 0, 0, 128}, holes);
	});
	Colour covered = At(1500, 500);
	// Black with an alpha of 128 leaves 255 - 128 = 127 of the white.
	EXPECT_NEAR(covered.r, 127, 1);
	// (690, 500) lies in both holes and must not be covered again; (1000, 50) lies below the
	// cover, which starts at y 100.
	for (auto [x, y] : {std::pair(310, 500), {690, 500}, {560, 380}, {840, 640}, {500, 590}, {1000, 50}})
		EXPECT_EQ(At(x, y), White) << x;
	// (320, 590) is in the box around the round hole but outside its curve, as .81 + .81 is more
	// than 1.
	for (auto [x, y] : {std::pair(290, 500), {320, 590}, {848, 648}, {500, 610}, {110, 110}}) EXPECT_EQ(At(x, y), covered) << x;
	EXPECT_GT(At(300, 500).r, covered.r); // half faded
	EXPECT_LT(At(300, 500).r, 255);
}

TEST_F(Drawing, LettersStandOnWholePixelsAndNeverRunOutOfRoom) {
	TextStyle style{.size = 64};
	auto line = [&](Painter& painter, const Matrix& pixels) { painter.DrawText(pixels, "HEFT", {100.3f, 500.4f}, style, 1); };
	Look(line);
	int below = 480; // the lowest bar of the E
	while (At(157, below) == White) --below;
	// Text is centred on its y, and capitals are about .7 of the size high: 500 - 22.4 = 477.6.
	// Had the search begun outside the bar, below would still be 480 and fail, being 2.4 away.
	EXPECT_NEAR(below, 500 - 64 * .7 / 2, 2);
	EXPECT_EQ(At(157, below), Black); // no grey between the letter and the ground
	// Keeps the first picture for the comparison; the next Look fills the emptied pointer with a
	// new surface.
	auto alone = std::move(picture);

	Look([&](Painter& painter, const Matrix& pixels) {
		line(painter, pixels);
		// 150 sizes, from 100 to 249, put a load on whatever keeps the letters, between two
		// drawings of HEFT that must come out alike.
		for (float size = 100; size < 250; ++size) painter.DrawText(pixels, "Sphinx of quartz", {0, 900}, {.size = size}, 1);
		// Exactly 200 lower and with the same fraction, so that rounding to whole pixels gives the
		// same letters.
		painter.DrawText(pixels, "HEFT", {100.3f, 300.4f}, style, 1);
	});
	for (int y = 450; y < 550; ++y)
		for (int x = 100; x < 300; ++x) {
			uint8_t before = static_cast<uint8_t*>(alone->pixels)[(1079 - y) * alone->pitch + x * 4];
			ASSERT_EQ(At(x, y).r, before) << x << ", " << y;
			ASSERT_EQ(At(x, y - 200).r, before) << x << ", " << y;
		}
}

TEST_F(Drawing, AnAtlasMayHavePages) {
	// The 2 is the number of pages. The second page has its own files, under the name with -2
	// behind it, and comes in with the first.
	WriteAtlas("book", {4, 4, {{.name = "first", .w = 4, .h = 4}}, 2}, std::vector(16, Red));
	WriteAtlas("book-2", {4, 4, {{.name = "second", .w = 4, .h = 4}}}, std::vector(16, Blue));
	ASSERT_TRUE(Painter::LoadAtlas("art/book"));
	Look([](Painter& painter, const Matrix& pixels) {
		painter.Draw(pixels, *Painter::Find("first"), {100, 100}, {50, 50}, White);
		painter.Draw(pixels, *Painter::Find("second"), {200, 100}, {50, 50}, White);
	});
	EXPECT_EQ(At(125, 125), Red);
	EXPECT_EQ(At(225, 125), Blue);
	Painter::UnloadAtlas("art/book");
	EXPECT_FALSE(Painter::Has("first") || Painter::Has("second"));
}

TEST_F(Drawing, BrokenArtIsLoggedAndNotDrawn) {
	EXPECT_FALSE(Painter::Find("ghost"));
	EXPECT_FALSE(Painter::Find("ghost"));
	EXPECT_EQ(Log::Errors().size(), 1u);
	Log::ClearErrors();

	WriteAtlas("beyond", {4, 4, {{.name = "beyond", .x = 2, .w = 3, .h = 4}}}, std::vector(16, Red));
	// One pixel short of 4 * 4 = 16. The table itself is sound, so loading succeeds; the lack
	// shows in the log and in a sprite that isn't drawn.
	WriteAtlas("short", {4, 4, {{.name = "short", .w = 4, .h = 4}}}, std::vector(15, Red));
	EXPECT_FALSE(Painter::LoadAtlas("art/beyond"));
	EXPECT_FALSE(Painter::LoadAtlas("art/missing"));
	EXPECT_FALSE(Painter::AddPicture("avatar", "not a picture"));
	EXPECT_TRUE(Painter::LoadAtlas("art/short"));
	Look([](Painter& painter, const Matrix& pixels) {
		painter.Draw(pixels, *Painter::Find("short"), {0, 0}, {50, 50}, White);
		painter.DrawText(pixels, "I", {100, 500}, {.size = 200}, 1);
	});
	EXPECT_EQ(At(25, 25), Black);
	EXPECT_EQ(At(125, 500), White);
	// ASSERT, since the loop reads four entries by index. They stand in the order of the calls.
	ASSERT_EQ(Log::Errors().size(), 4u);
	for (int i = 0; auto name : {"art/beyond", "art/missing", "avatar", "art/short"})
		EXPECT_NE(Log::Errors()[i++].find(name), std::string::npos) << name;
}

TEST_F(Drawing, PicturesFromOutsideHaveLimits) {
	std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture(
		SDL_CreateRGBSurfaceWithFormat(0, 30, 20, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
	std::string png = assets.folder + "/p.png", jpeg = assets.folder + "/p.jpg";
	ASSERT_EQ(IMG_SavePNG(picture.get(), png.c_str()) + IMG_SaveJPG(picture.get(), jpeg.c_str(), 90), 0);
	// height is the place of the byte in the file that counts the picture's height in steps of
	// 256. In a PNG the height follows 8 bytes of signature, 8 of chunk head and 4 of width, so it
	// fills bytes 20 to 23, highest first, and 22 is the one.
	struct {
		std::string bytes;
		size_t height;
	} files[] = {{*Files::Read(png), 22}, {*Files::Read(jpeg), 0}};
	// Behind the marker FF C0 come two bytes of length and one of precision, then the upper byte
	// of the height.
	files[1].height = files[1].bytes.find("\xFF\xC0") + 5;
	for (auto& file : files) {
		ASSERT_TRUE(Painter::AddPicture("avatar", file.bytes));
		EXPECT_EQ(Painter::SizeOf(*Painter::Find("avatar")), (Vec2{30, 20}));
		// The header now claims a height of 127 * 256 + 20 = 32532, while the rest of the file
		// stays as small as before.
		file.bytes[file.height] = 0x7f;
		EXPECT_FALSE(Painter::AddPicture("avatar", file.bytes));
		EXPECT_NE(Log::Errors().back().find("too large"), std::string::npos);
	}
}

TEST(Text, IsMeasuredWithoutAWindow) {
	auto width = [](std::string_view text) { return Painter::TextWidth(text, 1000); };
	// A and V move closer together, so the width of a text isn't simply the sum of its letters.
	EXPECT_LT(width("AV"), width("A") + width("V"));
	EXPECT_EQ(width("100"), width("1OO"));
	EXPECT_NEAR(width("Пан"), width("П") + width("а") + width("н"), .1);
	EXPECT_EQ(width("a\u200D\n"), width("a")); // invisible marks
	EXPECT_GT(width("\xFF\xC3"), 0);           // broken text is boxes
	EXPECT_EQ(Painter::TextWidth("Hello", 64), Painter::TextWidth("Hello", 32) * 2);
}

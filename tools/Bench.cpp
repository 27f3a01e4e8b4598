// What the engine costs, each time against the least that is possible: both are measured in the same run, so the machine doesn't matter.
#include <SDL.h>
#include <SDL_image.h>
#include <chrono>
#include <cstdio>
#include <sqlite3.h>
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Painter.h"
#include "engine/Preferences.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "engine/ui/FullScreen.h"
#include "engine/ui/Screen.h"
#include "game/Game.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "tests/TemporaryFolder.h"

using Clock = std::chrono::steady_clock;
// Set before main begins, so BenchStart also counts what happens ahead of it.
static const auto start = Clock::now();
static double Since(Clock::time_point begin) { return std::chrono::duration<double>(Clock::now() - begin).count(); }

using Work = std::function<void()>;

// The fastest of many runs, in seconds: whatever else the machine does only makes them slower. The two take turns; `after` isn't counted.
struct Cost {
	// Longer than any run takes, so the first one replaces it.
	double ours = 1e9, least = 1e9;
};
static Cost Measure(
	int runs, const Work& ours, const Work& least, const Work& after = [] {}) {
	Cost cost;
	// The time is taken before `after` runs, which is what keeps that out of the result.
	auto run = [&](const Work& work, double& fastest) {
		auto begin = Clock::now();
		work();
		fastest = std::min(fastest, Since(begin));
		after();
	};
	for (int i = 0; i < runs; ++i) run(ours, cost.ours), run(least, cost.least);
	return cost;
}
// 3.3 ms against 3 ms prints 1.10, with the 3.300 ms behind the aim. The aim is only printed;
// missing it doesn't make the program fail.
static void Compare(const char* what, Cost cost, double aim) {
	std::printf("%-58s %8.2f   (aim: at most %g; %.3f ms)\n", what, cost.ours / cost.least, aim, cost.ours * 1000);
}

// What a player waits for. Without a window the picture must be written to a file to be complete; that isn't counted.
static void BenchStart(const std::string& file) {
	World world;
	if (!Game::Open(false)) return;
	Painter::ReadAhead();
	world.Step(1. / 60);
	App::Picture(file);
	double all = Since(start);
	SDL_Surface* picture = IMG_Load(file.c_str());
	// Saves the same picture a second time to learn what writing it costs, and subtracts that. If
	// everything took 0.45 s and this takes 0.15 s, 0.30 s is printed. Loading the picture lies
	// outside both times.
	auto begin = Clock::now();
	IMG_SavePNG(picture, file.c_str());
	std::printf("%-58s %8.2f s (aim: at most 0.3)\n", "From the start to the first picture", all - Since(begin));
	SDL_FreeSurface(picture);
	Game::Close();
}

// ---- a busy frame against handing SDL the same calls again

static void FinishDrawing(SDL_Renderer* renderer) {
	SDL_RenderFlush(renderer);
	uint32_t pixel; // can't be read before
	SDL_Rect corner{0, 0, 1, 1};
	SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

static void BenchFrame() {
	SDL_Window* window = SDL_CreateWindow("", 0, 0, 1920, 1080, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
	SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
	if (!renderer) return void(std::printf("No OpenGL here: frames aren't measured\n"));
	{
		// In a block of its own, so that world and painter are gone before the renderer they draw
		// with is destroyed.
		Painter painter(renderer);
		World world;
		Painter::LoadAtlas("art/ui");
		Painter::LoadAtlas("art/people");
		world.root.Add<Screen>();
		Object& page = *world.root.NewChild("page");
		page.Add<FullScreen>();
		Object* parts = Templates::Open("prefabs/kit/Parts", page);
		Object* people = Templates::Open("prefabs/kit/Everybody", page, R"({"does": "Walk"})");
		for (int i = 0; i < 3; ++i) Templates::Clone(*people->Children()[0], *people);
		// Keeps the page busy for as long as it is measured. Each part goes 20 to one side and 20
		// back, so the loop doesn't carry it away however many frames are drawn.
		for (auto& child : parts->Children())
			Animate(child.get()).MoveBy(child.get(), {20, 0}, 1).MoveBy(child.get(), {-20, 0}, 1).Loop();
		auto frame = [&] {
			painter.Begin(1920, 1080, {});
			world.Step(1. / 60, &painter);
			painter.End();
		};
		auto replay = [&] {
			SDL_RenderClear(renderer);
			painter.Replay();
		};
		auto draw = [&] { FinishDrawing(renderer); };
		// `hand` is copied, because the lambda given back outlives the argument it was made from.
		auto drawn = [&](const Work& hand) { return [&, hand] { hand(), draw(); }; };
		// What is done only the first time something is drawn falls into these frames and not into
		// the measured ones.
		for (int i = 0; i < 30; ++i) frame(), draw();
		// Must come before the frame that `replay` is to repeat.
		painter.Record();
		frame(), draw();
		Compare("A busy frame, drawn / its SDL calls", Measure(60, drawn(frame), drawn(replay)), 1.1);
		SDL_Rect dot{0, 0, 1, 1}; // a graphics card draws the rest; done by the processor it would empty its caches
		SDL_RenderSetViewport(renderer, &dot);
		// Here `draw` is passed as `after`: it still finishes each picture, so no work is left
		// over for the next run, but its time isn't counted.
		Compare("The processor's part of it", Measure(200, frame, replay, draw), 2.5);
	}
	SDL_DestroyRenderer(renderer);
	SDL_DestroyWindow(window);
}

// ---- a saved change against writing the same bytes with SQLite

static void BenchSave() {
	TemporaryFolder ours, bare;
	World world;
	Preferences::Open(ours.path);
	std::string text(2000, 'x');
	// Changes one byte, so each save has something new to write. The mask keeps the text ASCII:
	// 127 goes on to 0 instead of 128.
	auto change = [&] { ++text[static_cast<size_t>(std::rand()) % text.size()] &= 0x7f; };
	auto save = [&] {
		change();
		Preferences::SetText("bench", text);
		Preferences::Commit();
	};

	sqlite3* database = nullptr;
	sqlite3_stmt* set = nullptr;
	sqlite3_open((bare.path + "/bare.db").c_str(), &database);
	sqlite3_exec(database,
		"PRAGMA journal_mode = wal; PRAGMA synchronous = normal; CREATE TABLE saved (name TEXT PRIMARY KEY, value) WITHOUT ROWID",
		nullptr, nullptr, nullptr);
	sqlite3_prepare_v2(database, "REPLACE INTO saved VALUES ('bench', ?1)", -1, &set, nullptr);
	// No transaction is open, so each step commits by itself, as Commit does in `save`.
	auto write = [&] {
		change();
		// SQLITE_STATIC makes no copy, so `text` must stay as it is until the step is done; the
		// next change comes after the reset.
		sqlite3_bind_text(set, 1, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
		sqlite3_step(set);
		sqlite3_reset(set);
	};
	Compare("A saved change / a bare SQLite write", Measure(300, save, write), 1.5);
	// The statement goes first, since SQLite won't close a database that still has one.
	sqlite3_finalize(set);
	sqlite3_close(database);
	Preferences::Close();
}

// ---- telling eight watchers against calling eight functions

struct BenchEvent {
	int amount = 0;
};
struct Watcher : Mortal {
	int sum = 0;
	// The sum has room: a run adds 0 to 999, which is 499,500, and 500 runs of each kind bring a
	// watcher to about 500 million.
	void OnBench(BenchEvent event) { sum += event.amount; }
};
static void BenchEvents() {
	World world;
	std::array<Watcher, 8> watchers;
	std::vector<std::function<void(BenchEvent)>> functions;
	for (auto& watcher : watchers) {
		EventManager::Subscribe<&Watcher::OnBench>(&watcher);
		functions.push_back([&watcher](BenchEvent event) { watcher.OnBench(event); });
	}
	// One event is too short to be timed, so a run is a thousand of them, and the milliseconds
	// printed are for the thousand.
	auto thousand = [](auto&& tell) {
		return [tell] {
			for (int i = 0; i < 1000; ++i) tell(BenchEvent{i});
		};
	};
	auto fire = thousand([](BenchEvent event) { EventManager::Fire(event); });
	auto call = thousand([&](BenchEvent event) {
		for (auto& function : functions) function(event);
	});
	Compare("An event to 8 watchers / 8 calls of std::function", Measure(500, fire, call), 3);
	// They were subscribed by address, so they are taken off before the array goes out of scope.
	for (auto& watcher : watchers) EventManager::Unsubscribe<&Watcher::OnBench>(&watcher);
}

static void BenchIdle() {
	World world;
	Templates::Open("prefabs/kit/Everybody", world.root);
	auto begin = Clock::now();
	// 3600 steps of a sixtieth are one minute. No painter is passed, so nothing is drawn; if it
	// takes 0.1 s, 600 is printed.
	for (int i = 0; i < 3600; ++i) world.Step(1. / 60);
	std::printf("%-58s %8.0f   times as fast as real time\n", "A minute of a scene at rest", 60 / Since(begin));
}

// A hotel and its town. Pictures are drawn onto a dot, as in BenchFrame: only the processor's part counts.
static void BenchHotel(int hotel) {
	SDL_Window* window = SDL_CreateWindow("", 0, 0, 1920, 1080, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
	SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
	if (!renderer) return;
	auto painter = std::make_unique<Painter>(renderer);
	World world;
	if (!Game::Open(false)) return;

	struct Frames {
		double fastest = 1e9, longest = 0;
	};
	auto show = [&](int count) {
		Frames frames;
		for (int i = 0; i < count; ++i) {
			auto begin = Clock::now();
			painter->Begin(1920, 1080, {});
			SDL_Rect dot{0, 0, 1, 1};
			SDL_RenderSetViewport(renderer, &dot);
			world.Step(1. / 60, painter.get());
			painter->End();
			// Sending the collected calls is work for the processor and counts; waiting for the
			// picture comes after the time is taken.
			SDL_RenderFlush(renderer);
			frames = {std::min(frames.fastest, Since(begin)), std::max(frames.longest, Since(begin))};
			FinishDrawing(renderer);
		}
		return frames;
	};
	auto tell = [&](const char* what, double seconds, double aim) {
		std::printf("Hotel %d: %-49s %8.2f ms (aim: at most %g)\n", hotel, what, seconds * 1000, aim);
	};

	DataManager::Get().currency.SetLevelMap(1, 1);
	while (!GameUtils::InSceneMap()) show(1);
	MapController::Instance()->OnChooseHotel(hotel, 1);
	// The first second holds the loading, so its longest frame is what a player would notice as a
	// jerk. The fastest frame of the second after it stands for the town itself.
	tell("the longest frame on the way to its town", show(60).longest, 50);
	tell("a frame of its town", show(60).fastest, 1);
	GamePlayManager::LoadToGameplay(10);
	tell("the longest frame on the way into a level", show(120).longest, 50);

	auto begin = Clock::now();
	for (int i = 0; i < 3600; ++i) world.Step(1. / 60); // guests wait in vain
	// Read before the next line draws another 60 frames, which would be counted too.
	double minute = Since(begin);
	tell("a frame of a busy level", show(60).fastest, 1);
	// 500 times real time means that the minute took 0.12 s.
	std::printf("Hotel %d: %-49s %8.0f   times as fast as real time (aim: at least 500)\n", hotel, "a minute of it", 60 / minute);
	Game::Close();
	// The painter must let go of the renderer before that is destroyed, and the unique_ptr alone
	// would do so only at the end of the function.
	painter = nullptr;
	SDL_DestroyRenderer(renderer);
	SDL_DestroyWindow(window);
}

int main() {
	TemporaryFolder device;
	// Gives the game an empty folder, so it starts like a new player's and the real saves stay
	// untouched. It has to be set before the game is opened.
	setenv("XDG_DATA_HOME", device.path.c_str(), 1);
	SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
	// Comes first, since its time counts from the start of the program.
	BenchStart(device.path + "/first.png");
	SDL_InitSubSystem(SDL_INIT_VIDEO);
	BenchFrame();
	BenchSave();
	BenchEvents();
	BenchIdle();
	// Hotels are found by their files, so a new one is measured without a change here; the first
	// number missing ends the loop.
	for (int hotel = 1; Assets::Exists("hotels/" + std::to_string(hotel) + "/scene.json"); ++hotel) BenchHotel(hotel);
}

/*
 * Starts and ends the program around the world, runs its frames and passes on what the desktop
 * tells. `Open` comes first, as it sets the `options` that the rest reads, then `Run`, then
 * `Close`. In each round `Run` empties SDL's queue through `Handle`, which feeds `Input` and the
 * signals, and then steps and draws the world. Without a window, `Picture` makes a renderer on
 * first use and draws a single frame on it.
 */
#include "engine/App.h"
#include <SDL.h>
#include <chrono>
#include <clocale>
#include <ctime>
#include <thread>
#include "engine/Audio.h"
#include "engine/Input.h"
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/Preferences.h"
#include "engine/World.h"
#include "engine/ui/Screen.h"

namespace {
// The types and static members are what std::chrono asks of a clock, so `sleep_until` takes its
// time points as they are.
struct Clock { // goes on while the machine sleeps
	using duration = std::chrono::nanoseconds;
	using rep = duration::rep;
	using period = duration::period;
	using time_point = std::chrono::time_point<Clock>;
	static constexpr bool is_steady = true;
	static time_point now() {
		timespec time{};
		clock_gettime(CLOCK_BOOTTIME, &time);
		return time_point(std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec));
	}
};
}
// A division of whole numbers: 16,666 microseconds, a little less than a sixtieth of a second.
static constexpr auto ShortestFrame = std::chrono::microseconds(1'000'000 / 60);

static App::Options options;
static SDL_Window* window = nullptr;
static SDL_Surface* page = nullptr; // stands in for the window where there is no OpenGL
static SDL_Renderer* renderer = nullptr;
static std::unique_ptr<Painter> painter;
static Vec2 pictureSize{1920, 1080};
static bool running = false, minimised = false;
static Signal<> paused, resumed, quitting;
static Signal<bool> focused;

Signal<>& App::Paused() { return paused; }
Signal<>& App::Resumed() { return resumed; }
Signal<bool>& App::Focused() { return focused; }
Signal<>& App::Quitting() { return quitting; }

// ---- open and close

bool App::Refuse(const char* term, const std::string& problem) {
	Log::Error(options.title + " can't start: " + problem);
	// A message box waits for a click, and a run without a window may have nobody to give it.
	if (!options.window) return false;
	std::string text = Localisation::Term(std::string("Start/") + term, {{"reason", problem}});
	std::setlocale(LC_CTYPE, "C.UTF-8"); // or, without the player's own locale, the box ends before the first umlaut
	SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, options.title.c_str(), text.c_str(), nullptr);
	return false;
}

// Where it succeeds, it leaves SDL's video started, and `OpenWindow` builds on that. The variables
// are looked at first, so that SDL isn't even started where neither is set.
static bool HasDisplay() {
	if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return false;
	if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return false;
	std::string driver = SDL_GetCurrentVideoDriver(); // SDL takes one of these two where there is no screen
	return driver != "offscreen" && driver != "dummy";
}

static bool OpenWindow() {
	SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // the rest of the desktop stays as it is
	if (!HasDisplay()) {
		Log::Error(options.title + " needs a display, and there is none here.");
		return false;
	}
	Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
	SDL_Rect room{0, 0, 1280, 720}; // on a smaller screen it is as large as that
	// With 1366 × 700 usable points the window becomes 1280 × 700.
	SDL_GetDisplayUsableBounds(0, &room);
	window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, std::min(room.w, 1280),
		std::min(room.h, 720), flags);
	// The renderer stays null whether it or the window fails, so the one check below covers both.
	if (window) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
	if (!renderer) return App::Refuse("no_window", SDL_GetError());
	SDL_SetWindowMinimumSize(window, 640, 360);
	painter = std::make_unique<Painter>(renderer);
	return true;
}

// What pictures are drawn on when there is no window.
static void OpenPage() {
	int width = static_cast<int>(App::WindowSize().x), height = static_cast<int>(App::WindowSize().y);
	// SDL reads this hint when its video starts, so it has to be set before that.
	SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
	if (!SDL_InitSubSystem(SDL_INIT_VIDEO))
		window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
	if (window) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
	if (renderer) SDL_GL_LoadLibrary(nullptr); // holds it until the program ends: Mesa loses memory when it is unloaded
	if (!renderer) {
		// Without a renderer from OpenGL, a software one draws into `page`, which must outlive it.
		page = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
		renderer = SDL_CreateSoftwareRenderer(page);
	}
	painter = std::make_unique<Painter>(renderer);
}

// The save is opened before the window, so a second copy of the game stops before it shows one. If
// the window then fails, the save is closed again.
bool App::Open(const Options& chosen) {
	options = chosen;
	if (!World::Get().root.Get<Screen>()) World::Get().root.Add<Screen>();
	// False means that the game runs already. An exception, also the one from `DataFolder`, means
	// that the save can't be used.
	try {
		if (!Preferences::Open(DataFolder())) return App::Refuse("running", "it is running already");
	} catch (const std::exception& e) { return App::Refuse("no_save", e.what()); }
	if (options.window && !OpenWindow()) {
		Preferences::Close();
		return false;
	}
	if (options.window) Audio::Open();
	return true;
}

// The order matters: listeners of `quitting` may still change the save, so it is closed after
// them. The painter goes before the renderer it was made with, and the renderer before the window
// or page that it draws on.
void App::Close() {
	quitting();
	Preferences::Close();
	Audio::Close();
	painter = nullptr;
	if (renderer) SDL_DestroyRenderer(std::exchange(renderer, nullptr));
	if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
	SDL_FreeSurface(std::exchange(page, nullptr));
}

std::string App::DataFolder() {
	char* path = SDL_GetPrefPath(nullptr, options.folder.c_str()); // follows XDG_DATA_HOME, and creates it
	if (!path) throw std::runtime_error("no folder for the player's data: " + std::string(SDL_GetError()));
	std::string folder = path;
	SDL_free(path);
	return folder;
}

// ---- what the desktop tells

Vec2 App::WindowSize() {
	// These values stand until there is a renderer, so `OpenPage` gets its measures from here as
	// well.
	int width = static_cast<int>(pictureSize.x), height = static_cast<int>(pictureSize.y);
	if (options.window && renderer) SDL_GetRendererOutputSize(renderer, &width, &height);
	return {static_cast<float>(width), static_cast<float>(height)};
}

static Vec2 ToWorld(int x, int y) {
	int width, height; // the desktop's points, which may be larger than pixels
	SDL_GetWindowSize(window, &width, &height);
	Vec2 pixels = App::WindowSize();
	// First from points to pixels: in a window 1280 points and 2560 pixels wide, x = 100 becomes
	// 200. Then the camera's inverse leads from pixels to the world.
	return Painter::Camera(pixels).Inverse() * Vec2{x * pixels.x / width, y * pixels.y / height};
}

// SDL repeats a key that is held down, and each repeat counts as a hit. Ordinary letters don't
// come this way but as SDL_TEXTINPUT.
static void HandleKey(const SDL_Keysym& key) {
	static const std::map<SDL_Keycode, Key> keys{{SDLK_ESCAPE, Key::Escape}, {SDLK_RETURN, Key::Enter},
		{SDLK_KP_ENTER, Key::Enter}, {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete}, {SDLK_LEFT, Key::Left},
		{SDLK_RIGHT, Key::Right}, {SDLK_HOME, Key::Home}, {SDLK_END, Key::End}};
	if (auto known = keys.find(key.sym); known != keys.end()) return Input::Hit(known->second);
	if (key.sym != SDLK_v || !(key.mod & KMOD_CTRL)) return;
	// SDL gives an empty string, not null, when there is nothing to paste; it has to be freed even
	// then.
	char* pasted = SDL_GetClipboardText();
	if (*pasted) Input::Type(pasted);
	SDL_free(pasted);
}

// `minimised` makes sure that `paused` and `resumed` alternate. SDL also reports RESTORED when a
// maximised window returns to its former size, and that must not resume what never paused.
static void HandleWindow(int event) {
	if (event == SDL_WINDOWEVENT_FOCUS_GAINED || event == SDL_WINDOWEVENT_FOCUS_LOST)
		focused(event == SDL_WINDOWEVENT_FOCUS_GAINED);
	else if (event == SDL_WINDOWEVENT_MINIMIZED && !minimised) {
		minimised = true;
		Audio::Mute(true);
		paused();
		// After `paused`, so that what its listeners change is written too.
		Preferences::Commit(); // there may never be another frame
	} else if ((event == SDL_WINDOWEVENT_RESTORED || event == SDL_WINDOWEVENT_MAXIMIZED) && minimised) {
		minimised = false;
		Audio::Mute(false);
		resumed();
	}
}

// SDL turns the first finger into a mouse.
static void Handle(const SDL_Event& event) {
	switch (event.type) {
	case SDL_QUIT: return App::Quit();
	case SDL_WINDOWEVENT: return HandleWindow(event.window.event);
	case SDL_KEYDOWN: return HandleKey(event.key.keysym);
	case SDL_TEXTINPUT: return Input::Type(event.text.text);
	case SDL_MOUSEMOTION: return Input::Move(ToWorld(event.motion.x, event.motion.y));
	case SDL_MOUSEWHEEL: return Input::Turn(ToWorld(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
	case SDL_MOUSEBUTTONDOWN:
		if (event.button.button == SDL_BUTTON_LEFT) Input::Press(ToWorld(event.button.x, event.button.y));
		return;
	case SDL_MOUSEBUTTONUP:
		if (event.button.button == SDL_BUTTON_LEFT) Input::Release(ToWorld(event.button.x, event.button.y));
		return;
	}
}

// ---- frames

static void DrawWorld(const std::function<void()>& draw) {
	Vec2 size = App::WindowSize();
	painter->Begin(static_cast<int>(size.x), static_cast<int>(size.y), options.background);
	draw();
	painter->End();
}

// `running` is looked at only between rounds, so the frame in which somebody quits is still
// finished unless the window is minimised.
void App::Run() {
	running = true;
	auto last = Clock::now(), due = last;
	while (running) {
		// Given null, SDL sleeps until an event comes but leaves it in the queue, for the loop
		// below to handle.
		if (minimised) SDL_WaitEvent(nullptr);
		for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
		if (minimised) continue;

		auto now = Clock::now();
		// `last` stands still while the window is minimised, so the first step afterwards gets the
		// whole absence as its seconds.
		double seconds = std::chrono::duration<double>(now - std::exchange(last, now)).count();
		DrawWorld([&] { World::Get().Step(seconds, painter.get()); });
		SDL_RenderPresent(renderer);
		// A frame that is 5 ms late keeps the old rhythm: the next is due 16.7 ms after the last
		// due time. One that is 30 ms late moves `due` to the present, so there is no sleep and no
		// burst of frames to catch up.
		due = std::max(due, Clock::now() - ShortestFrame) + ShortestFrame;
		std::this_thread::sleep_until(due);
	}
}
void App::Quit() { running = false; }

void App::SetPictureSize(Vec2 pixels) { pictureSize = pixels; }
bool App::Picture(const std::string& pngFile) {
	if (!painter) OpenPage();
	// `Draw` instead of `Step`: no time is handed to the world for a picture.
	DrawWorld([] { World::Get().Draw(*painter); });
	return painter->Save(pngFile);
}

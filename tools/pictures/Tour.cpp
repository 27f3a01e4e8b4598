// Photographs the game and puts the pictures on a sheet: `pebble-pictures 1920 1080 en` makes build/pictures/1920x1080-en.png, and a
// folder beside it with the single pictures. With names of groups behind it takes only these.
#include <SDL_image.h>
#include <iostream>
#include <sys/wait.h>
#include <unistd.h>
#include "engine/Localisation.h"
#include "game/player/CurrencyManager.h"
#include "tools/pictures/Photographer.h"

namespace fs = std::filesystem;

// What the groups of one run share. The name, such as 1920x1080-en, serves for both the folder and
// the sheet.
struct Tour {
	Vec2 screen;
	std::string language, name;
};

// Groups at level 1 or below start without the wait for a map and without the 500 coins. A problem
// is thrown on to TakeAlone.
static void Take(const Tour& tour, const Pictures& group) {
	Photographer player(tour.screen, tour.name);
	Localisation::SetLanguage(tour.language);
	if (group.level > 1) {
		player.WaitForMap(group.hotel, group.level);
		CurrencyManager::SetCoin(group.hotel, 500);
		player.ClearMap(group.name);
	}
	group.take(player);
}

// In a game and a program of its own, so none disturbs another.
static bool TakeAlone(const Tour& tour, const Pictures& group) {
	pid_t child = fork();
	if (child == 0) {
		try {
			Take(tour, group);
		} catch (const std::exception& problem) {
			std::cerr << group.name << ": " << problem.what() << std::endl;
			// Leaves at once, without the exit handlers and static destructors that the child has
			// from its parent.
			_exit(1);
		}
		// Without this the child would return to the loop in main and take the remaining groups as
		// well.
		_exit(0);
	}
	int status = 0;
	// Waiting here lets the groups run one after another, so the files' times follow their order.
	// A child ended by a signal gives a status other than 0 too.
	waitpid(child, &status, 0);
	if (status != 0) std::cerr << "The pictures \"" << group.name << "\" aren't complete." << std::endl;
	return status == 0;
}

static void SaveSheet(const Tour& tour, std::vector<fs::path> pictures) {
	constexpr int columns = 6, gap = 8;
	int width = static_cast<int>(tour.screen.x) / 4, height = static_cast<int>(tour.screen.y) / 4;
	// Rounds up, so that a last row that isn't full gets its place: 13 pictures need (13 + 5) / 6
	// = 3 rows.
	int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
	SDL_Surface* sheet =
		SDL_CreateRGBSurfaceWithFormat(0, columns * (width + gap), rows * (height + gap), 32, SDL_PIXELFORMAT_RGBA32);
	for (int i = 0; i < static_cast<int>(pictures.size()); ++i) {
		SDL_Surface* loaded = IMG_Load(pictures[static_cast<size_t>(i)].c_str());
		// The stretching needs both surfaces in the same format, whatever the file had.
		SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
		// At 1920x1080 a picture takes 480x270, so the one at index 7 lies in column 1 and row 1,
		// at 488, 278.
		SDL_Rect place{i % columns * (width + gap), i / columns * (height + gap), width, height};
		SDL_SoftStretchLinear(picture, nullptr, sheet, &place);
		SDL_FreeSurface(loaded);
		SDL_FreeSurface(picture);
	}
	IMG_SavePNG(sheet, ("build/pictures/" + tour.name + ".png").c_str());
	SDL_FreeSurface(sheet);
}

int main(int count, char** arguments) {
	if (count < 4) return 1;
	std::vector<std::string> names(arguments + 4, arguments + count);
	auto& groups = Pictures::All();
	std::ranges::stable_sort(groups, {}, [](auto& group) { return std::pair(group.hotel, group.level); }); // as players meet them
	// An unknown name ends the run here, before a folder is emptied or a picture taken.
	for (auto& name : names)
		if (std::ranges::find(groups, name, &Pictures::name) == groups.end()) {
			std::cerr << "There are no pictures \"" << name << "\", only these:";
			for (auto& group : groups) std::cerr << ' ' << group.name;
			std::cerr << std::endl;
			return 1;
		}

	Tour tour{{std::stof(arguments[1]), std::stof(arguments[2])}, arguments[3]};
	tour.name = std::string(arguments[1]) + "x" + arguments[2] + "-" + arguments[3];
	fs::path folder = "build/pictures/" + tour.name;
	// A run with names keeps the pictures of the other groups.
	if (names.empty()) fs::remove_all(folder);
	fs::create_directories(folder);
	// Files older than this stay off the sheet, which so shows only what this run took.
	auto start = fs::file_time_type::clock::now();
	bool isComplete = true;
	// A failed group doesn't stop the ones after it: &= still calls TakeAlone, and the sheet is
	// saved in the end.
	for (auto& group : groups)
		if (names.empty() || std::ranges::find(names, group.name) != names.end()) isComplete &= TakeAlone(tour, group);

	std::vector<fs::path> taken;
	for (auto& file : fs::directory_iterator(folder))
		if (file.last_write_time() >= start) taken.push_back(file);
	std::ranges::sort(taken, {}, [](auto& file) { return fs::last_write_time(file); });
	SaveSheet(tour, taken);
	return isComplete ? 0 : 1;
}

// The program around the world: its window, its clock, and what the desktop tells it.
#pragma once
#include <string>
#include "engine/Callback.h"
#include "engine/Geometry.h"

namespace App {
struct Options {
	std::string title;                     // of the window
	std::string folder;                    // of the player's data, below XDG_DATA_HOME
	bool window = true;                    // false: no window, no sound, nothing drawn until somebody asks for a picture
	Colour background{143, 217, 240, 255}; // behind everything
};
// Opens the window, the sound and the save. False, with one line that says why, if there is no display or the game runs already. The
// world is there already.
bool Open(const Options& options);
// Runs frames until somebody quits.
void Run();
void Quit();
// Says why the game can't start: the term Start/<term> in a message, as players see no terminal, and the problem in the log.
// False, for who returns it.
bool Refuse(const char* term, const std::string& problem);
// Tells everybody that it ends, writes the save and closes what Open opened.
void Close();

std::string DataFolder(); // where the player's data lies; it exists
Vec2 WindowSize();        // in pixels; 1920 × 1080 without a window
// Lays out and draws the present frame into a PNG file, with or without a window.
bool Picture(const std::string& pngFile);
void SetPictureSize(Vec2 pixels); // of those without a window, before the first one

Signal<>& Paused();  // the window was minimised
Signal<>& Resumed(); // and is back
Signal<bool>& Focused();
Signal<>& Quitting(); // the last chance to change the save
}

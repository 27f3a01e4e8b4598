// The program around the world: its window, its clock, and what the desktop tells it.
#pragma once
#include <string>
#include "engine/Callback.h"

namespace App {
struct Options {
	std::string title;  // of the window
	std::string folder; // of the player's data, below XDG_DATA_HOME
	bool window = true; // false: no window, no sound, nothing drawn until somebody asks for a picture
};
// Opens the window, the sound and the save. False, with one line that says why, if there is no display.
bool Open(const Options& options);
// Runs frames until somebody quits.
void Run();
void Quit();
void Close();

std::string DataFolder(); // where the player's data lies; it exists
Vec2 WindowSize();        // in pixels

Signal<>& Paused();  // the window was minimised
Signal<>& Resumed(); // and is back
Signal<bool>& Focused();
Signal<>& Quitting(); // the last chance to change the save
}

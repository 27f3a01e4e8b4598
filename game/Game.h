#pragma once
#include <string>

// The whole game, from its start to its end; main runs it in a window, tests without one.
namespace Game {
// False, with a line that says why, if it can't run here. The world is there already. `folder` is where the save lies.
bool Open(bool window, const std::string& folder = "pebble-bay");
void Close();
}

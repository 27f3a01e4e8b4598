#pragma once
#include "tests/ScriptedPlayer.h"

// A player with a camera.
class Photographer : public ScriptedPlayer {
public:
	Photographer(Vec2 screen, const std::string& folder);
	void Take(const std::string& name, double seconds = 2);                                    // after so much time
	void Show(const std::string& name, const std::function<void()>& open, double seconds = 2); // of a popup
	void FollowTutorial(const std::string& name);                                              // takes each of its steps
	void GoToMap(int level);                 // of the present hotel; that level is next
	void ClearMap(const std::string& about); // of popups and tutorials
	void PlayLevel(const std::string& name, int level);
	void WinLevel(const std::string& name);

private:
	std::string folder;
};

// What is photographed together: a file in this folder makes one of these. The player stands on the map, has seen all tutorials and offers,
// and this level of this hotel is next. Level 1 is the game's first moment.
struct Pictures {
	Pictures(const std::string& name, int hotel, int level, void (*take)(Photographer& player));
	std::string name;
	int hotel, level;
	void (*take)(Photographer& player);
	static std::vector<Pictures>& All();
};

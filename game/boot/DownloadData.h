#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/base/Steps.h"

// Gets the game ready, from the first scene to the map; on the very first play to the first level.
class DownloadData : public SingletonPersistent<DownloadData> {
public:
	// What features start when the save and the tables are there. Nothing of it is waited for. Step 140 loads the next scene.
	static inline Steps<> steps;
	static inline Signal<const std::string&> sceneLoaded; // since then: "Map", "GamePlay"
	static inline Signal<> mapLoaded;
	// The way into the first level. None: a new player sees the map first, too.
	static inline void (*playFirstLevel)() = nullptr;

	static bool IsFirstTimePlay(); // no level of the first hotel has been won yet
	static void LoadNextScene();

	void Started() override;

private:
	Routine GetReady();
	Routine UpdateFiles();
};

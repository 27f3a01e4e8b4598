// The scenes of the game, one at a time: "Map" is the template scenes/Map.
#pragma once
#include <memory>
#include <string>
#include "engine/Callback.h"

class Object;

// A scene on its way. It is built beside the present one, up to 0.9, and held there until it is allowed on.
// Whoever holds a load back and lets go of it calls it off.
struct SceneLoad {
	std::string name;
	float progress = 0;
	bool allowActivation = true;
	bool done = false;   // the scene is there
	bool failed = false; // it will never be, and the log says why; the old one stays
};

namespace Scenes {
std::shared_ptr<SceneLoad> Load(const std::string& name);
// Until the switch it is the old one.
const std::string& ActiveName();
// The root of the active scene: new things that shall end with it belong below it.
Object& Active();
// Moves an object's topmost ancestor out of the scene, so that it survives every switch.
void Keep(Object& object);
// Runs when the old scene is gone and the new one's objects are created, before their start steps. Gets the new scene's name.
Signal<const std::string&>& Loaded();
}

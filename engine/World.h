#pragma once
#include "engine/Callback.h"
#include "engine/Object.h"
#include "engine/Routines.h"
#include "engine/Tweens.h"

class Painter;

// The running game: the tree of objects, both clocks, and the order of a frame. The clock is handed in, so a test plays a minute
// in milliseconds.
class World {
public:
	World();
	~World();
	static World& Get(); // the only one
	static bool Exists();

	Object root{"World"}; // no rectangle of its own; one unit is a hundredth of the screen's 1080 lines

	double gameTime = 0, realTime = 0; // long frames count as a quarter of a second
	double runningTime = 0;            // as it really passed, also while the window is minimised
	float timeScale = 1;               // of game time; 0 makes it stand still
	float gameStep = 0, realStep = 0;
	int64_t frame = 0;

	// Frame begins → start steps → frame steps → routines → tweens and delayed calls → layout → draw → end-of-frame waits →
	// destruction → frame ends.
	void Step(double seconds, Painter* painter = nullptr);
	Signal<> frameBegins, layout, frameEnds;
	Signal<Painter&> draw;
	// Lays out and draws the present frame. Without a painter a step does neither: whoever plays without a window asks for it.
	void Draw(Painter& painter);

	Routines routines;
	Tweens tweens;

	// Runs the last steps of everything destroyed so far, and frees it. For the end of a frame and the change of scenes, when no
	// code of an object is under way.
	void FreeDestroyed();

private:
	friend class Object;
	void Welcome(Ref<Component> component); // it was just created
	void Bury(std::unique_ptr<Object> destroyed);
	void EndRoutinesBelow(const Object& object);
	void RunStartSteps();
	void RunFrameSteps();
	std::vector<Ref<Component>> starting, stepping;
	std::vector<std::unique_ptr<Object>> graves;
};

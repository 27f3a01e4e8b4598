/*
 * Runs the frames of the game over the tree of objects. New components enter two lists through
 * Welcome: RunStartSteps takes them out of one as they start, RunFrameSteps walks the other in
 * each frame. Destroyed objects lie in graves until FreeDestroyed, near the end of Step, gives
 * them their last steps, so code of the same frame never meets freed memory through them.
 */
#include "engine/World.h"
#include "engine/Input.h"

static World* current = nullptr;
World& World::Get() {
	if (!current) throw std::logic_error("there is no world yet");
	return *current;
}
bool World::Exists() { return current; }

World::World() {
	current = this;
	root.live = true;
}
World::~World() {
	// Both calls come while current is still set, so that last steps can reach World::Get().
	root.DestroyChildren();
	FreeDestroyed();
	current = nullptr;
}

void World::Welcome(Ref<Component> component) {
	starting.push_back(component);
	stepping.push_back(component);
}
void World::EndRoutinesBelow(const Object& object) {
	routines.EndAllOf(object);
	for (auto& child : object.children) EndRoutinesBelow(*child);
}
void World::Bury(std::unique_ptr<Object> destroyed) {
	EndRoutinesBelow(*destroyed);
	graves.push_back(std::move(destroyed));
}

void World::FreeDestroyed() {
	while (!graves.empty()) { // a last step may destroy more
		std::vector<std::unique_ptr<Object>> round = std::move(graves);
		graves.clear();
		for (auto& object : round) {
			object->SetLive(false);
			object->RunDisabling();
			std::vector<Ref<Component>> all;
			object->CollectComponents(all);
			for (auto& c : all)
				if (c->created) Guarded(c->object, "destroyed", [&] { c->Destroyed(); });
		}
		routines.Sweep(); // before the objects that their frames use
	}
}

void World::Draw(Painter& painter) {
	layout();
	draw(painter);
}

void World::Step(double seconds, Painter* painter) {
	runningTime += seconds;
	// A frame of 2 seconds moves realTime by 0.25 only; with a timeScale of 0.5, gameTime moves by
	// 0.125.
	realStep = static_cast<float>(std::min(seconds, 0.25));
	gameStep = realStep * timeScale;
	realTime += realStep;
	gameTime += gameStep;
	++frame;
	frameBegins();
	RunStartSteps();
	RunFrameSteps();
	routines.Run(false);
	tweens.Run(gameStep, realStep);
	if (painter) Draw(*painter);
	routines.Run(true);
	FreeDestroyed();
	Input::EndFrame();
	frameEnds();
}

void World::RunStartSteps() {
	// What is welcomed while others start lands in the emptied list and has its turn in the next
	// frame.
	std::vector<Ref<Component>> round = std::move(starting);
	starting.clear();
	for (auto& c : round) {
		if (!c) continue;
		if (!c->object->Live()) { // waits until it is switched on again
			starting.push_back(c);
			continue;
		}
		c->started = true;
		Guarded(c->object, "start", [&] { c->Started(); });
	}
}

void World::RunFrameSteps() {
	// Counted before the walk, so that components which join during it wait for the next frame.
	size_t count = stepping.size();
	for (size_t i = 0; i < count; ++i) {
		Ref<Component> c = stepping[i];
		if (c && c->started && c->object->Live()) Guarded(c->object, "frame", [&] { c->Frame(gameStep); });
	}
	std::erase_if(stepping, [](auto& c) { return !c || !c->wantsFrames; });
}

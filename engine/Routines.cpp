/*
 * Keeps started routines and resumes them when their waits are over. Start runs a routine at once
 * up to its first wait; after that, Run looks at the innermost routine of each entry, since only
 * that one has a wait of its own, and resumes it if Ready agrees. Stopping merely marks an entry,
 * and Sweep destroys the marked ones.
 */
#include "engine/Routines.h"
#include "engine/Log.h"
#include "engine/World.h"

Awaiter Seconds(double seconds) { return {{Wait::Kind::Game, World::Get().gameTime + seconds, {}}}; }
Awaiter RealSeconds(double seconds) { return {{Wait::Kind::Real, World::Get().realTime + seconds, {}}}; }

RoutineId Component::Run(Routine routine) { return World::Get().routines.Start(*this, std::move(routine)); }

Routines::~Routines() {
	for (auto& entry : entries) entry.root.destroy();
}

RoutineId Routines::Start(Component& owner, Routine routine) {
	if (!owner.object->Live() || owner.Dead()) {
		Log::Error(owner.object->Path() + " routine: started on an object that is switched off");
		return 0;
	}
	entries.push_back({++last, &owner, routine.Release()});
	// Taken before Resume, because the routine may start others, which raises last.
	RoutineId id = last;
	Resume(entries.back());
	return id;
}
// A routine may stop itself, so its frame must outlive this call: it runs on to its next wait and
// is never resumed again.
void Routines::Stop(RoutineId id) {
	for (auto& entry : entries)
		if (entry.id == id) entry.stopped = true;
}
bool Routines::Running(RoutineId id) const {
	return std::any_of(entries.begin(), entries.end(), [id](auto& entry) { return entry.id == id && !entry.stopped; });
}
void Routines::EndAllOf(const Object& object) {
	for (auto& entry : entries)
		if (entry.owner->object == &object) entry.stopped = true;
}

Routine::Handle Routines::Innermost(Routine::Handle root) {
	while (root.promise().inner) root = root.promise().inner;
	return root;
}

void Routines::Resume(Entry& entry) {
	entry.running = true;
	Routine::Handle leaf = Innermost(entry.root);
	while (!entry.stopped) {
		leaf.resume();
		if (entry.stopped) break;
		if (leaf.promise().inner) { // it began to wait for another one: run that
			leaf = leaf.promise().inner;
			continue;
		}
		if (!leaf.done()) break;
		Routine::Handle caller = leaf.promise().caller;
		if (!caller) {
			if (auto error = leaf.promise().error)
				Guarded(entry.owner->object, "routine", [&] { std::rethrow_exception(error); });
			entry.stopped = true;
			break;
		}
		// Without this, the next turn would step into the ended routine again, and resuming that
		// is undefined. The caller goes on in the same frame, and await_resume throws the error of
		// the ended one there.
		caller.promise().inner = {};
		leaf = caller;
	}
	entry.running = false;
}

bool Routines::Ready(const Wait& wait, bool frameEnd) {
	const World& world = World::Get();
	// Waits for the end of the frame pass only in that run, and all others only in the other.
	if ((wait.kind == Wait::Kind::FrameEnd) != frameEnd) return false;
	switch (wait.kind) {
	case Wait::Kind::Game: return world.gameTime >= wait.until;
	case Wait::Kind::Real: return world.realTime >= wait.until;
	case Wait::Kind::Condition: return wait.condition();
	default: return true;
	}
}

void Routines::Run(bool frameEnd) {
	size_t count = entries.size(); // those started meanwhile wait for the next frame
	for (size_t i = 0; i < count; ++i) {
		Entry& entry = entries[i];
		if (entry.stopped) continue;
		bool ready = false;
		bool failed = true;
		Guarded(entry.owner->object, "routine", [&] {
			ready = Ready(Innermost(entry.root).promise().wait, frameEnd);
			failed = false;
		});
		if (failed) entry.stopped = true; // or its condition would fail on every frame
		if (ready) Resume(entry);
	}
	Sweep();
}

void Routines::Sweep() {
	std::erase_if(entries, [](Entry& entry) {
		// Destroying a coroutine that isn't suspended is undefined, so a running one stays until a
		// later sweep.
		if (!entry.stopped || entry.running) return false;
		entry.root.destroy();
		return true;
	});
}

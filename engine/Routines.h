#pragma once
#include <deque>
#include "engine/Component.h"
#include "engine/Routine.h"

// The routines that are under way. Each takes at most one step a frame.
class Routines {
public:
	~Routines();
	RoutineId Start(Component& owner, Routine routine); // runs it up to its first wait
	void Stop(RoutineId id);
	bool Running(RoutineId id) const;
	void EndAllOf(const Object& object);
	void Run(bool frameEnd);
	void Sweep(); // frees what has ended

private:
	struct Entry {
		RoutineId id;
		Component* owner;
		Routine::Handle root;
		bool running = false, stopped = false;
	};
	static Routine::Handle Innermost(Routine::Handle root);
	static bool Ready(const Wait& wait, bool frameEnd);
	void Resume(Entry& entry);
	std::deque<Entry> entries; // an entry stays in its place while a routine starts others
	RoutineId last = 0;
};

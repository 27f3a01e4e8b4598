/*
 * Runs work on threads and tells the outcome on the thread of the frames. `Run` starts a thread
 * and keeps its future in `Tasks`; `TellResults`, called when a frame begins, collects those that
 * are over.
 */
#include "engine/Background.h"
#include <future>
#include "engine/World.h"

namespace {
struct Task {
	std::future<bool> result;
	std::weak_ptr<std::function<void(bool)>> onDone;
	// Waits zero seconds, so it only asks and never holds up the frame.
	bool Over() const { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
};
}
static std::vector<Task>& Tasks() { // made on first use, so that it ends, and waits for its threads, before what they use
	static std::vector<Task> tasks;
	return tasks;
}

static void TellResults() {
	auto over = std::stable_partition(Tasks().begin(), Tasks().end(), [](auto& task) { return !task.Over(); });
	// Finished tasks leave the shared list before anybody is told, because an `onDone` may call
	// `Run`, which changes that list.
	std::vector<Task> round(std::make_move_iterator(over), std::make_move_iterator(Tasks().end()));
	Tasks().erase(over, Tasks().end());
	for (auto& task : round)
		if (auto onDone = task.onDone.lock()) Guarded(nullptr, "end of background work", [&] { (*onDone)(task.result.get()); });
}

std::shared_ptr<void> Background::Run(std::function<bool()> work, std::function<void(bool)> onDone) {
	auto handle = std::make_shared<std::function<void(bool)>>(std::move(onDone));
	auto guarded = [work = std::move(work)] {
		bool worked = false;
		Guarded(nullptr, "background work", [&] { worked = work(); });
		return worked;
	};
	// The task holds `onDone` weakly; the caller's handle alone keeps it alive.
	Tasks().push_back({std::async(std::launch::async, guarded), handle});
	World::Get().frameBegins.Remove<&TellResults>(); // this world may not know it yet
	World::Get().frameBegins.Add<&TellResults>();
	return handle;
}

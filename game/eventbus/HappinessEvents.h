// What the bus says about the daily happiness tasks.
#pragma once

namespace DailyHappiness {
struct ClaimTaskEvent {}; // a task was claimed, or its waiting time ended
struct ClaimStageEvent {};
struct ClaimWaitLongTaskEvent {};
struct CompleteAllTasksEvent {};
struct TimerOffCooldownEvent {
	int taskId = 0;
};
}

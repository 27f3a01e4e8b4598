// What the bus says while a level is played.
#pragma once
#include <string>

namespace GamePlay {
struct ChangeStageEndlessEvent {};
// A guest was taken out of an order queue.
struct CusRemoveFromDicEvent {
	std::string dicName;
};
}
// One tick of the link-the-dots clock.
struct TimerEvent {
	int time = 0;
};

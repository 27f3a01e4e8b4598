#include "game/events/EventIntro.h"
#include "game/map/MapButtons.h"

static bool hadIntro = false, hadResult = false; // since the player arrived

void EventIntro::BeginArrival() { hadIntro = hadResult = false; }

bool EventIntro::Open(const std::string& button, const std::function<UIPopup*()>& open) {
	if (hadIntro || !open()) return false;
	MapButtons::ScrollTo(button);
	return hadIntro = true;
}
bool EventIntro::OpenResult(const std::function<UIPopup*()>& open) { return !hadResult && (hadResult = open()); }

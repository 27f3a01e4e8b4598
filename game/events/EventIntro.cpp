/*
 * Gives out the turns for automatic popups with three flags that BeginArrival clears. A turn
 * counts as taken only if open returned a popup.
 */
#include "game/events/EventIntro.h"
#include "game/map/MapButtons.h"

static bool hadIntro = false, hadLastLook = false, hadResult = false; // since the player arrived

void EventIntro::BeginArrival() { hadIntro = hadLastLook = hadResult = false; }

bool EventIntro::Open(const std::string& button, const std::function<UIPopup*()>& open) {
	if (hadIntro || !open()) return false;
	MapButtons::ScrollTo(button);
	return hadIntro = true;
}
bool EventIntro::OpenLastLook(const std::function<UIPopup*()>& open) {
	if (hadLastLook || !open()) return false;
	// Takes the introduction's turn as well, though an earlier introduction doesn't stop it.
	return hadLastLook = hadIntro = true;
}
bool EventIntro::OpenResult(const std::function<UIPopup*()>& open) { return !hadResult && (hadResult = open()); }

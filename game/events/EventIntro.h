#pragma once
#include <functional>
#include <string>

class UIPopup;

// What events say by themselves, in their automatic popups: on each arrival on the map one introduction and one result, so that they don't
// come in a heap. False: another one was first. Then nothing was shown, so mark nothing as seen, and ask again next time, as a TimedEvent
// does for its introduction.
//
// What the last level brought, like the next step of a ladder, is neither: it opens at once, and so has a place of its own among AutoPopup.
namespace EventIntro {
// An introduction or a poster. The map shows its event's button behind it.
bool Open(const std::string& button, const std::function<UIPopup*()>& open);
// What the player has left of an event that is over can be spent now, or it is lost. So no introduction makes it wait.
bool OpenLastLook(const std::function<UIPopup*()>& open);
bool OpenResult(const std::function<UIPopup*()>& open); // what became of an event that is over

void BeginArrival();
}

#pragma once
#include "game/base/DateTime.h"
#include "game/base/Steps.h"

// What the desktop reminds the player of while the game is minimised or closed. All of it is planned when the game goes away, and
// forgotten when it is back.
namespace LocalNotificationManager {
inline Steps<> planning; // features that have something to remind of add a step, which calls SendNotification

void SendNotification(int64_t seconds, const std::string& title, const std::string& content);
void PlanAll();
void CancelAll();

void SendWelcome();   // once, when the game is minimised for the first time
void SendComeBacks(); // now and then, to players who stay away

// Not at night, which ends at this hour: the first moment from the given one on that suits.
DateTime AtDaytime(DateTime moment, int morning);
}

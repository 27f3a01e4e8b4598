/*
 * Plans a reminder for a player without hearts, at the first daytime moment after the next one has
 * grown.
 */
#include "game/player/HeartManager.h"
#include "engine/Localisation.h"
#include "game/base/TimeUtils.h"
#include "game/player/LocalNotificationManager.h"

void HeartManager::PlanNotification() {
	int left = GetTimeRecoverTimeLeft();
	if (GetHeart() > 0 || left < 1) return;
	DateTime now = TimeUtils::GetGameClockTime();
	int64_t seconds = LocalNotificationManager::AtDaytime(now + left, 8) - now;
	// If unlimited hearts last beyond that moment, the player doesn't need the new one yet.
	if (seconds < GetUnlimitTime()) return;
	LocalNotificationManager::SendNotification(
		seconds, Localisation::Term("notification_heart_regain_title"), Localisation::Term("notification_heart_regain_content"));
}

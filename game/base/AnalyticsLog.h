#pragma once
#include "game/base/GameAnalytics.h"

// What features report about the player, as readable lines in the file analytics.log beside the save. It goes nowhere else.
// Each begins with the moment and the player's id.
namespace AnalyticsLog {
void WriteEvent(const std::string& name, const AnalyticsData& data);
void WriteProperty(const std::string& name, const std::string& value);
}

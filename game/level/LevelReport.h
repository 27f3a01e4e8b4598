#pragma once
#include "game/base/GameAnalytics.h"

// What a report about the running level says of it: its goals and rules, how far the player came, and what helped.
AnalyticsData LevelReport();

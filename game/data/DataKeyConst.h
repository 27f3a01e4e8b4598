// Names in the save that several places use.
#pragma once

namespace DataKeyConst {
constexpr const char* KEY_UNLOCK = "u"; // followed by the hotel's id, like the next three
constexpr const char* KEY_COIN = "c";
constexpr const char* KEY_LEVEL = "lv";
constexpr const char* KEY_UPGRADE = "up";
constexpr const char* DATA_CURRENCY_INT = "cr_i";
constexpr const char* DATA_MINIGAME = "minigame";
constexpr const char* DATA_ACHIEVEMENT = "achi";
constexpr const char* DATA_COMMON = "common";
constexpr const char* DATA_DAILYQUEST = "daily_quest";
constexpr const char* DATA_TUTORIAL = "tutorial";
constexpr const char* DATA_STARTERPACK = "starter_pack";
constexpr const char* DATA_DOWNLOAD = "dl";
}

#pragma once
#include "game/contests/posters/EventPopupData.h"

ENUM(EVENT_POPUP_SETTING, NONE, DONT_SHOW, DONT_SHOW_TODAY)

// What the save knows about posters: which ones the player has put off, how often they have opened, and what he did with them.
namespace EventPopupDataManager {
void SaveSettings(EVENT_POPUP_SETTING setting, int id, bool isOn = true);
bool IsDontShowEventId(int id);
bool SameDayShown(int id); // he said "not today", today

void CountEventPopupShownTimes(const EventPopupData& data);
bool IsReachLimitShow(const EventPopupData& data); // by the seconds since then, or by the day

void SetKeyBuyPackItem(int id, int pack);
bool IsBuyPackItem(int id, int pack);
void SetDone(int id);
bool IsDone(int id);
}

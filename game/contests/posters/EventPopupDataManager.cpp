/*
 * Keeps three JSON records and some flags about posters; each record is read whole, changed and
 * written back whole. What the player has put off, bought or finished lies in the save's evtPopup,
 * while the openings are counted in the preferences. Days and pauses go by the game clock, so a
 * poster put off for today is free again when that clock's date changes.
 */
#include "game/contests/posters/EventPopupDataManager.h"
#include "engine/Contains.h"
#include "engine/Preferences.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/ReadOrNew.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataManager.h"

namespace {
struct EventPopupDontShowToday {
	int id = 0;
	std::string date;
	FIELDS(id, date)
};
struct EventPopupShownData {
	std::string date;  // of the last time
	int showTimes = 0; // on that day
	FIELDS(date, showTimes)
};
}

constexpr auto Ignored = "ignored_evt", Settings = "settings", ShownTimes = "event_show_times_key";

static DataItemBase& Store() { return DataManager::Get().evtPopup; }
static std::string Today() { return DateTimeUtils::ToShortDateStringExact(TimeUtils::GetGameClockTime()); }

// ---- what the player doesn't want to see

static std::vector<int> IgnoredOnes() { return ReadOrNew<std::vector<int>>(Store().GetString(Ignored), Ignored); }
static std::map<std::string, EventPopupDontShowToday> PutOff() {
	return ReadOrNew<std::map<std::string, EventPopupDontShowToday>>(Store().GetString(Settings), Settings);
}
void EventPopupDataManager::SaveSettings(EVENT_POPUP_SETTING setting, int id, bool isOn) {
	if (setting == EVENT_POPUP_SETTING::DONT_SHOW) {
		auto ignored = IgnoredOnes();
		// Taken out first, so that an id stands there once at most, and an unticked box simply
		// leaves it out.
		std::erase(ignored, id);
		if (isOn) ignored.push_back(id);
		Store().SetString(Ignored, ToJson(ignored));
	}
	if (setting == EVENT_POPUP_SETTING::DONT_SHOW_TODAY) {
		auto putOff = PutOff();
		// Entries of other days go too, so the record holds no more than today's. Unticking poster
		// 7 removes its entry and adds none.
		std::erase_if(putOff, [=, today = Today()](auto& one) { return one.second.date != today || one.second.id == id; });
		if (isOn) putOff[std::to_string(id)] = {id, Today()};
		Store().SetString(Settings, ToJson(putOff));
	}
}
bool EventPopupDataManager::IsDontShowEventId(int id) { return Contains(IgnoredOnes(), id); }
bool EventPopupDataManager::SameDayShown(int id) {
	auto putOff = PutOff();
	auto found = putOff.find(std::to_string(id));
	return found != putOff.end() && found->second.date == Today();
}

// ---- how often they open

static std::map<std::string, EventPopupShownData> Shown() {
	return ReadOrNew<std::map<std::string, EventPopupShownData>>(Preferences::GetText(ShownTimes), ShownTimes);
}
void EventPopupDataManager::CountEventPopupShownTimes(const EventPopupData& data) {
	// A poster with neither limit isn't recorded, as IsReachLimitShow would have nothing to
	// compare.
	if (!data.params.show_limit_per_day && !data.params.show_after_seconds) return;
	auto shown = Shown();
	auto& times = shown[std::to_string(data.id)];
	DateTime now = TimeUtils::GetGameClockTime(), last;
	// This has to come before the new date is written. With two openings noted for yesterday,
	// today's first one sets the count to 0 and then to 1; a new entry has no date yet and starts
	// likewise.
	if (DateTimeUtils::TryParseExact2(times.date, last); last.Date() != now.Date()) times.showTimes = 0;
	times = {DateTimeUtils::GetStringFormatExact(now), times.showTimes + 1};
	Preferences::SetText(ShownTimes, ToJson(shown));
}
bool EventPopupDataManager::IsReachLimitShow(const EventPopupData& data) {
	auto shown = Shown();
	auto times = shown.find(std::to_string(data.id));
	DateTime now = TimeUtils::GetGameClockTime(), last;
	if (times == shown.end() || !DateTimeUtils::TryParseExact(times->second.date, last)) return false;
	int most = data.params.show_limit_per_day, pause = data.params.show_after_seconds;
	// The pause includes its last second: with 60, an opening at 12:00:00 holds the poster back
	// through 12:01:00. With a limit of 2 it is held back once 2 openings are noted for the same
	// day. A 0 switches either rule off.
	return (pause && now - last <= pause) || (most > 0 && last.Date() == now.Date() && times->second.showTimes >= most);
}

// ---- what he did

static std::string PackKey(int id, int pack) { return "buy_" + std::to_string(id) + "_" + std::to_string(pack); }
void EventPopupDataManager::SetKeyBuyPackItem(int id, int pack) { Store().SetInt(PackKey(id, pack), 1); }
bool EventPopupDataManager::IsBuyPackItem(int id, int pack) { return Store().GetInt(PackKey(id, pack)) == 1; }
void EventPopupDataManager::SetDone(int id) { Store().SetInt("done_" + std::to_string(id), 1); }
bool EventPopupDataManager::IsDone(int id) { return Store().GetInt("done_" + std::to_string(id)) == 1; }

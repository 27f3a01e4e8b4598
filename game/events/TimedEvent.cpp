#include "game/events/TimedEvent.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"

using EventHalloween::EventModel;

static std::vector<TimedEvent*>& All() {
	static std::vector<TimedEvent*> all;
	return all;
}
TimedEvent::TimedEvent(const About& newAbout) : about(newAbout) { All().push_back(this); }

void TimedEvent::ForgetAll() {
	for (auto* event : All()) event->Forget();
}
void TimedEvent::AskAll() {
	for (auto* event : All()) event->Ask();
}
void TimedEvent::AskMissing() {
	for (auto* event : All())
		if (!event->IsOn()) event->Ask();
}
void TimedEvent::SettleAll() {
	for (auto* event : All()) Guarded(nullptr, "event", [&] { event->Settle(); });
}

void TimedEvent::AddButton(MapButton button) {
	button.isShown = [this, more = std::move(button.isShown)] { return IsOn() && (!more || more()); };
	if (!button.timeLeft) button.timeLeft = [this] { return TimeLeft(); };
	MapButtons::Add(std::move(button));
}

static bool IsMoment(const std::string& text) {
	DateTime moment;
	return DateTimeUtils::TryParseExact(text, moment);
}
int TimedEvent::SecondsUntil(const std::string& end) {
	return DateTimeUtils::SecondsUntil(end, TimeUtils::GetStableServerTime());
}
bool TimedEvent::IsOver(const EventModel& other) const {
	return SecondsUntil(about.untilShowEnds ? other.time_show_to : other.time_to) <= 0;
}

void TimedEvent::Forget() {
	++question;
	run = {};
	waiting.reset();
	isKnown = false;
}

static void AskServer(const std::string& type, const TimedEvent::Answer& answer) {
	AskOnMap(EventHalloween::APIGetCurrent(type), [type, answer](const EventHalloween::APIGetCurrentResult& result) {
		if (!result.IsSucessRequest()) return;
		if (result.IsNone()) return answer({});
		if (result.eventData.id < 1) return Log::Error("The server's event " + type + " has no number");
		answer(result.eventData);
	});
}
void TimedEvent::Ask() {
	if (!APIServerManager::IsLoggedIn() || !TimeUtils::HasServerTime()) return;
	Answer answer = [this, asked = ++question](const EventModel& heard) {
		if (asked == question) Hear(heard);
	};
	about.ask ? about.ask(answer) : AskServer(about.type(), answer);
}

void TimedEvent::Hear(EventModel answer) {
	if (answer.time_show_to.empty()) answer.time_show_to = answer.time_to;
	bool isReadable = !answer.id || (answer.id > 0 && IsMoment(answer.time_to) && IsMoment(answer.time_show_to));
	if (!isReadable) return Log::Error("The server's event has no end: " + answer.time_to + ", " + answer.time_show_to);
	int ours = run.id ? run.id : about.savedRun ? about.savedRun() : answer.id;
	waiting = answer;
	if (answer.id && answer.id == ours && !IsOver(answer)) Accept(answer);
}
void TimedEvent::Settle() {
	if (waiting) return Accept(*waiting);
	if (!IsOn() || !IsOver(run)) return;
	Accept({});
	Ask(); // the next one may have begun
}

void TimedEvent::Accept(const EventModel& answer) {
	bool isOn = answer.id && !IsOver(answer);
	run = isOn ? answer : EventModel();
	waiting.reset();
	isKnown = true;
	if (about.savedRun && (isOn || about.wipesAtEnd) && about.savedRun() != run.id) {
		if (about.savedRun() && about.wipe) about.wipe();
		about.savedRun() = run.id;
	}
	if (isOn && about.heard) about.heard();
	MapController::AskAgain(AutoPopup::PaidGoods); // they may have waited for it: Offer::canArrive
	MapButtons::RefreshAll();
}

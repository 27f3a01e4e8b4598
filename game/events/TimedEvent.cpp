/*
 * Follows the runs of each event as the server tells them. Ask sends a numbered question, Hear
 * checks the answer and keeps it in waiting, and Settle hands it to Accept, which sets the run,
 * may let Begin exchange the saved progress, and refreshes popups and buttons. Hear goes to Accept
 * directly only where no saved progress has to be exchanged.
 */
#include "game/events/TimedEvent.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/PastRun.h"
#include "game/events/EventIntro.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/player/GameUtils.h"

using EventHalloween::EventModel;

static std::vector<TimedEvent*>& All() {
	// Made at first use, so that events built as globals in other files can register in whatever
	// order they are constructed.
	static std::vector<TimedEvent*> all;
	return all;
}
// The list holds a plain pointer and nothing here takes it out, so an event must live as long as
// the list is walked.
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

void TimedEvent::AddButton(const Intro& newIntro, MapButton button) {
	intro = newIntro;
	// Copies the button's isShown and opensAt while they are still there; the call at the end
	// moves the button away.
	auto isDue = [more = newIntro.isDue ? newIntro.isDue : button.isShown, opensAt = button.opensAt] {
		return (!opensAt || GameUtils::IsFeatureUnlocked(opensAt())) && (!more || more());
	};
	intro.isDue = [this, isDue] { return IsOn() && TimeLeft() > 0 && !IsExplained() && isDue(); };
	MapController::AddAutoPopup(intro.popup,
		[this, name = button.name] { return IsIntroDue() && EventIntro::Open(name, [this] { return ShowIntro(); }); });
	button.onTap = [this, open = std::move(button.onTap)] {
		if (!Explain()) open();
	};
	AddButton(std::move(button));
}
bool TimedEvent::IsExplained() const {
	// Two ways to remember: without a saved run, explained holds the run's number, such as 12.
	// With one it holds 1, which counts only while savedRun is 12 too.
	if (!about.savedRun) return about.explained() == run.id;
	return about.savedRun() == run.id && about.explained() == 1;
}
UIPopup* TimedEvent::ShowIntro() {
	auto* popup = intro.open();
	// Marked only when a popup really opened, so a failed one is tried again.
	if (popup) about.explained() = about.savedRun ? 1 : run.id;
	return popup;
}
bool TimedEvent::Explain() { return IsIntroDue() && ShowIntro(); }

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
	// Makes answers still under way stale: one asked as number 5 no longer matches 6 and is
	// dropped.
	++question;
	run = {};
	waiting.reset();
	isKnown = false;
}

static void AskServer(const std::string& type, const TimedEvent::Answer& answer) {
	AskOnMap(EventHalloween::APIGetCurrent(type), [type, answer](const EventHalloween::APIGetCurrentResult& result) {
		if (!result.IsSucessRequest()) return;
		if (result.IsNone()) return answer({});
		// Number 0 means no run everywhere in this class, so a run can't be accepted without a
		// number of its own.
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
	// An answer without a number is valid and says that nothing runs. A refused one leaves run and
	// waiting as they were.
	bool isReadable = !answer.id || (answer.id > 0 && IsMoment(answer.time_to) && IsMoment(answer.time_show_to));
	if (!isReadable) return Log::Error("The server's event has no end: " + answer.time_to + ", " + answer.time_show_to);
	// The run held now, else the saved one, else the answer's own. With run 7 saved, an answer
	// about 7 is accepted at once, perhaps with a new end, while 8 waits for Settle.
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

void TimedEvent::Begin() {
	int last = about.savedRun();
	if (last == run.id) return;
	bool isBack = IsPutAside(run.id);
	// Taken out first, but filled in only after PutAside, which empties the store.
	PastRun next = isBack ? PastRun::Take(*about.store, std::to_string(run.id)) : PastRun();
	if (last) PutAside();
	if (isBack) Fill(next);
	// Changed last, since PutAside reads the old number from it. Going from 7 to 8, the store is
	// filed under 7 and emptied before 8 is written here.
	about.savedRun() = run.id;
	if ((last || isBack) && about.wiped) about.wiped();
}
bool TimedEvent::IsPutAside(int otherRun) const {
	return otherRun && about.store && PastRun::Has(*about.store, std::to_string(otherRun));
}
void TimedEvent::PutAside() {
	int last = about.savedRun();
	// A run that has a record keeps it: ending isn't called again, and the copy isn't overwritten.
	if (about.store && !IsPutAside(last)) { // or it was settled already
		if (about.ending) about.ending();
		PastRun::PutAside(*about.store, std::to_string(last), about.explained ? static_cast<int>(about.explained()) : 0);
	}
	Fill({});
}
void TimedEvent::TakeBack() {
	int ours = about.savedRun();
	// Returns the saved run's record to the store and removes it; savedRun itself stays the same.
	if (IsPutAside(ours)) Fill(PastRun::Take(*about.store, std::to_string(ours)));
}
void TimedEvent::Fill(const PastRun& past) {
	if (about.store) past.Fill(*about.store);
	// An empty record has mark 0, so the next run counts as not yet explained.
	if (about.explained) about.explained() = past.mark;
}
void TimedEvent::Accept(const EventModel& answer) {
	bool isOn = answer.id && !IsOver(answer);
	run = isOn ? answer : EventModel();
	// From Settle, answer refers to what waiting holds, and ends here. Below this line use only
	// isOn and run.
	waiting.reset();
	isKnown = true;
	// An ended run reaches Begin only with wipesAtEnd. With wipesLater, Begin runs here only for a
	// run that has a record to bring back.
	if (about.savedRun && (isOn || about.wipesAtEnd) && (!about.wipesLater || IsPutAside(run.id))) Begin();
	if (isOn && intro.open) MapController::AskAgain(intro.popup); // after what the event still has to say of the last run
	// After Begin, so that where it ran the store already belongs to this run.
	if (isOn && about.heard) about.heard();
	MapController::AskAgain(AutoPopup::PaidGoods); // they may have waited for it: Offer::canArrive
	MapButtons::RefreshAll();
}

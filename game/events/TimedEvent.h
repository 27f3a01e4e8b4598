#pragma once
#include <functional>
#include "game/data/SavedFields.h"
#include "game/events/APIGetCurrent.h"
#include "game/map/AutoPopup.h"
#include "game/map/MapButtons.h"

class UIPopup;

// What the server runs again and again, such as a race each Thursday. An event is a static object of its feature:
//
//   static TimedEvent& Tour() {
//       static TimedEvent tour({.type = [] { return tableWorldTour->EVENT_TYPE; },
//           .savedRun = []() -> SavedInt& { return dataWorldTour.EventId; },
//           .explained = []() -> SavedInt& { return dataWorldTour.HasSeenIntro; }, .store = &dataWorldTour, .heard = DealLadder});
//       return tour;
//   }
//
// The Register function gives it a button, and what explains it:
//
//   Tour().AddButton({AutoPopup::WorldTour, UIWorldTourIntro::Open}, {.name = "btnWorldTour", .order = 15, .onTap = UIWorldTour::Open});
//
// It asks the server by itself: after a login, after the choice of a save, when the map appears while none is on, and when a run ends. It
// forgets at a logout. An answer that can't be read changes nothing.
//
// Another run, and the end of one, wait until the player is on the map and nothing is open there or about to open (MapController::quiet):
// so a level counts for the run in which it began, and what it brought can still be taken. Until then the old one is on.
class TimedEvent {
public:
	using Answer = std::function<void(const EventHalloween::EventModel& run)>; // id 0: there is none
	struct About {
		std::string (*type)() = nullptr;      // the server's word, "wt"
		void (*ask)(Answer answer) = nullptr; // instead, for who has a request of his own. Without an answer nothing changes.
		bool untilShowEnds = false;           // it is on until time_show_to, not only until time_to
		SavedInt& (*savedRun)() = nullptr;    // the run that the save belongs to; 0: none yet
		DataItemBase* store = nullptr;        // all that is in it belongs to this run
		SavedInt& (*explained)() = nullptr;   // where the save notes that the player has seen its Intro
		void (*ending)() = nullptr; // first, while the store still holds it: the player gets what he has left lying there
		// The save belongs to another run: the store is empty, or holds again what a PastRun held for it. Do what else there is to do.
		void (*wiped)() = nullptr;
		bool wipesAtEnd = false;   // also when none is on any more
		bool wipesLater = false;   // when the feature calls Begin: something of the last run waits for the player
		void (*heard)() = nullptr; // a run is on, and the save is its own; after each answer
	};
	explicit TimedEvent(const About& about);
	TimedEvent(const TimedEvent&) = delete;

	bool IsKnown() const { return isKnown; } // the server has answered. "None" isn't "not heard yet".
	bool IsOn() const { return run.id; }
	int Id() const { return run.id; }                          // 0: none is on
	int TimeLeft() const { return SecondsUntil(run.time_to); } // 0 or less: it is over, though it may still be on

	// What the player sees of a run first, and once: by itself on the map, or when he opens the event before.
	struct Intro {
		AutoPopup popup; // its place
		std::function<UIPopup*()> open;
		std::function<bool()> isDue = nullptr; // unless it is whenever the button is there
	};
	// On the map while it is on, with the time that is left. Its isShown may ask for more.
	void AddButton(MapButton button);
	void AddButton(const Intro& intro, MapButton button);
	bool IsIntroDue() const { return intro.isDue && intro.isDue(); }
	bool Explain(); // for who opens it otherwise, like a quest's "Go". False: the player knows it, so open what he wanted.

	void Begin();    // the save belongs to this run from now on
	void PutAside(); // its end was settled before another one comes: nothing is left in the store,
	void TakeBack(); // unless it goes on after all
	bool IsPutAside(int otherRun) const;
	void Ask();
	static int SecondsUntil(const std::string& end); // by the server's clock; less than 0: it has passed, or is no moment

	static void ForgetAll(), AskAll(), AskMissing(), SettleAll();

private:
	bool IsOver(const EventHalloween::EventModel& other) const;
	void Forget();
	void Hear(EventHalloween::EventModel answer);
	void Settle();
	void Accept(const EventHalloween::EventModel& answer);
	bool IsExplained() const;
	UIPopup* ShowIntro();
	void Fill(const struct PastRun& past);

	const About about;
	Intro intro;
	EventHalloween::EventModel run;                    // that is on
	std::optional<EventHalloween::EventModel> waiting; // for a quiet moment
	bool isKnown = false;
	int question = 0; // only the last one's answer counts
};

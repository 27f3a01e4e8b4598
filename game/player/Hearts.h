#pragma once
#include "game/data/DataItemBase.h"
#include "game/player/TopBarCounter.h"

// The lives of one kind: those that the hotels' levels cost, or those of an event's ladder. One grows back every so often until there
// are as many as fit; for a while they may be unlimited. HeartManager has the hotels' own.
struct Hearts {
	struct Rules {
		int max = 5, interval = 1800; // seconds until the next one has grown
		int unlimitMax = 86400;       // the most unlimited time that can be saved up
		int cost = 50, buyNum = 5;    // gems for a refill
		int videoNum = 2;             // for a video
	};
	TopBarItem counter{}; // where they show and arrive
	DataItemBase& (*store)() = nullptr;
	Rules (*rules)() = nullptr;
	const char *buyPopup = "", *buyReport = ""; // a template of the BuyHeartController, and what reports call it
	bool (*isOn)() = nullptr;                   // none: always. Otherwise they neither grow nor are taken.
	const char* icon = "heart";
	int (*run)() = nullptr; // of their event, as reports name it

	static Hearts& Add(const Hearts& hearts); // takes the place of those with the same counter
	static Hearts* Of(TopBarItem counter);    // none: there are no such hearts
	static void RegenerateAll();              // every half second

	int GetHeart() const;
	bool IsFull() const;
	bool CanPlay() const;             // one is left, or they are unlimited now
	void AddHeart(int num = 1) const; // no more than fit
	void AddPromised(int num) const;  // also more than fit, if some have grown since
	void SetFullHeart() const;
	void Minus();                                            // takes one, unless they are unlimited now
	bool TookOne() { return std::exchange(tookOne, false); } // since this was asked last

	void Regenerate() const;
	int GetTimeRecoverTimeLeft() const; // seconds until the next one

	bool IsUnLimit() const;
	int GetUnlimitTime() const; // seconds left; 0 or less: none
	void AddUnlimit(int seconds, bool raiseEvent = true) const;
	void SetUnlimit(int seconds, bool raiseEvent = true) const; // from now on

	bool tookOne = false;
};

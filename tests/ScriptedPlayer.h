#pragma once
#include <optional>
#include <string>
#include "engine/Input.h"
#include "engine/World.h"
#include "tests/TemporaryFolder.h"

// Plays the real game as a person would, without a window and in virtual time: taps what is seen, waits, types, reads.
// A minute takes moments: nothing is laid out or drawn until it taps, reads or takes a picture.
class ScriptedPlayer {
public:
	ScriptedPlayer(); // starts the game for the first time, on a device of its own
	~ScriptedPlayer();
	void Restart();                              // ends the game and starts it again, with the same save
	void GoOnAt(const std::string& otherDevice); // the same on another one; its save lies in this folder
	// The game dies at this very moment, also in the middle of a frame: the next Restart finds what the disk had by now. It waits in
	// this folder, where a test may change it.
	std::string Kill();

	void Wait(double seconds);
	void LetTimePass(double seconds) { playedBefore += seconds; } // on the device's clock, while nobody plays
	static void LiveIn(const char* zone);                         // the device's: "CET-1"
	void WaitForMap(); // as somebody who has won the first level, seen all tutorials and offers, and answered all prompts
	void WaitForMap(int hotel, int level); // the same, who plays this level next
	bool isOffered = false;                // he has seen no offer yet, and claimed nothing today
	static void ForgoOffers();             // he has seen them all, and they are over
	static void ForgoCalendar();           // it brings nothing for some days
	// Waits until an object of that name can be seen; fails after so many seconds.
	void WaitFor(const std::string& name, double atMost = 20);
	void WaitUntil(const std::function<bool()>& condition, double atMost = 20);
	void PlayUntil(const std::function<bool()>& condition); // also lets real time pass, which servers take

	// Names may say where to look: "UIMsgBox(Clone)/btnYes". Fails if nothing is there, or something lies in front of it.
	void Tap(const std::string& name);
	bool FollowHand();      // taps what the tutorial lights up; false if it doesn't
	void TakePresent();     // waits until one has opened, and for its rewards to arrive
	void TapAt(Vec2 place); // in canvas units from the middle of the screen
	void Type(const std::string& text);
	void Hit(Key key);

	bool Sees(const std::string& name);
	std::string Read(const std::string& name); // the text of that object
	Object& Find(const std::string& name);
	std::string FrontPopup(); // "UIMsgBox"
	std::string LookAround(); // closes whatever opens until it is quiet, and says what it was: "UIUpgradeClaim UIMsgBox "

	void Picture(const std::string& name); // into build/pictures/<name>.png

	const TemporaryFolder device;

private:
	void Open();
	void Close();
	std::unique_ptr<World> world;
	std::optional<TemporaryFolder> leftBehind; // of a killed game
	double playedBefore = 0;
};

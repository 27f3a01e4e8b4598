#pragma once
#include "game/level/LevelData.h"
#include "tests/ScriptedPlayer.h"

class StaffItem;

// Plays levels as a calm player would: looks, taps one thing, looks again. What guests want and where it is to be had, it sees in the
// hotel. It needs the scene "GamePlay".
class LevelBot {
public:
	explicit LevelBot(ScriptedPlayer& player) : player(player) {}

	double reaction = .6; // seconds from one tap to the next
	bool isIdle = false;  // only watches

	struct Result {
		bool won = false;
		double seconds = 0;
		int score = 0;  // towards the goal
		int missed = 0; // orders
		int level = 0;  // of a night: its last hour
		LevelDataCount count;
	};
	Result Play(int hotel, int number);
	Result PlayOn(); // the level that runs, up to its result

private:
	void Learn();
	void TapSomething();
	bool GiveKey();
	bool CallReceptionist();
	bool CallWaiter();
	bool Plan(const std::string& item, StaffItem& target);

	ScriptedPlayer& player;
	std::vector<StaffItem*> plan; // what to tap next, so that the waiter brings what he fetches
};

#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/base/Steps.h"

// What the game does by itself, whatever is on the screen: twice a second, and when its window is minimised, restored or closed.
// Features add their steps when they are registered.
class GameManager : public SingletonPersistent<GameManager> {
public:
	static inline Steps<> tick, paused, resumed, quitting;

	bool needOpenNewestMap = true; // the map shows the newest hotel that can be played, not the one that was chosen

	void Init(); // the player's data and the tables are there: the tick begins

	void Created() override;
	void Destroyed() override;

private:
	void OnPaused() { paused.Run(); }
	void OnResumed() { resumed.Run(); }
	void OnQuitting() { quitting.Run(); }
};

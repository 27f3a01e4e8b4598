#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/base/Steps.h"
#include "game/eventbus/ServerEvents.h"

// Brings the features in line when the player logs in or out, or chooses between the save on this device and the server's. Features
// add their steps when they are registered.
class GameEventManager : public SingletonPersistent<GameEventManager> {
public:
	static inline Steps<> loggedIn, loggedOut;
	static inline Steps<> dataChosen;       // whichever it was
	static inline Steps<> serverDataChosen; // then, if the save was replaced
	// Whatever is played: stands still while the player must decide something, goes on, and ends at once when another save comes.
	static inline Steps<> holding, goingOn, leaving;

	bool chooseServerData = false; // the map hasn't taken notice yet that the save was replaced

	void Created() override;

private:
	void OnLogin(ServerLoginEvent) { loggedIn.Run(); }
	void OnLogout(ServerLogoutEvent);
	void OnChooseData(ServerChooseDataEvent event);
};

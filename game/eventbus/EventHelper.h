#pragma once
#include "game/base/SingletonPersistent.h"

// Keeps the bus tidy: takes withdrawn subscriptions out now and then, and those of destroyed components after each scene load.
class EventHelper : public SingletonPersistent<EventHelper> {
public:
	void Frame(float seconds) override;
	void Enabled() override;
	void Disabled() override;

private:
	void OnSceneLoaded(const std::string& name);
	float cleanupTimer = 0;
};

#pragma once
#include <gtest/gtest.h>
#include <random>
#include "engine/Files.h"
#include "game/events/TimedEvent.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// On the real server one event has just begun, and the player stands on the map. What the game logs as an error fails the test.
struct EventTest : testing::Test {
	struct About {
		const char* type; // the server's word
		TimedEvent& (*event)();
		int hotel, level; // the player is here
	};
	explicit EventTest(const About& newAbout) : about(newAbout) {}
	const About about;
	ScriptedPlayer player;
	TestServer server;

	void SetUp() override {
		Log::ClearErrors();
		server.RunOnly({about.type});
		server.GoToNext(about.type);
		Arrive();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	virtual void Arrive() { // on the map, when the server has told about the event
		player.WaitForMap(about.hotel, about.level);
		Prepare();
		player.PlayUntil([this] {
			if (about.event().IsKnown()) return true;
			if (!PopupManager::IsNoActivePopup()) player.Hit(Key::Escape); // it waits until nothing is open
			return false;
		});
	}
	virtual void Prepare() {} // what else the player has behind him

	void ComeBackAfter(double days) {
		server.Ask("test/clock", Json{{"seconds", static_cast<int>(days * 86400)}}.dump());
		player.Restart();
		Arrive();
	}
	void GiveItMoreDays() { // somebody changes the server's list
		const std::string path = server.folder.path + "/events.json";
		Json rows = ParseJson(Files::Read(path).value(), "events.json");
		for (auto& row : rows) row["days"] = row["shown"];
		Files::Write(path, rows.dump());
	}

	// What opens by itself, or else at a tap on its button. Other things are closed.
	template <class Popup> void OpenEvent(const std::string& button) {
		for (int i = 0; i < 300 && !PopupManager::Find<Popup>(); ++i) {
			player.Wait(.1);
			if (!PopupManager::IsNoActivePopup())
				player.Hit(Key::Escape);
			else if (i > 20)
				player.Tap(button);
		}
		player.Wait(1);
	}

	// ---- for players whose game keeps dying

	const unsigned seed = std::random_device()();
	const testing::ScopedTrace trace{__FILE__, __LINE__, "seed " + std::to_string(seed)};
	std::mt19937 chance{seed};
	int deaths = 8; // to come
	int Upto(int most) { return std::uniform_int_distribution(0, most)(chance); }

	// True: the game has died, and was started again. It happens once in so many times.
	bool Stumble(int times = 4) {
		if (!deaths || Upto(times - 1)) return false;
		--deaths;
		for (int frames = Upto(1) * Upto(90); frames > 0; --frames) player.Wait(1 / 60.);
		player.Kill();
		player.Restart();
		Arrive();
		return true;
	}
};

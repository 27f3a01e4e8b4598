/*
 * Lets made-up events compete for the player's attention on the map, and checks who may open a
 * popup and when. The events are registered as automatic popups; each appends its letter to one
 * shared string as it opens, so the string tells the order in which they spoke. The second test
 * gives points to buttons, and expects them to be shown one after the other before a waiting popup
 * opens.
 */
#include "game/events/EventIntro.h"
#include <gtest/gtest.h>
#include "game/events/EventScores.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/UIUtils.h"
#include "tests/ScriptedPlayer.h"

static std::string said;
template <char Name> static UIPopup* Say() {
	said += Name;
	return UIUtils::ShowMsgBox({.title = "notice", .message = "OK"});
}
// The search comes first: an event whose letter is already there returns false and doesn't ask for
// a turn again.
template <char Name> static bool Introduce() { return said.find(Name) == said.npos && EventIntro::Open("btn9", Say<Name>); }
template <char Name> static bool LookBack() { return said.find(Name) == said.npos && EventIntro::OpenLastLook(Say<Name>); }
template <char Name> static bool ShowResult() { return said.find(Name) == said.npos && EventIntro::OpenResult(Say<Name>); }

// Many events run at once: they speak up one after the other.
TEST(EventIntro, OnEachArrivalOneEventIntroducesItselfAndOneShowsItsResult) {
	said.clear();
	ScriptedPlayer player; // the game's own events have added theirs
	for (int i = 1; i < 10; ++i) MapButtons::Add({.name = "btn" + std::to_string(i), .icon = "gift", .order = i, .onTap = [] {}});
	MapController::AddAutoPopup(AutoPopup::EndlessResult, ShowResult<'e'>);
	MapController::AddAutoPopup(AutoPopup::WorldTour, Introduce<'w'>);
	MapController::AddAutoPopup(AutoPopup::Tulip, Introduce<'t'>);
	MapController::AddAutoPopup(AutoPopup::RateReward, LookBack<'l'>);
	MapController::AddAutoPopup(AutoPopup::TournamentResult, ShowResult<'r'>);
	// On the first arrival e shows its result, w introduces itself and l has its last look; t and
	// r must wait. They follow on the second, and the third adds nothing.
	for (auto all : {"ewl", "ewltr", "ewltr"}) {
		player.WaitForMap(1, 20);
		player.LookAround();
		EXPECT_EQ(said, all);
		if (said == "ewl") player.Tap("btn9");
		GameSceneManager::LoadScene("Map");
		player.Wait(3);
	}
}

TEST(EventScores, PointsFlyIntoTheirButtonsBeforeAnythingOpens) {
	static int steam, likes;
	steam = 12, likes = 230;
	MapButtons::Add({.name = "btnTicket", .icon = "gift", .order = 19, .onTap = [] {}});
	MapButtons::Add({.name = "btnRace", .icon = "gift", .order = 17, .onTap = [] {}});
	// std::exchange hands the points out once and leaves 0. The first number sets the order: 1
	// brings +230 before +12, although it is added later.
	EventScores::Add({2, "btnTicket", [] { return std::exchange(steam, 0); }, [] { return std::string("gem"); }});
	EventScores::Add({1, "btnRace", [] { return std::exchange(likes, 0); }, [] { return std::string("like"); }});
	EventScores::Add({3, "btnGone", [] { return 5; }, [] { return std::string("like"); }});
	said.clear();
	ScriptedPlayer player; // the race has added its own
	MapController::AddAutoPopup(AutoPopup::ChefRaceEnd, [] { return said.empty() && Say<'s'>(); });
	player.WaitForMap();
	for (auto points : {"+230", "+12"}) {
		player.WaitFor("txtReward");
		EXPECT_EQ(player.Read("txtReward"), points);
		EXPECT_THROW(player.Tap("btnPlay2"), std::runtime_error);
		player.Wait(.4);
		player.Picture(std::string("event-points") + points);
		EXPECT_EQ(said, "");
		// The next points may stand in a text of the same name at once, so a changed number ends
		// the wait too.
		player.WaitUntil([&] { return !player.Sees("txtReward") || player.Read("txtReward") != points; });
	}
	player.Wait(.3);
	EXPECT_EQ(said, "s");
}

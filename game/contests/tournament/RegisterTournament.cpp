/*
 * Hooks the weekly contest into the rest of the game: its templates, the map button with its
 * intro, the score display, the points at stake, two automatic popups and the way there from a
 * quest. The small functions are handed over as callbacks and look up week, points and icon when
 * they are called. So they check for themselves whether a week is on.
 */
#include "engine/Template.h"
#include "game/contests/tournament/UILeader.h"
#include "game/contests/tournament/UIQuest.h"
#include "game/data/TableManager.h"
#include "game/events/EventIntro.h"
#include "game/events/EventScores.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/quests/GoTo.h"

using namespace EventHT;
namespace Tournament = EventHT::APIManager;

static UnlockData Opens() { return TableManager::Get().tableGlobal->unlockEventHT; }
static std::string IconOfWeek() {
	auto* event = Tournament::GetCurrentEvent();
	return event ? Tournament::GetIconEvent(*event) : "";
}

static bool ShowResult() {
	// Here -1 means that no prize is waiting. The number is copied into the callback, which opens
	// the list of that very week with its prize to be claimed.
	int event = Tournament::Board().eventWithPrize;
	return event != -1 && EventIntro::OpenResult([event] { return UILeader::Open(event, true); });
}
// Whether the player is on the list must be known: one won level before the judge has come changes nothing.
static bool IsIntroDue() {
	auto& me = Tournament::Of(Tournament::Week().Id()).me;
	return Tournament::IsUnlockEventCountBy() && me && !me->is_unlocked;
}
static bool ShowPresent() {
	bool isDue =
		Tournament::UnlockFeature() && Tournament::Week().TimeLeft() > 0 && Tournament::IsPresentDue(Tournament::Week().Id());
	// The popup pointer becomes the answer, so this is false too when a present is due but no
	// popup came up.
	return isDue && UIQuest::Open();
}
static void OpenForQuest() {
	GoTo::Feature(Opens(), [] {
		// An event that is still known but has less than a second left counts as ended, too.
		if (!Tournament::GetCurrentEvent() || Tournament::Week().TimeLeft() < 1) return GoTo::Say("event_end_text");
		if (!Tournament::Week().Explain()) UILeader::OpenCurrent();
	});
}
static std::optional<std::string> PointsAtStake() {
	// With 4 points in the running level this gives "+4". With none, or once the week is over,
	// there is no text at all instead of "+0".
	int points = Tournament::Week().TimeLeft() > 0 ? Tournament::GetCurrentScore() : 0;
	return points > 0 ? std::optional("+" + std::to_string(points)) : std::nullopt;
}

void RegisterTournament() {
	Templates::Know<EventInfor, Judge, EventHT::UILeader, UIQuest>();
	Tournament::Register();
	Tournament::Week().AddButton({AutoPopup::TournamentIntro, UIQuest::OpenIntro, IsIntroDue},
		{.name = "btnEventHT",
			.order = 16,
			.onTap = UILeader::OpenCurrent,
			.look =
				[] {
					return MapButtonLook{"hotel_of_the_week", "", IconOfWeek()};
				},
			.opensAt = Opens});
	EventScores::Add({.order = 3, .button = "btnEventHT", .take = Tournament::TakeScoreCacheAdd, .icon = IconOfWeek});
	UIEventMissOut::Add(
		{.order = 1, .button = "btnEventHt", .term = "infor_missout_eventHt", .atStake = PointsAtStake, .iconNow = IconOfWeek});
	MapController::AddAutoPopup(AutoPopup::TournamentResult, ShowResult);
	MapController::AddAutoPopup(AutoPopup::TournamentUnlocked, ShowPresent);
	GoTo::openEvent[EventTypeIngame::hotel_tournament] = OpenForQuest;
}

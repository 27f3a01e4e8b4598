/*
 * Places a group's boats on the water by their scores, or at the jetty once the team has a result,
 * and moves them from one standing to the next. Show assigns the lanes, works out the places,
 * spreads boats that come too close and hands the places to RaceBoat. What it remembers in shown,
 * league and metres decides whether boats glide on from where they are or are set down anew, and
 * who rows.
 */
#include "game/social/teamquest/RegattaWater.h"
#include <ranges>
#include "engine/Contains.h"
#include "engine/Painter.h"
#include "game/social/teams/TeamResourceManager.h"

namespace Social {

void RaceBoat::Show(const TeamData& team, bool isMine) {
	imgHull->sprite = isMine ? "race-boat-own" : "race-boat";
	teamBadgeItem->SetTeamBadge(team);
}
void RaceBoat::GoTo(float x) {
	gliding.Kill();
	object->at.x = x;
}
void RaceBoat::GlideTo(float x, bool rows) {
	constexpr float pull = .45f, back = .55f,
					surge = 40; // of an oar; so far it is seen also where a boat can't get farther ahead
	float way = x - object->at.x;
	if (!rows && std::abs(way) < 1) return;
	gliding.Kill();
	gliding = Animate(this);
	// A boat with little way to go first shoots past its goal and then falls back: from 200 to 210
	// it goes to 250 and returns.
	if (rows && way < surge)
		gliding.MoveTo(object, {std::max(x, object->at.x) + surge, object->at.y}, pull).With(Ease::QuadInOut);
	gliding.MoveTo(object, {x, object->at.y}, pull + back).With(Ease::QuadInOut).Real();
	if (!rows) return;
	for (auto& oar : oars) Animate(this).TurnTo(oar, 38, pull).With(Ease::QuadInOut).TurnTo(oar, 0, back).Real();
}

TeamData RegattaWater::ProfileOf(const TeamLeagueScore& row, int league) {
	auto& known = TeamResourceManager::GetDictTeamData();
	auto team = known.find(row.team_id);
	if (team != known.end()) return team->second;
	return {.team_id = row.team_id, .name = row.name, .avatar = row.avatar, .league = league};
}

void RegattaWater::ShowLeague(int newLeague) {
	league = newLeague;
	std::string scene = "water-" + std::to_string(league);
	imgScene->sprite = Painter::Has(scene) ? scene : "water-0";
	jetty->SetActive(false);
	for (auto& boat : boats) boat->object->SetActive(false);
	shown.clear();
}

void RegattaWater::Show(const LeagueData& standing) {
	if (!standing.team_score) return;
	const MyTeamScore& own = *standing.team_score;
	std::vector<int> teams;
	for (auto& row : standing.leaderboard)
		if (row.team_id != own.team_id) teams.push_back(row.team_id);
	std::ranges::sort(teams); // each keeps its lane, whoever is ahead
	// The last boat is kept for the player's team, so boats must hold at least one. If there are
	// too many others, those with the lowest ids stay.
	teams.resize(std::min(teams.size(), boats.size() - 1));
	teams.push_back(own.team_id);
	// This has to be worked out before ShowLeague, which overwrites league and empties shown.
	bool isNew = teams != shown || own.league != league, isHome = !own.result.empty();
	if (isNew) ShowLeague(own.league);
	shown = teams;
	jetty->SetActive(isHome);

	int farthest = 300; // metres across the water, at least
	for (auto& row : standing.leaderboard) farthest = std::max(farthest, row.score);
	constexpr float edge = 130, lane = 34, apart = 70; // the starting line runs aslant, and no boat hides another
	float end = object->Size().x - edge;
	struct Place {
		float x;
		RaceBoat* boat;
		bool rows;
	};
	std::vector<Place> places;
	for (auto& row : standing.leaderboard) {
		auto place = std::ranges::find(teams, row.team_id);
		if (place == teams.end()) continue;
		bool isMine = row.team_id == own.team_id;
		size_t number = isMine ? boats.size() - 1 : static_cast<size_t>(place - teams.begin());
		auto& boat = boats[number];
		boat->object->SetActive(true);
		boat->Show(ProfileOf(row, own.league), isMine);
		float part = static_cast<float>(std::max(row.score, 0)) / static_cast<float>(farthest);
		// At home the first lies at end - 140 and the second at end - 340. Under way, lane * 5 is
		// taken off the course so that boat number 5 with the farthest score lands exactly on end.
		float x = isHome ? end - 140 - 200 * static_cast<float>(row.rank - 1)
						 : edge + lane * static_cast<float>(number) + part * (end - edge - lane * 5);
		// exchange stores the new score and yields the old one, 0 for a team not seen before. At
		// home it isn't reached, and metres stays as it was.
		places.push_back({x, boat.Get(), isHome || row.score > std::exchange(metres[row.team_id], row.score)});
	}
	std::ranges::stable_sort(places, {}, &Place::x);
	// Going up, boats are pushed apart: 130, 140, 150 become 130, 200, 270. The way back then
	// keeps them within end, and has the last word where room is short.
	for (float least = edge; auto& place : places) {
		place.x = std::max(place.x, least);
		least = place.x + apart;
	}
	for (float most = end; auto& place : places | std::views::reverse) {
		place.x = std::min(place.x, most);
		most = place.x - apart;
	}
	for (auto& [x, boat, rows] : places) {
		// A newcomer at home starts 300 behind its place but no farther back than edge: 900 starts
		// at 600, 350 at 130.
		if (isNew) boat->GoTo(isHome ? std::max(x - 300, std::min(x, edge)) : x); // they row in
		boat->GlideTo(x, rows && (isHome || !isNew));
	}
}
}

#include "game/social/teamquest/RegattaWater.h"
#include "engine/Contains.h"
#include "engine/Painter.h"
#include "game/social/teams/TeamResourceManager.h"

namespace Social {

void RaceBoat::Show(const TeamData& team, bool isMine) {
	imgHull->sprite = isMine ? "race-boat-own" : "race-boat";
	teamBadgeItem->SetTeamBadge(team);
}
void RaceBoat::GoTo(float x, bool rows) {
	constexpr float pull = .45f, back = .55f; // of an oar
	gliding.Kill();
	if (!rows || std::abs(x - object->at.x) < 1) {
		object->at.x = x;
		return;
	}
	gliding = Animate(this);
	gliding.MoveTo(object, {x, object->at.y}, pull + back).With(Ease::QuadInOut).Real();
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
	teams.resize(std::min(teams.size(), boats.size() - 1));
	teams.push_back(own.team_id);
	bool isNew = teams != shown || own.league != league, isHome = !own.result.empty();
	if (isNew) ShowLeague(own.league);
	shown = teams;
	jetty->SetActive(isHome);

	int farthest = 300; // metres across the water, at least
	for (auto& row : standing.leaderboard) farthest = std::max(farthest, row.score);
	float width = object->Size().x;
	constexpr float start = 130, lane = 34; // the starting line runs aslant
	for (auto& row : standing.leaderboard) {
		auto place = std::ranges::find(teams, row.team_id);
		if (place == teams.end()) continue;
		bool isMine = row.team_id == own.team_id;
		size_t number = isMine ? boats.size() - 1 : static_cast<size_t>(place - teams.begin());
		auto& boat = boats[number];
		boat->object->SetActive(true);
		boat->Show(ProfileOf(row, own.league), isMine);
		float part = static_cast<float>(std::max(row.score, 0)) / static_cast<float>(farthest);
		float x = isHome ? width - 270 - 200 * static_cast<float>(row.rank - 1)
						 : start + lane * static_cast<float>(number) + part * (width - 2 * start - lane * 5);
		if (isHome && isNew) boat->GoTo(x - 300, false); // they row in
		boat->GoTo(x, isHome || !isNew);
	}
}
}

/*
 * Static access to one shared cache of teams, kept by team id. Each method goes to the same
 * Cache::Instance(), so what one adds or replaces the others see at once.
 */
#include "game/social/teams/TeamResourceManager.h"

namespace Social {

using Cache = ProfileCache<APIGetTeamInfoList>;

const std::map<int, TeamData>& TeamResourceManager::GetDictTeamData() { return Cache::Instance()->known; }
void TeamResourceManager::FetchListTeamIds(const std::vector<int>& ids) { Cache::Instance()->Fetch(ids); }
void TeamResourceManager::AddToDictTeamData(const std::vector<TeamData>& teams) {
	for (auto& team : teams) Cache::Instance()->known.emplace(team.team_id, team);
}
void TeamResourceManager::ForceUpdateTeamData(const TeamData& team) {
	auto& known = Cache::Instance()->known;
	if (auto found = known.find(team.team_id); found != known.end()) found->second = team;
}
void TeamResourceManager::RenewAll() {
	// The ids go into a list of their own, so the walk over the map has ended before Renew starts.
	std::vector<int> ids;
	for (auto& [id, team] : Cache::Instance()->known) ids.push_back(id);
	Cache::Instance()->Renew(ids);
}

}

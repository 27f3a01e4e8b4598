#pragma once
#include "game/players/ProfileCache.h"
#include "game/social/teams/TeamRequests.h"

namespace Social {
// Teams that rows know only by their numbers. OnTeamDataLoadedEvent tells when they are there.
class TeamResourceManager {
public:
	static const std::map<int, TeamData>& GetDictTeamData();
	static void FetchListTeamIds(const std::vector<int>& ids);
	static void AddToDictTeamData(const std::vector<TeamData>& teams); // which are known already stay as they are
	static void ForceUpdateTeamData(const TeamData& team);             // if it is known
	static void RenewAll();                                            // they may have changed
};
}

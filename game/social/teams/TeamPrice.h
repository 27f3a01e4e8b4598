#pragma once
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// Founding a team costs gems, and only a team that is there. Until the server says so the price stands in the save: who ends the game
// meanwhile, or never hears the answer, pays once, too.
class TeamPrice {
public:
	static void FoundTeam(const CreateTeamData& wanted);
	static void OnGetMyTeam(OnGetMyTeamEvent event);
};
}

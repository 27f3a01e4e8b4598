#pragma once
#include "engine/ui/Localised.h"
#include "game/social/teams/TeamData.h"

class InputField;
struct TableSocial;

// The rules of teams, and the moments at which the game asks anew how the player's own one is.
namespace Social {
class SocialManager {
public:
	static const TableSocial& TableConfigs();

	static bool IsUnlock();            // the boathouse stands on the map
	static bool IsEnoughTotalLevels(); // and teams are open, too
	static bool IsJoinTeam();          // as far as is known: see APITeamManager::isKnown
	static bool IsMyTeam(int teamId);
	static void SetTotalLevelsPlayed(); // from the hotels: each level won, and one for each hotel that is open

	// The player's own row, or none.
	static const TeamMemberData* GetMeData(const std::vector<TeamMemberData>& members);
	static const TeamMemberData* FindMember(int playerId); // of the player's team
	static TeamMemberRole MyRole();                        // in his team; a plain member if he isn't listed
	static bool CanChange(const TeamMemberData& member);   // he may do something about this one's role, or remove him
	static std::string MembersOf(const TeamData& team);    // "5/30"

	// What names, mottos and the search can hold.
	static std::string WithoutInvalidCharacters(const std::string& text);
	static bool HasSpecialChars(const std::string& text) { return WithoutInvalidCharacters(text) != text; }
	static void TidyInput(InputField& field); // after each key: drops what doesn't belong there, and says so about blanks
	static bool IsGoodTeamName(const std::string& text);

	static void ShowErrorNotice(const std::string& term, float seconds = 1.5f);
	static void ShowFailure(); // a request was refused or got lost, and nothing more is known
	static void SetLastOnlineStatus(const std::string& time, Localised& txtOnlineStatus);

	// ---- what changes without this player's doing
	static void CheckResetListTeamData(); // after each level: lists get old,
	static void CheckRefreshMyTeam();     // and so does what is known about his team
	static void CheckGetMyTeamDataOnMap();
	static void CheckGetMyTeamDataAtStart(int triesBefore = 0);
	static void AskForRequests(); // for the dot on their button: who wants to get in, if this player may decide it
	// The chat says that somebody came or left, helped, or has another role.
	static void FireEventOnTeamMemberChanged(bool isChangeMember);

private:
	static inline int ResetDataCount = 0, winCount = 0; // levels finished since
};
}

/*
 * Answers what the player may do with teams, from the tables, the save and the team that
 * APITeamManager holds, and filters what is typed into team fields. The role checks build on each
 * other: FindMember looks in the held team, MyRole turns a missing row into a plain member, and
 * CanChange compares roles. The Check functions count finished levels and ask the server anew when
 * a threshold from the global table is reached.
 */
#include "game/social/teams/SocialManager.h"
#include "engine/Utf8.h"
#include "engine/ui/InputField.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/AskOnMap.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/ui/UIUtils.h"

namespace Social {

const TableSocial& SocialManager::TableConfigs() { return *tableSocial; }

bool SocialManager::IsUnlock() { return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockTeam); }
bool SocialManager::IsEnoughTotalLevels() {
	return DataManager::Get().common.TotalLevelsPlayed >= TableManager::Get().tableGlobal->minimumPlayedLevels;
}
bool SocialManager::IsJoinTeam() { return APITeamManager::myTeamData.has_value(); }
// The order matters: without a team the optional is empty and must not be dereferenced.
bool SocialManager::IsMyTeam(int teamId) { return IsJoinTeam() && APITeamManager::myTeamData->team_info.team_id == teamId; }

void SocialManager::SetTotalLevelsPlayed() {
	// The sum starts with the hotel count itself. With hotel 2 as the newest, and levels 10 and 4
	// in the two, it is 2 + 10 + 4 = 16.
	int newest = HotelDataManager::GetNewestUnlockedHotelId(), total = newest;
	for (int hotel = newest; hotel > 0; --hotel) total += DataManager::Get().GetDataHotel(hotel)->Level();
	auto& played = DataManager::Get().common.TotalLevelsPlayed;
	if (played != total) played = total; // writing it counts as a change of the save
}

// The result points into the given vector, so it is good only until that vector is changed or goes
// away.
static const TeamMemberData* Find(const std::vector<TeamMemberData>& members, int playerId) {
	auto found = std::ranges::find(members, playerId, &TeamMemberData::player_id);
	return found == members.end() ? nullptr : &*found;
}
const TeamMemberData* SocialManager::GetMeData(const std::vector<TeamMemberData>& members) {
	return Find(members, DataLoginUtils::SyncUserId.Get());
}
// The row belongs to myTeamData: look it up again after the team was fetched anew instead of
// keeping the pointer.
const TeamMemberData* SocialManager::FindMember(int playerId) {
	return IsJoinTeam() ? Find(APITeamManager::myTeamData->member_info, playerId) : nullptr;
}
TeamMemberRole SocialManager::MyRole() {
	auto* me = FindMember(DataLoginUtils::SyncUserId.Get());
	return me ? me->role : TeamMemberRole::MEMBER;
}

bool SocialManager::CanChange(const TeamMemberData& member) {
	// Roles are compared by their numbers, 999 over 888 over 1. So a leader can change a deputy, a
	// deputy only plain members, and nobody an equal.
	return MyRole() != TeamMemberRole::MEMBER && member.role < MyRole() && member.player_id != DataLoginUtils::SyncUserId.Get();
}
std::string SocialManager::MembersOf(const TeamData& team) {
	return std::to_string(team.member) + "/" + std::to_string(TableConfigs().maxMember);
}

std::string SocialManager::WithoutInvalidCharacters(const std::string& text) {
	static const std::string marks = "`~'<>,?-_.:;";
	std::string valid;
	for (auto& [code, letter] : Utf8::Letters(text)) {
		bool isCommon = code <= 0xFFFF; // others are two letters to the server
		// A letter stays if it is one of the marks above or if WithoutSpecialChars leaves
		// something of it. Each is tested alone, so its neighbours have no influence.
		if (isCommon && (marks.find(letter) != marks.npos || !GameUtils::WithoutSpecialChars(std::string(letter)).empty()))
			valid += letter;
	}
	return valid;
}

void SocialManager::TidyInput(InputField& field) {
	// The filter comes before the look at the blanks, because a dropped character can leave a
	// blank in front or two side by side.
	std::string text = WithoutInvalidCharacters(field.text);
	bool isBad = text.starts_with(' ');
	// A blank in front discards the whole text, not just the blank.
	if (isBad) text.clear();
	for (size_t at = 0; (at = text.find("  ", at)) != text.npos; ++at, isBad = true) text.erase(at, 1);
	field.text = text;
	if (isBad) ShowErrorNotice("Social/create_team_typing_error_notice");
}
bool SocialManager::IsGoodTeamName(const std::string& text) {
	// Letters are counted, not bytes, since a letter outside ASCII takes several bytes in UTF-8.
	// Both limits are themselves allowed.
	int letters = Utf8::Count(text);
	return letters >= TableConfigs().teamNameMinLength && letters <= TableConfigs().teamNameMaxLength && !HasSpecialChars(text);
}

void SocialManager::ShowErrorNotice(const std::string& term, float seconds) {
	UIUtils::ShowTipPopup({.message = term, .positionY = -100}, seconds);
}

void SocialManager::ShowFailure() { ShowErrorNotice("Social/change_role_failed"); }

void SocialManager::SetLastOnlineStatus(const std::string& time, Localised& txtOnlineStatus) {
	// Both start at the present, so a time that can't be parsed, and leaves seen as it was, counts
	// as zero seconds ago.
	DateTime seen = TimeUtils::GetStableServerTime(), now = seen;
	DateTimeUtils::TryParseExact(time, seen);
	int64_t ago = now - seen;
	auto show = [&](const char* term, int64_t unit) { txtOnlineStatus.Show(term, {{"TIME", std::to_string(ago / unit)}}); };
	// Units are cut down, not rounded: 90000 seconds are 1 day, 7100 are 1 hour. Minutes start at
	// 360 seconds, so the smallest number shown is 6; anything below, and a time ahead of the
	// clock, is "recently".
	if (ago >= 86400)
		show("Social/txt_online_status_day_ago", 86400);
	else if (ago >= 3600)
		show("Social/txt_online_status_hour_ago", 3600);
	else if (ago >= 360)
		show("Social/txt_online_status_min_ago", 60);
	else
		txtOnlineStatus.Show("Social/txt_online_status_recently");
}

// ---- what changes without this player's doing

void SocialManager::CheckResetListTeamData() {
	// While teams are locked the condition ends early and the count stands still. With a threshold
	// of 10 the tenth call passes and starts over.
	if (!IsUnlock() || ++ResetDataCount < TableManager::Get().tableGlobal->resetCachedTeamDataThreshHold) return;
	APITeamManager::ResetListSuggestTeam();
	ResetDataCount = 0;
}
void SocialManager::CheckRefreshMyTeam() {
	// This stands before the count, so levels finished without a team don't bring the next refresh
	// closer.
	if (!IsUnlock() || !IsEnoughTotalLevels() || !IsJoinTeam()) return;
	if (++winCount < TableManager::Get().tableGlobal->refreshMyTeamDataThreshHold) return;
	APITeamManager::GetMyTeam();
	winCount = 0;
}
void SocialManager::CheckGetMyTeamDataOnMap() {
	if (!APITeamManager::getMyTeamDataSuccess) CheckGetMyTeamDataAtStart();
}
void SocialManager::CheckGetMyTeamDataAtStart(int triesBefore) {
	// The function hands itself to AskLater together with the number of tries, so that a later try
	// runs through the same unlock checks again.
	if (IsUnlock() && IsEnoughTotalLevels())
		APITeamManager::GetMyTeam({}, [=] { AskLater(triesBefore, CheckGetMyTeamDataAtStart); });
}

void SocialManager::AskForRequests() {
	// This also guards the dereference below: without a team MyRole gives MEMBER.
	if (MyRole() == TeamMemberRole::MEMBER) return;
	const TeamData& team = APITeamManager::myTeamData->team_info;
	if (team.type == TeamType::Private) APITeamManager::GetListMemberRequest(team.team_id);
}
void SocialManager::FireEventOnTeamMemberChanged(bool isChangeMember) {
	// The event is fired from the callback and not right here, so that listeners don't react
	// before the team was asked for anew.
	APITeamManager::GetMyTeam([] { EventManager::Fire(OnTeamMemberChangeEvent{}); }, {}, isChangeMember);
}

}

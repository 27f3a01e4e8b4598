/*
 * Keeps what is known of players in one shared cache and turns a profile into the name of a
 * sprite. A picture is sought in a fixed order: a face made for that id, then the table for an
 * avatar id, or the download for an account's picture. Where nothing is found the callback gets
 * DefaultAvatar, so callers needn't handle an empty name.
 */
#include "game/players/UserResourceManager.h"
#include "engine/Painter.h"
#include "game/data/TableReader.h"
#include "game/player/DownloadManager.h"
#include "game/players/ProfileCache.h"
#include "game/players/TableUserAvatar.h"

static ProfileCache<APIUserInfoGetList>& Cache() { return *ProfileCache<APIUserInfoGetList>::Instance(); }

// The cache's own map, not a copy: answers that come later show up in it.
const std::map<int, MemberData>& UserResourceManager::GetDictMemberData() { return Cache().known; }
void UserResourceManager::FetchListMemberIds(const std::vector<int>& ids) { Cache().Fetch(ids); }
void UserResourceManager::RenewListMemberIds(const std::vector<int>& ids) { Cache().Renew(ids); }

void UserResourceManager::AddToDictMemberData(const std::vector<MemberData>& profiles) {
	// The player goes in first: emplace keeps an entry that exists, so his local name and picture
	// win over those in the list.
	AddMeToDictMemberData();
	for (auto& profile : profiles) Cache().known.emplace(profile.id, profile);
}
void UserResourceManager::AddMeToDictMemberData() {
	int id = DataLoginUtils::SyncUserId.Get();
	Cache().known.emplace(id,
		MemberData{
			id, DataLoginUtils::AvatarId.Get(), DataLoginUtils::AccountAvatarUrl.Get(), DataLoginUtils::SyncFullName.Get()});
}
void UserResourceManager::UpdateMyProfile() {
	auto me = Cache().known.find(DataLoginUtils::SyncUserId.Get());
	// No entry, nothing to do: AddMeToDictMemberData reads the current values when it adds him. An
	// existing one must be changed in place, because emplace would leave it as it was.
	if (me == Cache().known.end()) return;
	me->second.avatar_id = DataLoginUtils::AvatarId.Get();
	me->second.fullname = DataLoginUtils::SyncFullName.Get();
}

void UserResourceManager::GetMemberAvatar(const MemberData& profile, const OnSprite& onLoaded) {
	std::string own = "face-" + std::to_string(profile.id); // neighbours have one
	if (Painter::Has(own)) return onLoaded(own);
	if (profile.avatar_id != -1) return LoadLocalAvatar(profile.avatar_id, onLoaded);
	LoadFacebookAvatar(profile.avatar_url, onLoaded);
}
void UserResourceManager::GetAvatarProfileSetting(int avatarId, const OnSprite& onLoaded) {
	// The address is always passed along, but it counts only for the id -1.
	GetMemberAvatar({.avatar_id = avatarId, .avatar_url = DataLoginUtils::AccountAvatarUrl.Get()}, onLoaded);
}
void UserResourceManager::LoadLocalAvatar(int avatarId, const OnSprite& onLoaded) {
	auto* avatar = FindRow(tableUserAvatar->data, [&](auto& row) { return row.id == avatarId; });
	// The default stands in for two cases: no row has this id, or Painter doesn't have the row's
	// sprite.
	onLoaded(avatar && Painter::Has(avatar->img) ? avatar->img : DefaultAvatar);
}
void UserResourceManager::LoadFacebookAvatar(const std::string& url, const OnSprite& onLoaded) {
	if (url.empty()) return onLoaded(DefaultAvatar);
	constexpr int pixels = 128;
	// Holds its own copy of onLoaded, as the download may end after this call has returned. An
	// empty name from it becomes the default.
	auto show = [onLoaded](const std::string& sprite) { onLoaded(sprite.empty() ? DefaultAvatar : sprite); };
	DownloadManager::LoadPicture(url, "UserData", show, pixels);
}

#pragma once
#include <functional>
#include "game/players/MemberData.h"

// Names and faces of players and neighbours. Lists show them with the part Face, which does all of this by itself.
class UserResourceManager {
public:
	static const std::map<int, MemberData>& GetDictMemberData();
	static void FetchListMemberIds(const std::vector<int>& ids); // MemberDataLoaded tells when they are there
	static void RenewListMemberIds(const std::vector<int>& ids); // also those who are known: they may have other names by now
	static void AddToDictMemberData(const std::vector<MemberData>& profiles); // who is known already stays as he is
	static void AddMeToDictMemberData();
	static void UpdateMyProfile(); // the player has another name or picture

	// Each gives the name of a sprite: at once, or when the picture has been downloaded.
	using OnSprite = std::function<void(const std::string& sprite)>;
	static void GetMemberAvatar(const MemberData& profile, const OnSprite& onLoaded);
	static void GetAvatarProfileSetting(int avatarId, const OnSprite& onLoaded); // what the player himself would look like
	static void LoadLocalAvatar(int avatarId, const OnSprite& onLoaded);
	static void LoadFacebookAvatar(const std::string& url, const OnSprite& onLoaded); // the picture of an account

	static constexpr const char* DefaultAvatar = "avatar-unknown";
};

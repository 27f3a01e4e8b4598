/*
 * Shows what is known of a player and asks for the rest. An unknown one gets a placeholder and a
 * request, and the event of loaded data leads back to Refresh, which then finds him. Events are
 * heard only while the face is enabled, so enabling it refreshes too.
 */
#include "game/players/Face.h"
#include "engine/Utf8.h"
#include "game/eventbus/EventManager.h"
#include "game/players/UserResourceManager.h"

void Face::Enabled() {
	EventManager::Subscribe<&Face::OnLoaded>(this);
	EventManager::Subscribe<&Face::OnProfileChange>(this);
	Refresh();
}
void Face::Disabled() {
	EventManager::Unsubscribe<&Face::OnLoaded>(this);
	EventManager::Unsubscribe<&Face::OnProfileChange>(this);
}

void Face::Show(int newUserId) {
	userId = newUserId;
	Refresh();
}
static std::string FirstLetters(const std::string& name, int count) {
	// The count runs down as letters pass: with 3, "Annabel" becomes "Ann".
	return Utf8::Only(name, [&](int) { return count-- > 0; });
}
void Face::Refresh() {
	if (isMe) userId = DataLoginUtils::SyncUserId.Get();
	if (!userId) return;
	// His own entry is brought up to date before it is looked up.
	if (userId == DataLoginUtils::SyncUserId.Get()) UserResourceManager::AddMeToDictMemberData();
	auto& known = UserResourceManager::GetDictMemberData();
	auto found = known.find(userId);
	std::string name = found == known.end() ? "…" : found->second.fullname;
	if (txtName) txtName->text = longest ? FirstLetters(name, longest) : name;
	if (found == known.end()) {
		SetAvatar(UserResourceManager::DefaultAvatar);
		return UserResourceManager::FetchListMemberIds({userId});
	}
	bool isFromAccount = found->second.avatar_id == -1 && !found->second.avatar_url.empty();
	if (isFromAccount) SetAvatar(UserResourceManager::DefaultAvatar); // while it is on its way
	UserResourceManager::GetMemberAvatar(
		found->second, [face = Ref(this), id = userId, isFromAccount](const std::string& sprite) {
			// The picture may come late, when the face is gone or shows somebody else.
			if (face && face->userId == id)
				face->SetFbAvatar(sprite, isFromAccount && sprite != UserResourceManager::DefaultAvatar);
		});
}

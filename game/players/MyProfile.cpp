/*
 * Checks a typed name, sends name and picture to the server and applies them here. Without an
 * answer the change is applied all the same and stored, and SendWaiting sends it later. Each
 * change carries the user's id, so that it never lands on another account.
 */
#include "game/players/MyProfile.h"
#include "engine/Preferences.h"
#include "engine/Utf8.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/APIHandler.h"
#include "game/player/GameUtils.h"
#include "game/players/UserResourceManager.h"

static const std::string Waiting = "name_cache";

namespace {
struct APIUserChangeProfile {
	static constexpr const char* protocol = "player/change_profile";
	using Result = APIResultBase;
	std::string fullname;
	int avatar_id = 0;
	std::string avatar_url;
	FIELDS(fullname, avatar_id, avatar_url)
};
// What the server doesn't know yet.
struct NameObject {
	int userId = 0;
	std::string name;
	int avatarIndex = 0;
	std::string avatarUrl;
	FIELDS(userId, name, avatarIndex, avatarUrl)
};
}

bool MyProfile::NeedChangeName() {
	bool hasAccount = DataLoginUtils::HasAccount();
	return !hasAccount && DataManager::Get().currency.GetInt("change_name") != 1;
}
void MyProfile::Settle() { DataManager::Get().currency.SetInt("change_name", 1); }

// Gives the name without outer spaces, or an empty one if it can't be used. In " Ann " the first
// letter is at 1 and the last at 3, so 3 - 1 + 1 = 3 are kept. The length is measured after that.
std::string MyProfile::NameIn(const std::string& typed) {
	size_t first = typed.find_first_not_of(' ');
	if (first == typed.npos) return "";
	std::string name = typed.substr(first, typed.find_last_not_of(' ') - first + 1);
	auto& table = *TableManager::Get().tableGlobal;
	int length = Utf8::Units(name);
	bool fits = length >= table.minTextName && length <= table.maxTextName;
	// A name with special characters is refused, not quietly shortened.
	return fits && GameUtils::WithoutSpecialChars(name) == name ? name : "";
}

static void Apply(const NameObject& change) {
	DataLoginUtils::SyncFullName.Set(change.name);
	DataLoginUtils::AvatarId.Set(change.avatarIndex);
	UserResourceManager::UpdateMyProfile();
	MyProfile::Settle();
	EventManager::Fire(ProfileChangeEvent{});
}
static bool IsMine(const NameObject& change) { return change.userId == DataLoginUtils::SyncUserId.Get(); }

void MyProfile::Change(const std::string& name, int avatarId, std::function<void(Answer)> onEnd) {
	NameObject change{DataLoginUtils::SyncUserId.Get(), name, avatarId, DataLoginUtils::AccountAvatarUrl.Get()};
	// Who has left meanwhile takes his name along.
	APIHandler::SendPost(
		APIUserChangeProfile{change.name, change.avatarIndex, change.avatarUrl}, [change, onEnd](const APIResultBase* result) {
			// If the user has changed, onEnd isn't called at all.
			if (!IsMine(change)) return;
			// A null result means no answer, which is not a refusal. A refusal changes nothing
			// here and leaves an older waiting change in place.
			if (result && !result->IsSucessRequest()) return onEnd(Answer::Refused);
			if (result)
				Preferences::Delete(Waiting); // an older one
			else
				Preferences::SetText(Waiting, ToJson(change));
			Apply(change);
			onEnd(result ? Answer::Accepted : Answer::Later);
		});
}

void MyProfile::SendWaiting() {
	std::string text = Preferences::GetText(Waiting);
	if (text.empty()) return;
	NameObject change;
	Guarded(nullptr, "name_cache", [&] { FromJson(text, change, Waiting); });
	if (!change.userId) change.userId = DataLoginUtils::SyncUserId.Get(); // chosen before the first login
	if (!IsMine(change)) return Preferences::Delete(Waiting);
	auto hear = [change, text](const APIResultBase* result) {
		// The text is compared because the player may have chosen another name meanwhile; this
		// answer must neither delete nor overwrite that one. After a failure the change stays
		// stored for the next call.
		if (!IsSuccess(result) || !IsMine(change) || Preferences::GetText(Waiting) != text) return;
		Preferences::Delete(Waiting);
		Apply(change);
	};
	APIHandler::SendPost(APIUserChangeProfile{change.name, change.avatarIndex, change.avatarUrl}, hear);
}

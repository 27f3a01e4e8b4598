#include "game/data/DataSyncUtils.h"
#include "engine/Contains.h"
#include "engine/Fields.h"
#include "engine/Log.h"
#include "engine/Preferences.h"

static const std::string ForcedEntry = "FORCE_CATE";
static std::map<std::string, DataSyncUtils::Changes> pending;

const std::vector<std::string>& DataSyncUtils::KeptKeys() {
	static const std::vector<std::string> keys{"dl_i", "dl_s", "dl_f", "remote_api_config", "country", "countryCode",
		"SyncUserId", "SyncUserName", "SyncFullName", "SyncLoginType", "SyncAllData", "FaceBookId", "FaceBookName",
		"FaceBookEmail", "FaceBookAvatarUrl", "SyncLastTime", "AvatarId", "SyncForceLastDeviceId", "onesignal_token",
		"onesignal_user_id", "FIRST_LAUNCH", "chat_lang", "IABTCF_AddtlConsent", "IABTCF_VendorConsents",
		"IABTCF_PurposeConsents", "IABTCF_VendorLegitimateInterests", "IABTCF_PurposeLegitimateInterests", "LAST_TIME_SHOW_CMP",
		"LAST_TIME_SHOW_CMP_LV_COUNT"};
	return keys;
}

static bool IsIgnored(const std::string& category, const std::string& key) {
	auto& kept = DataSyncUtils::KeptKeys();
	return category == "evt_popup_s" || Contains(kept, category) || Contains(kept, key);
}

void DataSyncUtils::AddChangedKey(const std::string& cateId, const std::string& k, Json v) {
	if (IsIgnored(cateId, k)) return;
	Changes& changes = pending[cateId];
	changes.ch[k] = std::move(v);
	std::erase(changes.del, k);
}
void DataSyncUtils::AddDeletedKey(const std::string& cateId, const std::string& k) {
	if (IsIgnored(cateId, k)) return;
	Changes& changes = pending[cateId];
	if (!Contains(changes.del, k)) changes.del.push_back(k);
	changes.ch.erase(k);
}
const std::map<std::string, DataSyncUtils::Changes>& DataSyncUtils::Pending() { return pending; }

static std::vector<std::string>& Forced() {
	static std::optional<std::vector<std::string>> list;
	if (list) return *list;
	list.emplace();
	std::string text = Preferences::GetText(ForcedEntry);
	if (!text.empty()) Guarded(nullptr, "LoadCategoryForceSet", [&] { FromJson(text, *list, ForcedEntry); });
	return *list;
}
const std::vector<std::string>& DataSyncUtils::GetListCategoryForceSet() { return Forced(); }
bool DataSyncUtils::IsCategoryForceSet(const std::string& category) { return Contains(Forced(), category); }
void DataSyncUtils::AddCategoryForceSet(const std::string& category) {
	if (IsCategoryForceSet(category)) return;
	Forced().push_back(category);
	Preferences::SetText(ForcedEntry, ToJson(Forced()));
}
void DataSyncUtils::ClearCategoryForceSet() {
	Forced().clear();
	Preferences::SetText(ForcedEntry, "[]");
}

bool DataSyncUtils::IsNeedSync() { return !pending.empty() || !Forced().empty(); }
void DataSyncUtils::ClearSyncDatas() {
	pending.clear();
	ClearCategoryForceSet();
}

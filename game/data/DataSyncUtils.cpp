/*
 * Collects what the server has yet to learn and exchanges whole saves with it. Single changes wait
 * in memory by category until TakeChanges turns them into values, while categories to be replaced
 * as a whole are listed in the save and outlast a restart. In the other direction SaveData checks
 * a received save completely, keeps a copy of the present one, writes the entries and makes every
 * store read again. The list of kept keys guards both directions: such entries are neither sent
 * nor overwritten or deleted.
 */
#include "game/data/DataSyncUtils.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "game/data/DataManager.h"
#include "game/data/DataUpgrade.h"

static const std::string ForcedEntry = "FORCE_CATE";
static std::map<std::string, DataSyncUtils::Changes> pending;
// Empty means not read yet, which differs from a list that was read and holds nothing.
static std::optional<std::vector<std::string>> forced; // read on first use

// Entries that belong to the device or the login rather than to the progress. Whatever is missing
// here is erased when another save takes over.
std::vector<std::string>& DataSyncUtils::KeptKeys() {
	static std::vector<std::string> keys{"dl_i", "dl_s", "dl_f", "remote_api_config", "country", "countryCode", "SyncUserId",
		"SyncUserName", "SyncFullName", "SyncLoginType", "SyncAllData", "FaceBookId", "FaceBookName", "FaceBookEmail",
		"FaceBookAvatarUrl", "SyncLastTime", "AvatarId", "SyncForceLastDeviceId", "onesignal_token", "onesignal_user_id",
		"FIRST_LAUNCH", "chat_lang", "IABTCF_AddtlConsent", "IABTCF_VendorConsents", "IABTCF_PurposeConsents",
		"IABTCF_VendorLegitimateInterests", "IABTCF_PurposeLegitimateInterests", "LAST_TIME_SHOW_CMP",
		"LAST_TIME_SHOW_CMP_LV_COUNT", "SyncDeviceId", "Language", "KeySound", "KeyMusic"};
	return keys;
}

static bool IsIgnored(const std::string& category, const std::string& key) {
	auto& kept = DataSyncUtils::KeptKeys();
	// Of the popup store only the texts are held back. The key is tested as well as the category,
	// so a kept name is ignored inside any store.
	return category == "evt_popup_s" || Contains(kept, category) || Contains(kept, key);
}

void DataSyncUtils::AddChangedKey(const std::string& cateId, const std::string& k, Json v) {
	if (IsIgnored(cateId, k)) return;
	Changes& changes = pending[cateId];
	// What is kept is a function that makes the value, not the value itself. Several changes to
	// one key thus end as one entry.
	changes.ch[k] = std::move(v);
	// A key is either changed or deleted, never both: the later call wins, here and in
	// AddDeletedKey.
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
	if (forced) return *forced;
	// Set before parsing, so a damaged entry isn't read again at each call.
	forced.emplace();
	std::string text = Preferences::GetText(ForcedEntry);
	if (!text.empty()) Guarded(nullptr, "LoadCategoryForceSet", [&] { FromJson(text, *forced, ForcedEntry); });
	return *forced;
}
const std::vector<std::string>& DataSyncUtils::GetListCategoryForceSet() { return Forced(); }
bool DataSyncUtils::IsCategoryForceSet(const std::string& category) { return Contains(Forced(), category); }
void DataSyncUtils::AddCategoryForceSet(const std::string& category) {
	// The list is written to the save only when it grows.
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
void DataSyncUtils::Forget() {
	pending.clear();
	// Makes the next use read the list from the save, which may have been replaced meanwhile.
	forced.reset();
}

std::map<std::string, DataSyncUtils::SentChanges> DataSyncUtils::TakeChanges() {
	std::map<std::string, SentChanges> taken;
	// The queue is emptied before the values are made, so whatever is added from then on waits for
	// the next batch. Values are those of this moment: a counter set to 3 and then to 5 is sent
	// once, as 5, if its function reads the store.
	for (auto& [category, changes] : std::exchange(pending, {})) {
		SentChanges& sent = taken[category];
		for (auto& [key, make] : changes.ch) sent.ch[key] = {make()};
		sent.del = changes.del;
	}
	return taken;
}
std::vector<std::string> DataSyncUtils::TakeCategoryForceSet() {
	// A copy, since clearing empties the list behind the reference.
	auto taken = Forced();
	if (!taken.empty()) ClearCategoryForceSet();
	return taken;
}

PlayerData DataSyncUtils::GetPlayerData(const std::vector<std::string>& categories) {
	PlayerData data;
	for (auto& category : categories) {
		if (IsIgnored(category, category)) continue;
		// A category without an entry is sent as an empty object.
		std::string text = Preferences::GetText(category, "{}");
		std::map<std::string, JsonText> values;
		// One that is damaged isn't sent: the server's copy may be better.
		Guarded(nullptr, category.c_str(), [&] {
			FromJson(text, values, category);
			data[category] = {text};
		});
	}
	return data;
}
PlayerData DataSyncUtils::GetAllPlayerDataDict() {
	std::vector<std::string> categories;
	for (auto store : DataManager::Get().GetAllSynced())
		for (auto& key : {store->GetIntKey(), store->GetFloatKey(), store->GetStringKey(), store->GetObjectKey()})
			categories.push_back(key);
	return GetPlayerData(categories);
}

// ---- another save

// Upgrades come as records, or as the lists in which single ones are sent.
static std::string GetUpgradeNewDataJson(const Json& upgrades) {
	std::map<int, UpgradeModel> records;
	for (auto& value : upgrades) {
		UpgradeModel record;
		if (value.is_object())
			FromJson(value.dump(), record, "upgrade");
		else if (value.is_array() && value.size() > 3)
			record = {value[0].get<int>(), value[1].get<int>(), value[2].is_null() ? "" : value[2].get<std::string>(),
				value[3].is_null() ? 0 : value[3].get<int>(), value.size() > 4 ? value[4].get<int>() : 0};
		else
			continue;
		// If an id occurs twice, the last one stays.
		records[record.id] = record;
	}
	return ToJson(records);
}

// Throws if a store couldn't read it later.
template <class T> static void CheckValues(const std::string& category, const std::string& text) {
	std::map<std::string, T> values;
	FromJson(text, values, category);
}

// Nothing is touched before all of it was read.
static PlayerData Read(const std::string& text) {
	Json all = ParseJson(text, "save of the server");
	// The save may arrive as a JSON string that contains the real object, so it is unwrapped once.
	if (all.is_string()) all = ParseJson(all.get<std::string>(), "save of the server");
	// The whole numbers of the currency store must be there and not empty; otherwise an empty
	// answer could wipe the player's progress.
	if (!all.is_object() || !all.contains("cr_i") || !all["cr_i"].is_object() || all["cr_i"].empty())
		throw std::invalid_argument("the save of the server holds nobody's progress");
	PlayerData categories;
	for (auto& [name, values] : all.items()) {
		if (!values.is_object()) throw std::invalid_argument("the save of the server is damaged: " + name);
		// The suffix tells the type, as in DataItemBase. Kept entries are checked too, though they
		// are left out of the result.
		if (name.ends_with("_i")) CheckValues<int>(name, values.dump());
		if (name.ends_with("_f")) CheckValues<float>(name, values.dump());
		if (name.ends_with("_s")) CheckValues<std::string>(name, values.dump());
		if (!Contains(DataSyncUtils::KeptKeys(), name))
			categories[name] = {name.ends_with("_upgr") ? GetUpgradeNewDataJson(values) : values.dump()};
	}
	return categories;
}

static void DeleteAll() {
	for (auto& name : Preferences::Names())
		if (!Contains(DataSyncUtils::KeptKeys(), name)) Preferences::Delete(name);
}
static void ReloadGameData() {
	DataSyncUtils::Forget();
	DataManager::Get().ReloadAll();
}

static const std::string IsCopy = "IsCopy";
static bool KeepCopy() {
	// The mark stands only while the copy is made, so the copy carries it and the running save
	// doesn't. Finding it later means that the copy was brought back.
	Preferences::SetInt(IsCopy, 1);
	bool kept = Preferences::KeepBefore();
	DataSyncUtils::ForgetCopy();
	return kept;
}
bool DataSyncUtils::WasBroughtBack() { return Preferences::GetInt(IsCopy); }
void DataSyncUtils::ForgetCopy() { Preferences::Delete(IsCopy); }

bool DataSyncUtils::SaveData(const JsonText& all, Others others) {
	PlayerData categories;
	Guarded(nullptr, "SaveData", [&] { categories = Read(all.text); });
	// An exception in Read leaves the categories empty. Without a copy nothing is changed either,
	// so false means that the save is as before.
	if (categories.empty() || !KeepCopy()) return false;
	// Must come before the writing, or it would delete the new entries. Otherwise, entries that
	// the received save doesn't name stay as they are.
	if (others == Others::Go) DeleteAll();
	for (auto& [name, values] : categories) Preferences::SetText(name, values.text);
	// The stores still hold the old values in memory and would write them back at their next
	// change.
	ReloadGameData();
	return true;
}
// Starts the progress anew under the same condition as SaveData: no copy, no deletion.
bool DataSyncUtils::DeleteAllKeyWithIgnore() {
	if (!KeepCopy()) return false;
	DeleteAll();
	ReloadGameData();
	return true;
}

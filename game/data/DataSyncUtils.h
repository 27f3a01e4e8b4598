#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>
#include "engine/Fields.h"

using PlayerData = std::map<std::string, JsonText>; // a save, or a part of it: categories and their values

// The changes of the save that the server doesn't know yet. A category is the name of one preference entry: "cr_i".
class DataSyncUtils {
public:
	using Json = std::function<std::string()>; // makes the value's JSON when the push is built, so later changes go along

	static void AddChangedKey(const std::string& cateId, const std::string& k, Json v);
	static void AddDeletedKey(const std::string& cateId, const std::string& k);

	// A category on this list is sent whole by the next push. The list survives a restart; the single changes don't.
	static void AddCategoryForceSet(const std::string& category);
	static void ClearCategoryForceSet();
	static bool IsCategoryForceSet(const std::string& category);
	static const std::vector<std::string>& GetListCategoryForceSet();

	// What a push sends. Both lists are empty then: who takes them answers for them.
	struct SentChanges {
		std::map<std::string, JsonText> ch;
		std::vector<std::string> del;
		FIELDS(ch, del)
	};
	static std::map<std::string, SentChanges> TakeChanges();
	static std::vector<std::string> TakeCategoryForceSet();
	static PlayerData GetPlayerData(const std::vector<std::string>& categories);
	static PlayerData GetAllPlayerDataDict(); // all that the server keeps, also what is still empty

	// A save from the server takes the place of the categories that it names, or of the whole save, in one frame. Before, the old one is
	// copied. False, and nothing has changed, if there is no use in it, or no room for the copy.
	enum class Others { Stay, Go };
	static bool SaveData(const JsonText& all, Others others);
	static bool DeleteAllKeyWithIgnore(); // a new game; what belongs to the device stays
	static bool WasBroughtBack();         // this save is such a copy: the player wanted it back
	static void ForgetCopy();             // it is a save like others again

	static bool IsNeedSync();
	static void ClearSyncDatas();
	static void Forget(); // another save is open

	struct Changes {
		std::map<std::string, Json> ch;
		std::vector<std::string> del; // a key is in one of the two at most
	};
	static const std::map<std::string, Changes>& Pending();

	// Preference entries that are never sent, and that a wipe of the save keeps. Features add their own when they are registered.
	static std::vector<std::string>& KeptKeys();
};

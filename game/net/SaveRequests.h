// How the save gets to the server and back, category by category.
#pragma once
#include "game/data/DataSyncUtils.h"
#include "game/net/APIResultBase.h"

struct APIUploadResult : APIResultBase {
	std::string last_time_sync; // by the server's clock; never the same twice
	FIELDS(last_time_sync)
};

// Single values of some categories.
struct APIMergeClientData : std::map<std::string, DataSyncUtils::SentChanges> {
	static constexpr const char* protocol = "player/merge_client_data";
	using Result = APIUploadResult;
};
// Whole categories. Others stay as they are.
struct APISetClientData : PlayerData {
	static constexpr const char* protocol = "player/set_client_data";
	using Result = APIUploadResult;
};
// All that this game knows.
struct APISetClientDataForce : PlayerData {
	static constexpr const char* protocol = "player/set_client_data_force";
	using Result = APIUploadResult;
};

// The result's `data` is what DataSyncUtils::SaveData takes.
struct APIGetClientData {
	static constexpr const char* protocol = "player/get_client_data";
	using Result = APIResultBase;
	std::vector<std::string> keys; // none: all
	FIELDS(keys)
};

/*
 * Reads the file anew at each call and cuts one top-level document out of it.
 */
#include "game/base/RemoteConfig.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"

std::string RemoteConfig::GetValue(const std::string& key) {
	// A missing file counts as one without documents.
	std::string text = Files::Read(App::DataFolder() + "remote_config.json").value_or("{}");
	try {
		Json documents = ParseJson(text, "remote_config.json");
		return documents.contains(key) ? documents[key].dump() : "";
	} catch (const std::exception&) { return text; }
}

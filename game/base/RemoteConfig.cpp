#include "game/base/RemoteConfig.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"

std::string RemoteConfig::GetValue(const std::string& key) {
	std::string value;
	Guarded(nullptr, "remote config", [&] {
		std::optional<std::string> text = Files::Read(App::DataFolder() + "remote_config.json");
		Json documents = text ? ParseJson(*text, "remote_config.json") : Json();
		if (documents.contains(key)) value = documents[key].dump();
	});
	return value;
}

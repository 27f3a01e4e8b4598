#pragma once
#include <string>

// Documents that whoever runs the game can change without a new version: where its servers are, what to download. They stand in the
// file remote_config.json in the player's data folder, if there is one: {"remote_db_android_live": {...}}
namespace RemoteConfig {
std::string GetValue(
	const std::string& key); // JSON; empty if there is none. Of a damaged file all of it: that can't be parsed either.
}

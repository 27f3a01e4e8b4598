/*
 * Remembers in the download store which version of a file the device has, and tells whether it is
 * too old.
 */
#include "game/data/ModelDownload.h"
#include "game/data/DataManager.h"

int DownloadDefine::VersionOf(const ModelDownload& file) { return DataManager::Get().download.GetInt(file.file_key); }
void DownloadDefine::SetKeyDownload(const ModelDownload& file) {
	if (!file.file_key.empty()) DataManager::Get().download.SetInt(file.file_key, file.version);
	for (auto& key : file.list_key) DataManager::Get().download.SetInt(key, file.version);
}
bool DownloadDefine::CheckFileIsForce(const ModelDownload& file) {
	// With 5 required, version 3 is too old, but 0 isn't: nothing was downloaded.
	return VersionOf(file) > 0 && VersionOf(file) < file.require_version;
}

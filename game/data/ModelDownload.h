#pragma once
#include "engine/Fields.h"

// A file on the server, and where it belongs on this device.
struct ModelDownload {
	std::string file_key; // its version on the device stands under this name in the download store
	std::string file_name;
	std::string path_download; // the whole address
	std::string path_save;     // a folder below the game's data
	int version = 0;
	int require_version = 0; // play may not go on with an older one; 0: with any
	int is_zip = 0;          // 1: unpacked into path_save
	int hotel_id = 0;        // the hotel whose assets it holds
	std::string property = "normal";
	std::vector<std::string> list_key; // further names that get the version
	FIELDS(file_key, file_name, path_download, path_save, version, require_version, is_zip, hotel_id, property, list_key)
};

namespace DownloadDefine {
constexpr int DefaultVersion = 10205000; // of the content that came with the game

int VersionOf(const ModelDownload& file); // the one on this device; 0: it was never downloaded
void SetKeyDownload(const ModelDownload& file);
bool CheckFileIsForce(const ModelDownload& file); // the copy on this device is too old to play on
}

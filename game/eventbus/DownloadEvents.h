// What the bus says about downloads.
#pragma once
#include <string>

struct BundleDownloadingEvent {
	int hotel_id = 0;
	float progress = 0; // percent
};
struct BundleDownloadCompleted {
	int hotel_id = 0;
};
struct BundleDownloadError {
	int hotel_id = 0;
};

struct FileDownloadingEvent {
	std::string fileKey;
	float progress = 0; // 0 to 1
};
struct FileDownloadFinishEvent { // a file that is unpacked: once unpacked
	std::string fileKey;
};
struct FileDownloadErrorEvent {
	std::string fileKey;
};

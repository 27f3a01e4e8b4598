#pragma once
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <zip.h>

// Writes an archive; its entries aren't packed, so that a test finds them in there.
inline void WriteZip(
	const std::string& archive, const std::vector<std::pair<std::string, std::string>>& entries, mode_t kind = S_IFREG) {
	zip_t* zip = zip_open(archive.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
	for (auto& [name, bytes] : entries) {
		auto at = zip_file_add(zip, name.c_str(), zip_source_buffer(zip, bytes.data(), bytes.size(), 0), 0);
		ASSERT_GE(at, 0);
		zip_set_file_compression(zip, at, ZIP_CM_STORE, 0);
		zip_file_set_external_attributes(zip, at, 0, ZIP_OPSYS_UNIX, (kind | 0644) << 16);
	}
	ASSERT_EQ(zip_close(zip), 0);
}

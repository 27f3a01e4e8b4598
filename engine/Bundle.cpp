/*
 * Unpacks a zip in two stages. `UnpackAll` checks and writes every entry into a folder beside the
 * archive, and only then does `Unpack` move the files to their destination. The helpers report
 * trouble by exceptions, which `Unpack` turns into a line in the log and false.
 */
#include "engine/Bundle.h"
#include <filesystem>
#include <sys/stat.h>
#include <zip.h>
#include "engine/Contains.h"
#include "engine/Files.h"
#include "engine/Log.h"

namespace fs = std::filesystem;

// More than any bundle has; an archive can claim anything.
static constexpr zip_int64_t MostEntries = 10'000;
// Counted over all entries, unpacked.
static constexpr zip_uint64_t MostBytes = 500'000'000;

namespace {
struct Closing {
	// Closes without writing anything back, as the archive is only read.
	void operator()(zip_t* archive) const { zip_discard(archive); }
	void operator()(zip_file_t* entry) const { zip_fclose(entry); }
};
using Archive = std::unique_ptr<zip_t, Closing>;
using Entry = std::unique_ptr<zip_file_t, Closing>;
}

static Archive OpenArchive(const std::string& path) {
	int code = 0;
	Archive archive(zip_open(path.c_str(), ZIP_RDONLY, &code));
	if (archive) return archive;
	zip_error_t error;
	zip_error_init_with_code(&error, code);
	// The text belongs to `error`, so it is copied before that is released.
	std::string text = zip_error_strerror(&error);
	zip_error_fini(&error);
	throw std::runtime_error(text);
}

static void CheckName(zip_t* archive, zip_int64_t index, const fs::path& name) {
	zip_uint8_t system = 0;
	zip_uint32_t attributes = 0;
	zip_file_get_external_attributes(archive, index, 0, &system, &attributes);
	// Archives made on Unix keep the file's mode in the upper 16 bits: 0xA1FF0000 gives 0xA1FF,
	// octal 120777, a link.
	if (system == ZIP_OPSYS_UNIX && S_ISLNK(attributes >> 16)) throw std::runtime_error(name.string() + " is a link");
	if (name.is_absolute() || Contains(name, "..")) throw std::runtime_error(name.string() + " lies outside of the folder");
}

static std::string ReadEntry(zip_t* archive, const zip_stat_t& about) {
	std::string bytes(about.size, '\0');
	Entry entry(zip_fopen_index(archive, about.index, 0));
	size_t length = 0;
	// `count` starts at 1 only to enter the loop. A read gives 0 at the end and -1 on failure;
	// both end it, and the -1 isn't added to `length`.
	for (zip_int64_t count = 1; entry && count > 0 && length < bytes.size(); length += std::max<zip_int64_t>(count, 0))
		count = zip_fread(entry.get(), bytes.data() + length, bytes.size() - length);
	char beyond; // at the end the checksum is compared
	if (!entry || length < bytes.size() || zip_fread(entry.get(), &beyond, 1) != 0)
		throw std::runtime_error(std::string(about.name) + " is damaged");
	return bytes;
}

// Gives the names of the files.
static std::vector<std::string> UnpackAll(zip_t* archive, const std::string& folder) {
	std::vector<std::string> names;
	zip_int64_t count = zip_get_num_entries(archive, 0);
	if (count > MostEntries) throw std::runtime_error("too many entries");
	zip_uint64_t total = 0;
	for (zip_int64_t i = 0; i < count; ++i) {
		zip_stat_t about;
		if (zip_stat_index(archive, i, 0, &about) != 0) throw std::runtime_error("an entry is damaged");
		std::string name = about.name;
		CheckName(archive, i, name);
		if (name.ends_with('/')) continue; // folders come with their files
		// Compared with what is left, as a sum could overflow with a huge claimed size. With
		// 499,999,000 bytes counted, an entry of 1,001 is refused. This comes before `ReadEntry`
		// reserves that much memory.
		if (about.size > MostBytes - total) throw std::runtime_error("too large");
		total += about.size;
		if (!Files::Write(folder + "/" + name, ReadEntry(archive, about))) throw std::runtime_error("the disk refuses it");
		names.push_back(name);
	}
	return names;
}

bool Bundle::Unpack(const std::string& archive, const std::string& folder) {
	std::string fresh = archive + ".unpacking";
	std::error_code ignored;
	bool whole = false;
	try {
		// An earlier run that was interrupted may have left files here.
		fs::remove_all(fresh);
		for (auto& name : UnpackAll(OpenArchive(archive).get(), fresh)) {
			fs::path place = fs::path(folder) / name;
			fs::create_directories(place.parent_path());
			// Replaces a file of the same name. A rename can't cross file systems, so the archive
			// has to lie on the same one as `folder`.
			fs::rename(fresh + "/" + name, place);
		}
		whole = true;
	} catch (const std::exception& e) { Log::Error(archive + " can't be unpacked: " + e.what()); }
	// Outside of the try block, so it takes the form that doesn't throw on a disk error.
	fs::remove_all(fresh, ignored);
	return whole;
}

/*
 * Unpacks archives over a folder of hotels and checks that a hotel is replaced as a whole or not
 * at all. Each test starts with two old hotels; Pack makes an archive and Overwrite damages it.
 * The good case runs in the background, with its result handed over while the world steps, and the
 * bad ones go through ExpectRefused, which looks for any trace left on disk.
 */
#include "engine/Bundle.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <thread>
#include <unistd.h>
#include "engine/Background.h"
#include "engine/Files.h"
#include "engine/World.h"
#include "tests/ZipFile.h"

namespace fs = std::filesystem;

struct BundleTest : testing::Test {
	std::string folder = testing::TempDir() + "pebble-bay-bundle-" + std::to_string(getpid());
	std::string archive = folder + "/bundle.zip", target = folder + "/hotels";
	void SetUp() override {
		// Clears what an interrupted run may have left under the same process id.
		fs::remove_all(folder);
		Log::ClearErrors();
		Files::Write(target + "/1/levels.json", "old");
		// No archive here contains hotel 2, so it has to survive.
		Files::Write(target + "/2/levels.json", "another hotel");
	}
	void TearDown() override { fs::remove_all(folder); }

	// The kind is written into the entries: with S_IFLNK they are symbolic links, and their text
	// is the path they point to.
	void Pack(const std::vector<std::pair<std::string, std::string>>& entries, mode_t kind = S_IFREG) {
		WriteZip(archive, entries, kind);
	}
	// Writes over bytes without changing the length, so the positions noted in the archive stay
	// right. The distance counts from the beginning of the text found, which has to occur in the
	// archive.
	void Overwrite(const std::string& after, size_t distance, const std::string& bytes) {
		std::string all = *Files::Read(archive);
		Files::Write(archive, all.replace(all.find(after) + distance, bytes.size(), bytes));
	}
	void ExpectRefused() {
		EXPECT_FALSE(Bundle::Unpack(archive, target));
		EXPECT_FALSE(Log::Errors().empty());
		Log::ClearErrors();
		EXPECT_EQ(Files::Read(target + "/1/levels.json"), "old");
		EXPECT_FALSE(fs::exists(folder + "/outside"));
		// The six are the archive, the hotels folder, two hotel folders and a file in each.
		EXPECT_EQ(std::distance(fs::recursive_directory_iterator(folder), {}), 6); // nothing is left over
	}
};

TEST_F(BundleTest, AWholeSetReplacesTheOldOne) {
	Pack({{"1/levels.json", "new"}, {"1/art/hotel.pixels", std::string(100'000, 'x')}, {"1/empty", ""}});
	World world;
	int told = 0;
	// Adds 1 for success and 100 for failure, so exactly 1 at the end means a single call with a
	// good result. The handle has to be kept, as letting go of it cancels the call.
	auto work = Background::Run([this] { return Bundle::Unpack(archive, target); }, [&](bool whole) { told += whole ? 1 : 100; });
	auto dropped = Background::Run([] { return true; }, [&](bool) { told = 1000; });
	dropped = nullptr;
	// Results come only when the world steps, not from the other thread.
	EXPECT_EQ(told, 0);
	// The work takes real time, so each step is followed by a short sleep, 5000 times at most.
	for (int i = 0; i < 5000 && !told; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1))) world.Step(.01);
	// Gives a second or a cancelled call the chance to show up.
	for (int i = 0; i < 3; ++i) world.Step(.01);
	EXPECT_EQ(told, 1);
	EXPECT_EQ(Files::Read(target + "/1/levels.json"), "new");
	EXPECT_EQ(Files::Read(target + "/1/art/hotel.pixels"), std::string(100'000, 'x'));
	EXPECT_EQ(Files::Read(target + "/1/empty"), "");
	EXPECT_EQ(Files::Read(target + "/2/levels.json"), "another hotel");
}

TEST_F(BundleTest, WhatIsDamagedOrUnsafeReplacesNothing) {
	for (std::string name : {"../outside", "1/../../outside", "/tmp/outside", "1/levels.json/x"}) {
		SCOPED_TRACE(name);
		// The good entry comes first, so a refusal at the second must not leave the first one in
		// place. In the last case levels.json would have to be a file and a folder at once.
		Pack({{"1/levels.json", "new"}, {name, "x"}});
		ExpectRefused();
	}
	Pack({{"1/levels.json", "/etc/passwd"}}, S_IFLNK);
	ExpectRefused();

	Pack({{"1/levels.json", "new"}, {"1/upgrades.json", "damaged"}});
	// One changed letter, and the contents no longer match the checksum in the archive.
	Overwrite("damaged", 0, "D");
	ExpectRefused();
	Pack({{"1/levels.json", "new"}});
	// 24 bytes into an entry of the zip's directory stands the unpacked size, lowest byte first.
	Overwrite("PK\1\2", 24, "\xff\xff\xff\x7f"); // claims to hold 2 GB
	ExpectRefused();
	Pack({{"1/levels.json", "new"}});
	// A zip has its directory at the end, and 60 bytes don't reach that far.
	Files::Write(archive, Files::Read(archive)->substr(0, 60));
	ExpectRefused();
}

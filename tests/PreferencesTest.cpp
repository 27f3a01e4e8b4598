/*
 * Drives the save store through real files in a temporary folder, and mostly judges it by what a
 * later opening reads back. Damage is made by killing a forked game in mid-frame, overwriting
 * bytes, capping file sizes or taking permissions away. The store is one shared state, so a test
 * must close it before it alters the files underneath or lets another process use them.
 */
#include "engine/Preferences.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <random>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include "engine/Files.h"
#include "engine/World.h"

namespace fs = std::filesystem;

struct Saving : testing::Test {
	// The process id keeps test runs that go on side by side out of each other's folders.
	std::string folder = testing::TempDir() + "pebble-bay-save-" + std::to_string(getpid());
	World world;
	void SetUp() override {
		fs::remove_all(folder);
		fs::create_directories(folder);
		Log::ClearErrors();
	}
	void TearDown() override {
		Preferences::Close();
		fs::remove_all(folder);
	}
	void Reopen() {
		// Closing first makes the values that follow come from the folder. A failed assertion
		// leaves only this helper, and the test goes on.
		Preferences::Close();
		ASSERT_TRUE(Preferences::Open(folder));
	}
};

TEST_F(Saving, ValuesSurvive) {
	Reopen();
	Preferences::SetInt("int", -7);
	Preferences::SetFloat("float", .1f);
	// In UTF-8 these are 2 + 1 + 3 = 6 bytes. The length must be given, as a plain literal would
	// end at the zero byte.
	Preferences::SetText("text", std::string("ß\0☕", 6));
	Preferences::SetText("large", std::string(500'000, 'x'));
	Preferences::SetText("gone", "soon");
	int made = 0;
	// The function counts its own calls: of a thousand functions under one key only one may run,
	// within the step, so the saved text is "1".
	for (int i = 0; i < 1000; ++i) Preferences::SetTextLater("later", [&made] { return std::to_string(++made); });
	world.Step(.1);
	EXPECT_EQ(made, 1);
	Preferences::Delete("gone");
	Reopen();
	EXPECT_EQ(Preferences::GetInt("int"), -7);
	EXPECT_EQ(Preferences::GetFloat("float"), .1f);
	EXPECT_EQ(Preferences::GetText("text"), std::string("ß\0☕", 6));
	EXPECT_EQ(Preferences::GetText("large").size(), 500'000u);
	EXPECT_EQ(Preferences::GetText("later"), "1");
	EXPECT_FALSE(Preferences::Has("gone"));
	EXPECT_EQ(Preferences::GetInt("text", 3), 3); // another kind
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(Saving, AnEqualValueWritesNothing) {
	Reopen();
	Preferences::SetText("a", "b");
	world.Step(.1);
	// Measured after the first value has reached SQLite's write-ahead log; another write would be
	// appended and make the file longer.
	auto size = fs::file_size(folder + "/save.db-wal");
	Preferences::SetText("a", "b");
	Preferences::SetTextLater("a", [] { return "b"; });
	world.Step(.1);
	EXPECT_EQ(fs::file_size(folder + "/save.db-wal"), size);
}

// The length jumps with each frame: 6 gives 60,000 letters and "6", 7 just "7", 8 gives 10,000
// letters and "8". The number at the end tells frames of equal length apart.
static std::string LargeText(int n) { return std::string(n % 7 * 10'000, 'x') + std::to_string(n); }

// A process that writes the number of each frame three times, and says so when the frame is over.
class KilledGame {
public:
	// The pipe must exist before the fork so that both sides share it. The parent then closes its
	// own writing end, else reading would wait forever once the child is dead.
	explicit KilledGame(const std::string& folder) {
		if (pipe(frames) != 0) throw std::runtime_error("no pipe");
		process = fork();
		if (process == 0) Play(folder);
		close(frames[1]);
	}
	~KilledGame() {
		Kill();
		close(frames[0]);
	}
	// Waits for the next number. When the child is dead and the pipe is empty it returns false and
	// leaves n at the last number read.
	bool Frame(int& n) { return read(frames[0], &n, sizeof n) == sizeof n; }
	// SIGKILL gives the child no chance to close its save. Waiting for its end ensures that its
	// locks are gone before the test opens the same folder.
	void Kill() {
		kill(process, SIGKILL);
		waitpid(process, nullptr, 0);
	}

private:
	// Must never return, or the child would go on running the parent's tests. Leaving by _exit
	// also skips the exit handlers copied from the parent.
	[[noreturn]] void Play(const std::string& folder) {
		World world;
		if (!Preferences::Open(folder)) _exit(1);
		// Goes on from the saved number, so the count rises across games that use one folder.
		for (int n = Preferences::GetInt("first");;) {
			Preferences::SetInt("first", ++n);
			Preferences::SetTextLater("large", [n] { return LargeText(n); });
			Preferences::SetInt("last", n);
			world.Step(.1);
			// Told only after the step, so each number the parent reads stands for a frame that
			// must already be saved.
			if (write(frames[1], &n, sizeof n) != sizeof n) _exit(1);
		}
	}
	int frames[2], process;
};

// All three values of a frame must survive together. The save may be ahead of what was told, as
// the kill can fall between saving and telling, but never behind.
TEST_F(Saving, AKilledProcessLosesNoFrame) {
	std::minstd_rand random(1);
	int told = 0;
	for (int i = 0; i < 20; ++i) {
		KilledGame game(folder);
		for (int wait = random() % 20; wait > 0 && game.Frame(told); --wait) {}
		// Up to 5 milliseconds more let the kill land at different points within a frame.
		usleep(random() % 5'000);
		game.Kill();
		// Numbers sent before the kill still lie in the pipe; the last of them is the frame that
		// must not be lost.
		while (game.Frame(told)) {}

		Reopen();
		int n = Preferences::GetInt("first");
		EXPECT_GE(n, told);
		EXPECT_EQ(Preferences::GetInt("last"), n);
		// Zero means that no frame was saved yet, so the text is missing, whereas LargeText(0)
		// would be "0".
		EXPECT_EQ(Preferences::GetText("large"), n ? LargeText(n) : "");
		Preferences::Close();
	}
	EXPECT_GT(told, 0);
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(Saving, ADamagedFileIsPutAsideForItsCopy) {
	auto overwrite = [](size_t at) { return [at](std::string save) { return save.replace(at, 3000, std::string(3000, '?')); }; };
	std::function<std::string(std::string)> damages[] = {overwrite(0), overwrite(5000),
		[](std::string save) { return save.substr(0, 10'000); }, [](std::string) { return ""; },
		[](std::string) { return "hello"; }};
	for (auto& damage : damages) {
		Reopen();
		// Makes the file long enough for the damage at 5000, as replace throws when it starts past
		// the end.
		Preferences::SetText("large", std::string(100'000, 'x'));
		Preferences::SetInt("coins", 5);
		Reopen(); // a good start
		Preferences::Close();
		std::string file = folder + "/save.db", damaged = damage(*Files::Read(file));
		Files::Write(file, damaged);
		Log::ClearErrors();

		Reopen();
		EXPECT_EQ(Preferences::GetInt("coins"), 5);
		ASSERT_EQ(Log::Errors().size(), 1u);
		EXPECT_NE(Log::Errors()[0].find("The save can't be read"), std::string::npos);
		EXPECT_EQ(Files::Read(file + ".damaged-1"), damaged);
		// Frees the name, so that the next round's file is number 1 again.
		fs::remove(file + ".damaged-1");
		Preferences::SetInt("coins", 6);
		Reopen();
		EXPECT_EQ(Preferences::GetInt("coins"), 6);
	}
}

TEST_F(Saving, ADamagedCopyIsKeptToo) {
	Files::Write(folder + "/save.db", "hello");
	Files::Write(folder + "/save.db.copy", "you");
	Reopen();
	EXPECT_EQ(Files::Read(folder + "/save.db.damaged-1"), "hello");
	EXPECT_EQ(Files::Read(folder + "/save.db.damaged-2"), "you");
	Preferences::SetInt("coins", 1);
	Reopen();
	EXPECT_EQ(Preferences::GetInt("coins"), 1);
}

// Lowers the size to which this process may grow a file. Writing past it would raise a deadly
// signal; with that ignored, the write just fails. Only the soft limit changes, so the destructor
// may raise it again.
struct FullDisk {
	rlimit before{};
	explicit FullDisk(rlim_t room = 0) { // in bytes, for each file
		signal(SIGXFSZ, SIG_IGN);
		getrlimit(RLIMIT_FSIZE, &before);
		rlimit small{room, before.rlim_max};
		setrlimit(RLIMIT_FSIZE, &small);
	}
	~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
};
TEST_F(Saving, AFullDiskForgetsNothing) {
	int frame = 0;
	{
		KilledGame killed(folder);
		ASSERT_TRUE(killed.Frame(frame));
	}
	{
		FullDisk disk;
		ASSERT_TRUE(Preferences::Open(folder));
		EXPECT_GE(Preferences::GetInt("last"), frame);
		size_t errors = Log::Errors().size();
		EXPECT_GT(errors, 0u);
		Preferences::SetInt("coins", 2);
		for (int i = 0; i < 3; ++i) {
			// Each length differs, so every frame has something new to write; the last, 100,002,
			// is the one expected after the disk has room again.
			Preferences::SetText("large", std::string(100'000 + i, 'x'));
			world.Step(.1);
		}
		EXPECT_EQ(Log::Errors().size(), errors); // not one a frame
		EXPECT_EQ(Preferences::GetInt("coins"), 2);
	}
	EXPECT_TRUE(Preferences::IsFailing());
	// Six seconds of game time, within which the store must try again by itself and succeed.
	for (int i = 0; i < 60; ++i) world.Step(.1);
	EXPECT_FALSE(Preferences::IsFailing());
	Reopen();
	EXPECT_EQ(Preferences::GetInt("coins"), 2);
	EXPECT_EQ(Preferences::GetText("large").size(), 100'002u);
}

// The log of what changed grows until the disk is full, though the save itself is small.
TEST_F(Saving, ADiskThatFillsUpWhileOnePlaysKeepsAll) {
	for (int room : {80'000, 120'000, 200'000}) {
		Reopen();
		{
			FullDisk disk(room);
			Log::ClearErrors();
			for (int level = 1; level <= 200; ++level) {
				Preferences::SetInt("level", level);
				world.Step(.1);
			}
			EXPECT_LE(Log::Errors().size(), 1u);
			while (!Preferences::IsFailing()) { // the end comes just when nothing fits any more
				Preferences::SetInt("level", Preferences::GetInt("level") + 1);
				Preferences::Commit();
			}
			int level = Preferences::GetInt("level");
			Preferences::Close();
			// Opened while the limit still holds: even the level whose commit failed must outlast
			// closing.
			ASSERT_TRUE(Preferences::Open(folder));
			EXPECT_EQ(Preferences::GetInt("level"), level) << room;
		}
	}
}

// Nothing is read-only for root, so that tests of it play as somebody else.
struct Nobody {
	// Only the effective user changes, so root can come back at the end. Anyone else stays who
	// they are.
	uid_t me = geteuid();
	Nobody() { EXPECT_EQ(seteuid(me ? me : 65534), 0); }
	~Nobody() {
		EXPECT_EQ(seteuid(me), 0);
		prctl(PR_SET_DUMPABLE, 1); // the search for leaks needs it
	}
};

TEST_F(Saving, AReadOnlyFolderShowsWhatAKilledGameWroteLast) {
	int frame = 0;
	{
		KilledGame game(folder);
		while (frame < 5) ASSERT_TRUE(game.Frame(frame));
	}
	for (auto& entry : fs::directory_iterator(folder)) fs::permissions(entry, fs::perms(0444));
	fs::permissions(folder, fs::perms(0555));
	{
		Nobody player;
		EXPECT_TRUE(Preferences::Open(folder));
		EXPECT_GE(Preferences::GetInt("last"), frame);
		Preferences::Close();
	}
	fs::permissions(folder, fs::perms(0755));
}

TEST_F(Saving, ASaveThatCantBeReadForNowStaysAsItIs) {
	Reopen();
	Preferences::SetInt("coins", 1);
	Preferences::Close();
	// Anyone may rename files here, so the unreadable save could be put aside. The test shows that
	// it isn't.
	fs::permissions(folder, fs::perms(0777));
	fs::permissions(folder + "/save.db", fs::perms(0));
	{
		Nobody player;
		EXPECT_THROW(Preferences::Open(folder), std::exception);
	}
	fs::permissions(folder + "/save.db", fs::perms(0644));
	EXPECT_FALSE(fs::exists(folder + "/save.db.damaged-1"));
	Reopen();
	EXPECT_EQ(Preferences::GetInt("coins"), 1);
}

// Else the game would begin anew, and nothing of it would last.
TEST_F(Saving, WithoutItsFolderTheGameDoesntStart) {
	Reopen();
	Preferences::SetInt("coins", 1);
	Preferences::Close();
	fs::permissions(folder, fs::perms(0)); // nobody sees what is in it
	{
		Nobody player;
		EXPECT_THROW(Preferences::Open(folder), std::exception);
	}
	fs::permissions(folder, fs::perms(0755));
	Reopen();
	EXPECT_EQ(Preferences::GetInt("coins"), 1);
	Preferences::Close();

	// Three hopeless places: a damaged save that can't be moved aside, a folder where no save can
	// be created, and a path that is no folder. They must be made before the folder becomes
	// read-only.
	std::string damaged = folder + "/save.db", empty = folder + "/empty", aFile = folder + "/file";
	Files::Write(damaged, "hello");
	Files::Write(aFile, "hello");
	fs::create_directory(empty);
	fs::permissions(folder, fs::perms(0555));
	fs::permissions(empty, fs::perms(0555));
	{
		Nobody player;
		for (auto& place : {folder, empty, aFile}) EXPECT_THROW(Preferences::Open(place), std::exception) << place;
	}
	EXPECT_THROW(Preferences::Open(aFile), std::exception); // whoever plays
	fs::permissions(folder, fs::perms(0755));
	EXPECT_EQ(Files::Read(damaged), "hello");
}

TEST_F(Saving, AReadOnlyFolderIsReadAndTriedAgain) {
	Reopen();
	Preferences::SetInt("coins", 1);
	Preferences::Close();
	fs::permissions(folder, fs::perms(0555));
	fs::permissions(folder + "/save.db", fs::perms(0444));
	{
		Nobody player;
		EXPECT_TRUE(Preferences::Open(folder));
		EXPECT_EQ(Preferences::GetInt("coins"), 1);
		Preferences::SetInt("coins", 2);
		world.Step(.1);
		EXPECT_FALSE(Log::Errors().empty());
	}
	fs::permissions(folder, fs::perms(0755));
	fs::permissions(folder + "/save.db", fs::perms(0644));
	// A change to another key, once writing is possible, must also bring the coins that failed
	// before.
	Preferences::SetInt("gems", 3);
	world.Step(.1);
	Reopen();
	EXPECT_EQ(Preferences::GetInt("coins"), 2);
}

TEST_F(Saving, OnlyOneProcessUsesASave) {
	KilledGame game(folder);
	int frame = 0;
	// The first frame proves that the child holds the save. A save in use makes Open return false,
	// not throw.
	ASSERT_TRUE(game.Frame(frame));
	EXPECT_FALSE(Preferences::Open(folder));
	game.Kill();
	EXPECT_TRUE(Preferences::Open(folder));
}

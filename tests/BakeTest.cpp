/*
 * Runs the bake program as a process of its own on a small project in a temporary folder, and
 * judges it by its exit code, its output and the files it leaves. Write fills the content folder,
 * Start launches the program, ResultOf waits for it, and Assets reads back the results for
 * comparison. Bake does a whole run for the tests that need only one process at a time. Since the
 * folder lasts for a whole test, a second run meets what the first one left.
 */
#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include "engine/Atlas.h"

namespace fs = std::filesystem;
using Files = std::map<std::string, std::string>;

// A valid picture, for the tests in which the drawing itself doesn't matter.
static const std::string Circle =
	R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><circle r="20" fill="#2DB5A8"/></svg>)";

struct BakeTest : testing::Test {
	// The process id keeps test programs that run side by side out of each other's folder.
	fs::path folder = testing::TempDir() + "bake" + std::to_string(getpid());
	~BakeTest() { fs::remove_all(folder); }

	// Adds files or replaces them; those of earlier calls stay. Each stream is closed at the end
	// of its statement, so the text is on disk before a bake starts.
	void Write(const Files& files) {
		for (auto& [path, text] : files) {
			fs::path file = folder / "content" / path;
			fs::create_directories(file.parent_path());
			std::ofstream(file) << text;
		}
	}
	static std::string Read(const fs::path& file) {
		std::string text(fs::file_size(file), '\0');
		std::ifstream(file).read(text.data(), static_cast<std::streamsize>(text.size()));
		return text;
	}
	// Returns at once, while the program is still running; each process has to be handed to
	// ResultOf later. The name chooses the folder for the results, so one project can be baked
	// into two places.
	pid_t Start(const std::string& assets = "assets") {
		// Named strings, because the arguments are only pointers into them and have to hold until
		// the process is spawned.
		std::string project = folder, to = folder / assets, said = folder / "said";
		const char* arguments[] = {BAKE, project.c_str(), to.c_str(), nullptr};
		posix_spawn_file_actions_t actions;
		posix_spawn_file_actions_init(&actions);
		// Each start empties the file, so it tells of the latest run only. Appending keeps two
		// programs that run at once from writing over each other's lines.
		posix_spawn_file_actions_addopen(&actions, 1, said.c_str(), O_CREAT | O_TRUNC | O_WRONLY | O_APPEND, 0644);
		// Errors go where the output goes. This has to follow the line above, as the actions are
		// carried out in order.
		posix_spawn_file_actions_adddup2(&actions, 1, 2);
		pid_t process = 0;
		EXPECT_EQ(posix_spawn(&process, BAKE, &actions, nullptr, const_cast<char**>(arguments), environ), 0);
		posix_spawn_file_actions_destroy(&actions);
		return process;
	}
	// Waits for the end and gives the exit code, or -1 for a process that a signal ended. It also
	// clears the process away, so it can be called only once for each.
	static int ResultOf(pid_t process) {
		int status = 0;
		waitpid(process, &status, 0);
		return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
	}
	std::string Bake(int expected) {
		// The output is read only after the process has ended, when it is complete.
		EXPECT_EQ(ResultOf(Start()), expected);
		return Read(folder / "said");
	}
	// What the game can see.
	Files Assets(const std::string& name = "assets") {
		// The keys are paths relative to the folder, so that results from two folders can be
		// compared. Whatever lies in .bake is left out.
		Files files;
		for (auto entry = fs::recursive_directory_iterator(folder / name); entry != fs::recursive_directory_iterator(); ++entry)
			if (entry->path().filename() == ".bake")
				entry.disable_recursion_pending();
			else if (entry->is_regular_file())
				files[entry->path().lexically_relative(folder / name)] = Read(entry->path());
		return files;
	}
};

TEST_F(BakeTest, MakesOnlyWhatChanged) {
	Write({{"art/ui/dot.svg", Circle}, {"art/ui/emoji.json", R"({"cup": "☕"})"}, {"game_config/table_map.json", "[1]"},
		{"prefabs/parts/Dot.json", R"({"Image": "dot"})"}});
	Bake(0);
	AtlasData atlas;
	FromJson(Assets()["art/ui.json"], atlas);
	std::vector<std::string> names;
	for (auto& sprite : atlas.sprites) names.push_back(sprite.name);
	// A drawing becomes one sprite, but an emoji three: one under its own name and two with a size
	// added.
	EXPECT_EQ(names, (std::vector<std::string>{"dot", "cup", "cup@80", "cup@44"}));
	// Nothing has changed, so a second run has nothing to say.
	EXPECT_EQ(Bake(0), "");

	Write({{"game_config/table_map.json", "[2]"}, {"art/ui/dot.svg", Circle}}); // newer, but the same
	// The picture was written again with the same bytes and isn't mentioned: contents decide, not
	// the time of the file.
	EXPECT_EQ(Bake(0), "baked game_config: 1 tables\n");

	fs::remove_all(folder / "content/art");
	// The prefab has to let go of the picture in the same step, or the bake would fail over a
	// picture that is gone.
	Write({{"prefabs/parts/Dot.json", "{}"}});
	Bake(0);
	// Results whose sources are gone must go, too. The table and the prefab remain.
	EXPECT_EQ(Assets().size(), 2u);
	fs::remove(folder / "assets/prefabs/parts/Dot.json"); // somebody tidied up
	// The source is as it was, yet the result has to be made again because it isn't there.
	Bake(0);
	EXPECT_EQ(Assets().size(), 2u);
}

TEST_F(BakeTest, PutsManyLargePicturesOnSeveralPages) {
	// Two of these make a height of 1000, which fits into 1024; three would make 1500. So two
	// pages are expected.
	std::string large =
		R"(<svg xmlns="http://www.w3.org/2000/svg" width="4000" height="500"><circle r="20" fill="#2DB5A8"/></svg>)";
	Write({{"art/town/hill.svg", large}, {"art/town/lake.svg", large}, {"art/town/sky.svg", large}});
	Bake(0);
	std::set<std::string> names;
	AtlasData first;
	FromJson(Assets()["art/town.json"], first);
	// The loop reads both pages, so there is no point in going on with another number.
	ASSERT_EQ(first.pages, 2);
	for (int page = 1; page <= 2; ++page) {
		AtlasData atlas;
		FromJson(Assets()[PageOfAtlas("art/town", page) + ".json"], atlas);
		EXPECT_LE(atlas.height, 1024);
		for (auto& sprite : atlas.sprites) names.insert(sprite.name);
	}
	EXPECT_EQ(names, (std::set<std::string>{"hill", "lake", "sky"}));
}

TEST_F(BakeTest, NamesEveryFaultAtOnce) {
	// The English texts are the measure for some cases below: hello stands in a second file there,
	// and the German paid lacks the placeholder.
	Write({{"texts/en/shop.json", R"({"paid": "{[NUM]} coins", "hello": "Hello"})"}});
	struct Case {
		std::string file, text, error;
	} cases[] = {
		{"art/a/unclosed.svg", "<svg>\n<g></svg>", "art/a/unclosed.svg:2: "},
		{"art/a/colour.svg", "<svg>\n\n<path fill=\"tael\"/></svg>", "art/a/colour.svg:3: fill=\"tael\""},
		{"art/a/element.svg", "<svg><eclipse/></svg>", "art/a/element.svg:1: <eclipse>"},
		{"art/a/gradient.svg", "<svg><path fill=\"url(#sky)\"/></svg>", "art/a/gradient.svg:1: nothing has the id sky"},
		{"art/a/huge.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="9000" height="9"/>)", "art/a/huge.svg: "},
		{"art/a/emoji.json", R"({"thing": "no emoji"})", "art/a/emoji.json: thing: "},
		{"game_config/table_map.json", "[1, 2", "game_config/table_map.json: "},
		{"hotels/2/levels.json", R"({"1": {"keys": 1}, "2": {"keys": 1}, "1": {}})",
			"hotels/2/levels.json: 1 stands there twice"},
		{"prefabs/parts/A.json", R"({"children": [{"is": "B"}]})",
			"prefabs/parts/A.json.children[0].is: there is no template prefabs/parts/B"},
		{"prefabs/parts/C.json", R"({"Image": "hat"})", "prefabs/parts/C.json.Image: there is no picture hat"},
		{"prefabs/parts/D.json", R"({"Row": {}, "Row": {"gap": 4}})", "prefabs/parts/D.json: Row stands there twice"},
		{"hotels/1/walk.json", R"({"points": {"1": [0, 0], "2": [9, 0]}, "oneWay": [[1, 2]]})",
			"hotels/1/walk.json: no way leads on from point 2"},
		{"texts/en/map.json", R"({"hello": "Hello"})", "texts/en/shop.json: hello stands in content/texts/en/map.json, too"},
		{"texts/de/shop.json", R"({"paid": "Münzen"})",
			"texts/de/map.json: hello is missing, which stands in content/texts/en/map.json"},
		{"texts/de/shop.json", R"({"paid": "Münzen"})", "texts/de/shop.json: paid has other placeholders"},
		{"pictures/dot.svg", Circle, "pictures/dot.svg: nothing is made of this file"},
	};
	// All faults are in place before the only run, so one that stopped at the first fault would
	// fail here.
	for (auto& test : cases) Write({{test.file, test.text}});
	std::string said = Bake(1);
	// Looks for the beginning of each message, so the wording may go on after it.
	for (auto& test : cases) EXPECT_NE(said.find("bake: content/" + test.error), said.npos) << test.error << "\n" << said;
	// A failed run must not be taken for done: the next one names the same faults in the same
	// order.
	EXPECT_EQ(Bake(1), said);
}

TEST_F(BakeTest, LeavesNothingHalfWritten) {
	// 1 << 23 letters make a table of 8 MB, which keeps the program busy long enough to be
	// interrupted.
	Write({{"game_config/large.json", '"' + std::string(1 << 23, 'a') + '"'}, {"art/ui/dot.svg", Circle}});
	// An undisturbed run into another folder shows what each file should hold.
	ASSERT_EQ(ResultOf(Start("whole")), 0);
	Files whole = Assets("whole");
	pid_t process = Start();
	while (!fs::exists(folder / "assets/game_config/large.json") && kill(process, 0) == 0) std::this_thread::yield();
	// This signal can't be caught, so the program gets no chance to tidy up.
	kill(process, SIGKILL);
	// Waits until the process is really gone. The result doesn't matter, as it may have finished
	// just before.
	ResultOf(process);
	// Files may be absent after the kill, but each one present must be complete. A name that the
	// whole run doesn't know is compared with empty text. EXPECT_TRUE keeps 8 MB out of the
	// message.
	for (auto& [file, bytes] : Assets()) EXPECT_TRUE(bytes == whole[file]) << file;

	// Two at once on the folder that the killed run left: both must succeed and complete it
	// together.
	pid_t one = Start(), other = Start();
	EXPECT_EQ(ResultOf(one), 0);
	EXPECT_EQ(ResultOf(other), 0);
	EXPECT_TRUE(Assets() == whole);
}

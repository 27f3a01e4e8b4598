/*
 * Starts the game against a small local file server and checks what it downloads, keeps and
 * refuses. Offer publishes a list of files with versions, PlayAgain restarts the game up to the
 * map, and Asked tells which paths were requested meanwhile. Versions noted in the download data
 * decide what is fetched next time, so many tests restart several times and compare requests,
 * versions and stored files. The later tests do the same for hotels, which arrive during play, and
 * for pictures.
 */
#include <SDL_image.h>
#include <gtest/gtest.h>
#include <mutex>
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Painter.h"
#include "game/base/InternetManager.h"
#include "game/base/Md5Utils.h"
#include "game/boot/DownloadData.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/DownloadManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "tests/AssetFolder.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/ZipFile.h"

// A server with files, and a player who has played before.
struct BootTest : testing::Test {
	std::mutex mutex; // for what follows: the server has a thread of its own
	std::map<std::string, std::string> files;
	std::string asked;
	// Stands after the data it uses, so these exist before its thread starts and are destroyed
	// after it.
	HttpServer server{[this](const HttpServer::Request& request) {
		std::lock_guard lock(mutex);
		// Noted before the file is looked up, so requests that fail show up as well.
		asked += request.path + " ";
		auto file = files.find(request.path);
		return file == files.end() ? HttpServer::Answer("sorry", "404 Not Found") : HttpServer::Answer(file->second);
	}};
	ScriptedPlayer player;

	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		// Level 1 marks a player who has played before; with 0 the game would take its way for a
		// first play.
		DataManager::Get().currency.SetLevelMap(1, 1);
		Log::ClearErrors();
	}
	// An empty function takes the place of the test's own, so that it doesn't reach into the next
	// test.
	void TearDown() override { InternetManager::SetCheck({}); }

	void Put(const std::string& path, const std::string& bytes) {
		std::lock_guard lock(mutex);
		files[path] = bytes;
	}
	// Emptying the record makes each call cover only what came after the one before.
	std::string Asked() { // since the last time
		std::lock_guard lock(mutex);
		return std::exchange(asked, "");
	}
	// WriteZip writes to a file, so the archive takes a detour over the disk before Put can serve
	// it.
	std::string Zip(const std::string& name, const std::string& bytes) {
		std::string archive = player.device.path + "/test.zip";
		WriteZip(archive, {{name, bytes}});
		return *Files::Read(archive);
	}
	// Key, name and path on the server are all the same word, and the file is saved where Stored
	// looks for it.
	ModelDownload File(const std::string& name, int version) {
		return {.file_key = name,
			.file_name = name,
			.path_download = server.Url("/" + name),
			.path_save = "files",
			.version = version};
	}
	// The server's list of files, and what the remote configuration says about it.
	void Offer(int version, std::vector<ModelDownload> list) {
		// The list itself is a download with a version, noted under the key remote_config125. The
		// record goes straight into the game's data folder and counts from the next start on, so
		// call this before restarting.
		Put("/list", ToJson(list));
		ModelDownload record = File("list", version);
		record.file_key = "remote_config125";
		Files::Write(App::DataFolder() + "remote_config.json", "{\"remote_db_android_live\": " + ToJson(record) + "}");
	}
	// Reaching the map means that the start with its downloads is over, so requests can be
	// compared right afterwards.
	void PlayAgain() {
		player.Restart();
		player.PlayUntil(GameUtils::InSceneMap);
	}
	// 0 stands for a file that hasn't arrived yet.
	int VersionOf(const std::string& key) { return DataManager::Get().download.GetInt(key); }
	std::string Stored(const std::string& name) { return Files::Read(App::DataFolder() + "files/" + name).value_or("none"); }
};

TEST_F(BootTest, TheFirstPlayAsksNoServer) {
	DataManager::Get().currency.SetLevelMap(1, 0);
	Offer(10205001, {File("news", 10205001)});
	// Static, so that the function below can count without capturing anything.
	static int begun;
	begun = 0;
	// Takes the place of the first level, which is only counted and not played; the real one is
	// put back below.
	auto firstLevel = std::exchange(DownloadData::playFirstLevel, [] { ++begun; });
	player.Restart();
	// There is no event to wait for when nothing should happen, so some time has to pass instead.
	player.Wait(5);
	DownloadData::playFirstLevel = firstLevel;
	EXPECT_EQ(Asked(), "");
	EXPECT_TRUE(Log::Errors().empty());
	EXPECT_EQ(begun, 1);
	EXPECT_FALSE(GameUtils::InSceneMap());
}

TEST_F(BootTest, ADamagedTableThatCameWithTheGameIsNamed) {
	AssetFolder damaged;
	damaged.Write({{"game_config/table_map.json", "hello"}});
	// Only errors of the coming start may count below.
	Log::ClearErrors();
	// PlayAgain would wait for the map, which this start must not reach.
	player.Restart();
	player.Wait(5);
	ASSERT_EQ(Log::Errors().size(), 1u);
	EXPECT_NE(Log::Errors()[0].find("can't start: game_config/table_map.json: "), std::string::npos) << Log::Errors()[0];
	EXPECT_FALSE(GameUtils::InSceneMap());
}

TEST_F(BootTest, GoesOnWithoutInternet) {
	Offer(10205001, {File("news", 10205001)});
	// The offer is there, but without internet the game has to reach the map with no request and
	// no error.
	InternetManager::SetCheck([] { return false; });
	PlayAgain();
	EXPECT_EQ(Asked(), "");
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(BootTest, DownloadsWhatIsNewerAndTriesAgainWhatFailed) {
	ModelDownload bundle = File("bundle", 10205002);
	bundle.is_zip = 1;
	// Once the archive is unpacked, its version is noted under each of these keys.
	bundle.list_key = {"one", "two"};
	Put("/news", "good news");
	// Begins like an archive but isn't one, so the download succeeds and the unpacking fails.
	Put("/bundle", "PK damaged");
	Offer(10205009, {File("old", 10205000), File("news", 10205001), bundle, File("late", 10205003)});
	PlayAgain();
	// Files are fetched in the order of the list, and the damaged bundle ends the round before
	// late. The file at 10205000 isn't asked for, though no version is stored for it.
	EXPECT_EQ(Asked(), "/list /news /bundle ");
	EXPECT_EQ(Stored("news"), "good news");
	EXPECT_EQ(VersionOf("news"), 10205001);
	EXPECT_EQ(VersionOf("bundle"), 0);
	// The list's version is noted only when everything on it has arrived. Noted too early, it
	// would keep the next start from trying again.
	EXPECT_EQ(VersionOf("remote_config125"), 0);

	Put("/bundle", Zip("boottest/letter.txt", "hello"));
	PlayAgain();
	// What arrived last time isn't fetched again; the round takes up with bundle and now gets as
	// far as late.
	EXPECT_EQ(Asked(), "/list /bundle /late ");
	EXPECT_EQ(VersionOf("one"), 10205002);
	EXPECT_EQ(VersionOf("two"), 10205002);
	EXPECT_EQ(Assets::Read("boottest/letter.txt"), "hello");
	EXPECT_EQ(Stored("late"), "none"); // the server's page about a missing file isn't the file

	Put("/late", "here I am");
	PlayAgain();
	EXPECT_EQ(Asked(), "/list /late ");
	EXPECT_EQ(VersionOf("remote_config125"), 10205009);
	PlayAgain();
	// The list's version is the one on offer, so not even the list is requested.
	EXPECT_EQ(Asked(), "");
}

TEST_F(BootTest, AListThatDidntArriveIsAskedForAgain) {
	Put("/news", "good news");
	Offer(10205001, {File("news", 10205001)});
	// An empty answer and one that can't be read: the game starts all the same, but notes nothing
	// as done.
	for (std::string answer : {"", "not a list"}) {
		Put("/list", answer);
		PlayAgain();
		EXPECT_EQ(Stored("news"), "none");
		EXPECT_EQ(VersionOf("remote_config125"), 0);
	}
	// Puts a proper list in place of the bad answer.
	Offer(10205001, {File("news", 10205001)});
	PlayAgain();
	EXPECT_EQ(Stored("news"), "good news");
	EXPECT_EQ(VersionOf("remote_config125"), 10205001);
}

TEST_F(BootTest, NoListReachesTheSave) {
	// Each of these would put the file beside or outside the folders meant for downloads.
	for (std::string folder : {"", ".", "..", "files/../..", "/tmp"}) {
		SCOPED_TRACE(folder);
		ModelDownload file = File("save.db", 10205001);
		file.path_save = folder;
		Put("/save.db", "nothing");
		Offer(10205001, {file});
		PlayAgain();
		// The file is turned down by its path alone, before it is requested.
		EXPECT_EQ(Asked(), "/list ");
		// The player's progress is still there, so the save wasn't replaced.
		EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 1);
	}
}

TEST_F(BootTest, NobodyPlaysWithFilesThatAreTooOld) {
	ModelDownload rules = File("rules", 10205005);
	rules.require_version = 10205004;
	// 10205003 is stored and 10205004 required, so playing on isn't allowed; the server offers
	// 10205005.
	DataManager::Get().download.SetInt("rules", 10205003);
	Offer(10205005, {rules});
	// The map can't be reached before the update, so this waits for the demand instead.
	player.Restart();
	player.PlayUntil([this] { return player.Sees("uiForceDownLoad"); });
	player.Tap("btnOk");
	player.Wait(1);
	EXPECT_FALSE(player.Sees("uiForceDownLoad"));
	// The server doesn't have the file yet. The attempt fails, and the demand has to come back
	// instead of letting the player in.
	player.PlayUntil([this] { return player.Sees("uiForceDownLoad"); });
	Put("/rules", "new rules");
	player.Tap("btnOk");
	player.PlayUntil(GameUtils::InSceneMap);
	EXPECT_EQ(Stored("rules"), "new rules");
}

TEST_F(BootTest, WhatAnArchiveBroughtStays) {
	ModelDownload popups = File("popups", 10205001);
	popups.is_zip = 1;
	popups.path_save = "popups";
	Put("/popups", Zip("prefabs/boottest.json", "new"));
	Offer(10205001, {popups});
	PlayAgain();
	EXPECT_EQ(Assets::Read("prefabs/boottest.json"), "new");
	AssetFolder shipped; // the program forgets nothing while it runs: this hides it until it is opened again
	shipped.Write({{"prefabs/boottest.json", "old"}});
	// Nothing newer is on offer, so this start has to find what the first one unpacked, and prefer
	// it to the file that came with the game.
	PlayAgain();
	EXPECT_EQ(Assets::Read("prefabs/boottest.json"), "new");
}

// ---- hotels

TEST_F(BootTest, TheNextHotelArrivesInTime) {
	player.WaitForMap();
	ModelDownload bundle = File("second", 10205001);
	bundle.hotel_id = 2;
	bundle.is_zip = 1;
	TableManager::Get().tableBundleGamePlay->configs = {bundle};
	// With two hotels in the table, the second is the last one; that matters at the end.
	TableManager::Get().tableMap->datas.resize(2);
	auto idle = [] { return !BundleGamePlayManager::IsDownloadingBundle(2); };

	// A win in level 19 starts no download yet, one in level 20 does.
	GamePlayManager::currentLevel = 19;
	LevelManager::OnGameWin({});
	EXPECT_TRUE(idle());
	GamePlayManager::currentLevel = 20;
	LevelManager::OnGameWin({});
	// Comes while the download is running and must not begin a second one: a single request is
	// expected below.
	LevelManager::OnGameLose();
	player.PlayUntil(idle);
	// The server has no such file yet, so the attempt fails and the hotel doesn't count as
	// downloaded.
	EXPECT_EQ(Asked(), "/second ");
	EXPECT_FALSE(HotelDataManager::IsDownloaded(2));

	// The unknown hotel must not keep the second from being tried.
	BundleGamePlayManager::StartDownloadListHotel({7, 2}); // there is no seventh
	player.PlayUntil(idle);
	Put("/second", Zip("hotels/2/boottest.txt", "welcome"));
	// The test doesn't ask again after the failure, so the game has to try once more by itself.
	player.PlayUntil([] { return HotelDataManager::IsDownloaded(2); });
	EXPECT_EQ(Assets::Read("hotels/2/boottest.txt"), "welcome");
	// Drops the requests so far; from here on none may follow.
	Asked();
	// The next hotel is already there, so there is nothing to fetch.
	LevelManager::OnGameLose();
	HotelDataManager::currentHotel = 2; // the last one
	LevelManager::OnGameLose();
	player.Wait(30);
	EXPECT_EQ(Asked(), "");
}

TEST_F(BootTest, KnowsWhichHotelsAreTooOld) {
	// For hotel 2 an update is due when the stored version is below the offered one, and a must
	// when it is also below the required one: 10205001 is below 10205002, but 10205002 isn't. A
	// hotel that was never downloaded needs no update. Hotel 1 is due at 10205001 even though that
	// version is stored.
	struct {
		int hotel, stored, version, required;
		const char* expected;
	} cases[]{
		{1, 0, 10205000, 0, ""},
		{1, 10205001, 10205001, 0, "update"},
		{1, 10205001, 10205001, 10205001, "must update"},
		{2, 0, 10205003, 10205003, ""}, // never downloaded
		{2, 10205001, 10205003, 0, "update"},
		{2, 10205001, 10205003, 10205002, "must update"},
		{2, 10205002, 10205003, 10205002, "update"},
		{2, 10205003, 10205003, 10205003, ""},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.expected);
		TableManager::Get().tableBundleGamePlay->configs = {
			{.file_key = "hotel", .version = c.version, .require_version = c.required, .hotel_id = c.hotel}};
		DataManager::Get().download.SetInt("hotel", c.stored);
		// Joins two answers into one word of the table. A forced update that FindUpdates doesn't
		// list would give "must " alone, which matches no case.
		std::string result = BundleGamePlayManager::CheckHasBundleForceUpdate().empty() ? "" : "must ";
		if (!BundleGamePlayManager::FindUpdates().empty()) result += "update";
		EXPECT_EQ(result, c.expected);
	}
}

TEST_F(BootTest, PicturesAreDownloadedOnce) {
	std::string file = player.device.path + "/picture.png";
	std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture(
		SDL_CreateRGBSurfaceWithFormat(0, 30, 20, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
	ASSERT_EQ(IMG_SavePNG(picture.get(), file.c_str()), 0);
	Put("/avatar", *Files::Read(file));
	Put("/broken", "not a picture");
	// The callbacks write here, so the test waits for each of them before it ends.
	std::string avatar, broken; // what came of them
	auto ask = [&](const std::string& path, std::string& results) {
		auto note = [&](const std::string& sprite) { results += sprite.empty() ? "none " : "picture "; };
		DownloadManager::LoadPicture(server.Url(path), "faces", note);
	};
	// The second call comes before the first is answered. Both get the picture, but only one
	// request may go out.
	ask("/avatar", avatar);
	ask("/avatar", avatar);
	ask("/broken", broken);
	player.PlayUntil([&] { return avatar == "picture picture " && broken == "none "; });
	EXPECT_EQ(Asked(), "/avatar /broken ");

	// Takes the picture out of memory only. The next call has to bring it back from disk, without
	// a request.
	Painter::UnloadAtlas("faces/" + Md5Utils::CreateMD5Hash(server.Url("/avatar")));
	ask("/avatar", avatar);
	ask("/broken", broken);
	player.PlayUntil([&] { return avatar == "picture picture picture " && broken == "none none "; });
	// A failure isn't kept, so the broken picture is requested again.
	EXPECT_EQ(Asked(), "/broken ");

	// Small ones leave when fifty newer ones have come.
	std::vector<std::string> small;
	for (int i = 0; i < 51; ++i) {
		std::string path = "/small" + std::to_string(i);
		Put(path, *Files::Read(file));
		auto note = [&](const std::string& sprite) { small.push_back(sprite); };
		// The last argument limits the longer side: 30 by 20 becomes 15 by 10.
		DownloadManager::LoadPicture(server.Url(path), "faces", note, 15);
	}
	player.PlayUntil([&] { return small.size() == 51; });
	// The fifty-first picture pushed out the first, and the other fifty are still loaded.
	EXPECT_FALSE(Painter::Has(small[0]));
	// Stops at a failure, since the next line needs the picture to be there.
	for (size_t i = 1; i < small.size(); ++i) ASSERT_TRUE(Painter::Has(small[i]));
	Vec2 size = Painter::SizeOf(*Painter::Find(small[1]));
	EXPECT_EQ(ToText(size), "[15,10]");
}

/*
 * Runs the start of the game as one coroutine: it updates the downloaded files, reads the tables,
 * fetches the bundles that must be there, and then runs the registered steps, one of which leads
 * to the next scene. On the first play both downloads are skipped. UpdateFiles compares the
 * server's list with the files that are here, and falls back on the built-in list when the
 * server's can't be had.
 */
#include "game/boot/DownloadData.h"
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Scenes.h"
#include "game/base/GameAnalytics.h"
#include "game/base/InternetManager.h"
#include "game/base/ReadOrNew.h"
#include "game/base/RemoteConfig.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/DownloadDataScene.h"
#include "game/player/DownloadManager.h"
#include "game/ui/GameSceneManager.h"

static constexpr const char* ListVersion = "remote_config125"; // of the list of files whose files are all here

static void ShowDownload(float part) { DownloadDataScene::ShowProgress("downloading", part); }

bool DownloadData::IsFirstTimePlay() { return DataManager::Get().currency.GetLevelMap(1) == 0; }

void DownloadData::Started() { Run(GetReady()); }

static void TellOfScene(const std::string& name) {
	DownloadData::sceneLoaded(name);
	if (name == "Map") DownloadData::mapLoaded();
}

Routine DownloadData::GetReady() {
	bool firstPlay = IsFirstTimePlay();
	co_await RealSeconds(0.1);
	if (!firstPlay) co_await UpdateFiles();
	co_await RealSeconds(1);
	try {
		TableManager::Get().Init();
	} catch (const std::exception& e) {
		// Without readable tables the start ends here, and no step runs.
		App::Refuse("damaged", e.what());
		App::Quit();
		co_return;
	}
	if (!firstPlay) {
		co_await DownloadManager::FetchAll(BundleGamePlayManager::CheckHasBundleForceUpdate(), ShowDownload, {});
		co_await RealSeconds(0.5);
	}
	// Removing it first keeps a single subscription; otherwise each scene would be announced twice
	// after a second run.
	Scenes::Loaded().Remove<&TellOfScene>(); // it may get ready again
	Scenes::Loaded().Add<&TellOfScene>();
	steps.Run();
}
void DownloadData::LoadNextScene() {
	if (IsFirstTimePlay() && playFirstLevel) return playFirstLevel();
	GameSceneManager::LoadSceneCustom("Map", [](float part) { DownloadDataScene::ShowProgress("loading", part); });
}

// ---- the list of files on the server

using FileList = std::vector<ModelDownload>;

// What the server says about the list itself.
static std::optional<ModelDownload> AskForList() {
	// Without a network the text is empty, which gives no list at all.
	std::string text = InternetManager::HasInternet() ? RemoteConfig::GetValue("remote_db_android_live") : "";
	return ReadOrNew<std::optional<ModelDownload>>(text, "remote_db_android_live");
}
static std::optional<FileList> Parse(const std::optional<std::string>& text, const std::string& name) {
	std::optional<FileList> files;
	if (text) Guarded(nullptr, "file list", [&] { FromJson(*text, files, name); });
	return files;
}
static FileList BuiltInList() {
	std::string path = "game_config/remote_config.json";
	return Parse(Assets::Exists(path) ? Assets::Read(path) : std::nullopt, path).value_or(FileList());
}

// A list that couldn't be followed to its end is read again at the next start.
Routine DownloadData::UpdateFiles() {
	auto& versions = DataManager::Get().download;
	int known = versions.GetInt(ListVersion);
	std::optional<ModelDownload> list = AskForList();
	// Only a list with a new version goes on; without one the built-in list is still worked
	// through.
	if (list && list->version == known) co_return;

	std::optional<FileList> files;
	bool isNewest = false;
	if (list) {
		auto note = [&isNewest](bool arrived) { isNewest = arrived; };
		co_await DownloadManager::FetchAll(FileList(1, *list), {}, note);
		// Puts the old version back after the list itself was fetched, because the new one may
		// only count when its files are here too.
		versions.SetInt(ListVersion, known);
		files = Parse(Files::Read(App::DataFolder() + list->path_save + "/" + list->file_name), list->file_name);
		isNewest &= files.has_value();
	}
	if (!files) files = BuiltInList();
	// Must come before the erasing below, which may remove the first entry.
	if (!files->empty()) GameAnalytics::SetProperty("RM_CONFIG_ID", files->front().property);

	// What stays is newer than both the default and the file that is here: with version 3 here, a
	// listed 3 is dropped and a 4 is fetched.
	std::erase_if(*files, [](auto& file) {
		return file.version <= DownloadDefine::DefaultVersion || DownloadDefine::VersionOf(file) >= file.version;
	});
	// With nothing to fetch, the list counts as followed already.
	bool whole = files->empty();
	auto note = [&whole](bool all) { whole = all; };
	if (!whole) co_await DownloadManager::FetchAll(*files, ShowDownload, note);
	// isNewest is set only if the server's list arrived and could be read, so the built-in one is
	// never noted as done.
	if (whole && isNewest) DownloadDefine::SetKeyDownload(*list);
}

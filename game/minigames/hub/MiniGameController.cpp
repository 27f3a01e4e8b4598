/*
 * Starts a mini-game as one object on the popup canvas, ends it again, and keeps track of its
 * files and of the dot on the map's button. InitGame ends a running game, loads the atlas, builds
 * the template and then sets the shared state: currentModelGame, DataMiniGame::playing and
 * isPromoteMode. objGame decides whether a game counts as playing. Both ways of quitting go
 * through End, which destroys the object, unloads its atlas and resets the playing name and the
 * promote mode.
 */
#include "game/minigames/hub/MiniGameController.h"
#include "engine/Assets.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "engine/ui/Canvas.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/WaitClock.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/player/DownloadManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

bool MiniGameController::IsPlaying() { return Exists() && Instance()->objGame; }

// "prefabs/minigames/NightBell" has its pictures in "art/nightbell"; files are found whatever the case.
static std::string ArtOf(const std::string& path) { return "art/" + path.substr(path.rfind('/') + 1); }

// A newer one from a server may be damaged, or be no game: then the one that came with the game is there again.
static std::unique_ptr<Object> BuildGame(const std::string& path) {
	auto built = Templates::Build(path);
	while ((!built || !built->Get<IMiniGame>()) && Assets::UseOlder(path + ".json")) {
		// What Templates remembers has to go, or the next Build could give the rejected template
		// again instead of reading the older file.
		Templates::Forget();
		built = Templates::Build(path);
	}
	return built && built->Get<IMiniGame>() ? std::move(built) : nullptr;
}

bool MiniGameController::InitGame(const MiniGameModel& model, bool playPromote) {
	End();
	std::string art = ArtOf(model.download_path);
	Painter::LoadAtlas(art);
	// Its first help must not be closed together with the popups.
	auto built = BuildGame(model.download_path);
	if (!built) {
		// No game will own this atlas, so End would never unload it.
		Painter::UnloadAtlas(art);
		return false;
	}
	currentModelGame = model;
	DataMiniGame::playing = model.game_name;
	// Set before the game joins the canvas, because IMiniGame::Started reads it to choose between
	// a run and a single board.
	MiniGamePromote::isPromoteMode = playPromote;
	PopupManager::CloseAllPopups();
	built->Get<Canvas>()->order = PopupManager::GetSortingLayer(1);
	Object* game = PopupManager::UiCanvas().Adopt(std::move(built));
	PopupManager::Hold(*game->Get<IMiniGame>());
	Instance()->objGame = game;
	// Kept for End, which needs the name to unload the atlas.
	Instance()->art = art;
	AudioManager::StopAll();
	AudioManager::PlayAudio("Bg_MiniGame");
	GameAnalytics::TrackEvent("PlayMiniGame", {{"game_name", model.game_name}});
	return true;
}

bool MiniGameController::End() {
	// Makes a second call harmless, and tells QuitGame not to open the games room when no game was
	// running.
	if (!IsPlaying()) return false;
	Instance()->objGame->Destroy();
	Painter::UnloadAtlas(Instance()->art);
	PopupManager::CloseAllPopups(); // its panels
	DataMiniGame::playing = "none";
	MiniGamePromote::isPromoteMode = false;
	AudioManager::PlayMusicMap();
	return true;
}
void MiniGameController::QuitGame() {
	if (End()) UIMiniGame::Open();
}
void MiniGameController::QuitGamePromote() { End(); }

// ---- its files

int MiniGameController::GetVersionDownload(const MiniGameModel& model) {
	bool isThere = Assets::Exists(model.download_path + ".json");
	// A file that is there counts as at least DefaultVersion, even if VersionOf gives less; 0 is
	// left for a missing one.
	return isThere ? std::max(DownloadDefine::VersionOf(model.bundle_download), DownloadDefine::DefaultVersion) : 0;
}
bool MiniGameController::CheckFileDownloaded(const MiniGameModel& model) {
	int version = GetVersionDownload(model);
	// The first test matters when require_version is 0: a missing file has version 0 and would
	// pass the second.
	return version > 0 && version >= model.bundle_download.require_version;
}
bool MiniGameController::CheckFileIsDownloading(const ModelDownload& download) {
	return std::ranges::find(listFileDownload, download.file_key, &ModelDownload::file_key) != listFileDownload.end();
}
void MiniGameController::CheckHasFileToDownload() {
	for (auto& model : tableMiniGame->config)
		if (GetVersionDownload(model) < model.bundle_download.version) listFileDownload.push_back(model.bundle_download);
	// The list stays filled while the download runs, as CheckFileIsDownloading looks there. It is
	// cleared at the end whether or not the download succeeded.
	if (!listFileDownload.empty()) DownloadManager::DownloadFiles(listFileDownload, {}, [](bool) { listFileDownload.clear(); });
}

// ---- the dot

constexpr const char* DayNoti = "day_noti";
bool MiniGameController::CheckHasNoti() {
	std::string text = dataMiniGame.GetString(DayNoti);
	DateTime seen;
	// Nothing saved means that the button was never clicked, so the dot shows.
	if (text.empty()) return true;
	// Counts a full day of 86400 seconds, not a change of date: after a click at 20:00 the dot is
	// still off at 9:00 the next morning. A saved text that can't be parsed gives no dot.
	return DateTimeUtils::TryParseExact(text, seen) && WaitClock::Now() - seen >= 86400;
}
void MiniGameController::SaveDayClickNoti() { dataMiniGame.SetString(DayNoti, WaitClock::In(0)); }

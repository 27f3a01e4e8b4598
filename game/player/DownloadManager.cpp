/*
 * Downloads files, stores them in the background and makes the assets of unpacked archives
 * available while the game runs on. One file passes a check of its path, then Receive, then Store,
 * each awaited frame by frame; a list repeats this file after file. Folders of archives are noted
 * in the save, from which a later start opens them again. Pictures take the same way and then
 * become sprites.
 */
#include "game/player/DownloadManager.h"
#include <filesystem>
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Background.h"
#include "engine/Bundle.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/base/InternetManager.h"
#include "game/base/Md5Utils.h"
#include "game/data/DataManager.h"
#include "game/eventbus/DownloadEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/DownloadDataScene.h"

namespace fs = std::filesystem;

constexpr double RetryPause = 2;

// ---- one file

// Lists come from outside, and beside the folders of downloads lies the save.
static bool StaysInItsFolder(const ModelDownload& file) {
	// Normalising comes first, so that "a/../../b" turns into "../b" and is refused for its first
	// part. "." is refused because it is the data folder itself, and a name such as "x/y" because
	// it isn't a bare file name.
	fs::path folder = fs::path(file.path_save).lexically_normal(), name = file.file_name;
	return !folder.empty() && folder.is_relative() && *folder.begin() != ".." && *folder.begin() != "." && name.has_filename() &&
		name == name.filename() && name != ".." && name != ".";
}

// Leaves `bytes` empty if they don't come.
static Routine Receive(std::string url, DownloadManager::OnProgress onProgress, std::string& bytes) {
	// The callbacks hold references to locals of this routine, so it has to wait until `over` is
	// set.
	bool over = false;
	auto call = Http::Send({.url = std::move(url)}, [&](const HttpAnswer& answer) {
		over = true;
		if (answer.Good()) bytes = answer.body;
	});
	call->onProgress = [&](int64_t received, int64_t total) {
		// Nothing is told while the total is unknown, which also avoids a division by zero.
		if (onProgress && total > 0) onProgress(std::min(1.f, static_cast<float>(received) / static_cast<float>(total)));
	};
	while (!over) co_await NextFrame();
}

static Routine Store(std::string bytes, ModelDownload file, bool& worked) {
	bool over = false;
	// The job owns its bytes and paths, so it needs nothing of the routine while it works in the
	// background.
	auto store = [bytes = std::move(bytes), isArchive = file.is_zip != 0, folder = App::DataFolder() + file.path_save,
					 place = App::DataFolder() + file.path_save + "/" + file.file_name] {
		if (!Files::Write(place, bytes)) return false;
		if (!isArchive) return true;
		bool whole = Bundle::Unpack(place, folder);
		// The packed file goes whether or not it unpacked, and `whole` keeps the result.
		fs::remove(place);
		return whole;
	};
	auto work = Background::Run(std::move(store), [&](bool result) {
		over = true;
		worked = result;
	});
	while (!over) co_await NextFrame();
}

// Takes the file by value, since a routine can outlive the caller's variable.
Routine DownloadManager::Fetch(ModelDownload file, OnProgress onProgress, OnEnd onEnd) {
	std::string bytes;
	bool arrived = false;
	if (StaysInItsFolder(file))
		co_await Receive(file.path_download, onProgress, bytes);
	else
		Log::Error("download " + file.file_key + ": " + file.path_save + "/" + file.file_name + " isn't a place for it");
	// No bytes means failure, so an empty file counts as not arrived.
	if (!bytes.empty()) co_await Store(std::move(bytes), file, arrived);
	if (arrived) {
		// Noted after storing has worked, so a failed try leaves the old version on record.
		DownloadDefine::SetKeyDownload(file);
		if (file.is_zip) {
			Use(file);
			DataManager::Get().download.SetString(file.path_save, "archive"); // to be opened at each start
		}
	}
	if (onEnd) onEnd(arrived);
}
void DownloadManager::Use(const ModelDownload& archive) {
	Assets::AddFolder(App::DataFolder() + archive.path_save);
	Templates::Forget();
	// Told last, so that listeners who read again get the new assets.
	AssetsArrived();
}
void DownloadManager::UseAllBut(const std::vector<ModelDownload>& others) {
	for (auto& [folder, kind] : DataManager::Get().download.GetStringValuesDict())
		if (std::ranges::find(others, folder, &ModelDownload::path_save) == others.end() &&
			fs::exists(App::DataFolder() + folder))
			Use({.path_save = folder});
}
void DownloadManager::Download(const ModelDownload& file, OnProgress onProgress, OnEnd onEnd) {
	Instance()->Run(Fetch(file, std::move(onProgress), std::move(onEnd)));
}

// ---- a list

Routine DownloadManager::FetchAll(std::vector<ModelDownload> files, OnProgress onProgress, OnEnd onEnd) {
	// The index moves on after an arrival and not in the loop's head, so a retry takes the same
	// file again.
	for (size_t i = 0; i < files.size();) {
		const ModelDownload& file = files[i];
		auto tell = [&](float part) {
			// Half of the third of four files gives (2 + 0.5) / 4 = 0.625.
			if (onProgress) onProgress((static_cast<float>(i) + part) / static_cast<float>(files.size()));
			EventManager::Fire(FileDownloadingEvent{file.file_key, part});
		};
		bool arrived = false;
		auto note = [&](bool worked) { arrived = worked; };
		// Without a connection `arrived` stays false, and the file takes the same path as a failed
		// one.
		if (InternetManager::HasInternet()) co_await Fetch(file, tell, note);
		if (arrived) {
			EventManager::Fire(FileDownloadFinishEvent{file.file_key});
			++i;
			continue;
		}
		EventManager::Fire(FileDownloadErrorEvent{file.file_key});
		if (!DownloadDefine::CheckFileIsForce(file) || !DownloadDataScene::Instance()) {
			if (onEnd) onEnd(false);
			co_return;
		}
		DownloadDataScene::Instance()->AskToTryAgain();
		while (DownloadDataScene::IsAsking()) co_await NextFrame();
		// Keeps a tap on OK from starting the next try at once.
		co_await RealSeconds(RetryPause);
	}
	if (onEnd) onEnd(true);
}
void DownloadManager::DownloadFiles(std::vector<ModelDownload> files, OnProgress onProgress, OnEnd onEnd) {
	Instance()->Run(FetchAll(std::move(files), std::move(onProgress), std::move(onEnd)));
}

// ---- pictures

void DownloadManager::LoadPicture(
	const std::string& url, const std::string& folder, std::function<void(const std::string&)> onLoaded, int pixels) {
	// The hash turns any URL into a plain file name, and the same URL into the same one.
	ModelDownload file{.file_name = Md5Utils::CreateMD5Hash(url), .path_download = url, .path_save = folder};
	std::string sprite = folder + "/" + file.file_name, place = App::DataFolder() + sprite;
	if (Painter::Has(sprite)) return onLoaded(sprite);

	auto& waiting = Instance()->pictures[sprite];
	waiting.push_back(std::move(onLoaded));
	// The first caller starts the work, and later ones wait in its list.
	if (waiting.size() > 1) return;

	auto show = [sprite, place, pixels](bool) {
		std::optional<std::string> bytes = Files::Read(place);
		bool good = bytes && (pixels ? Painter::AddPicture(sprite, *bytes, pixels) : Painter::AddPicture(sprite, *bytes));
		if (good && pixels) Instance()->MakeRoomFor(sprite);
		// Left in place, a file that can't be read as a picture would be found again at each
		// request.
		if (!good) fs::remove(place); // it is downloaded again next time
		// The list is emptied before the calls, so a callback can ask for the same picture again
		// and start anew.
		for (auto& call : std::exchange(Instance()->pictures[sprite], {})) call(good ? sprite : "");
	};
	// A file on disk is shown at once, so `onLoaded` may run before LoadPicture returns.
	if (fs::exists(place))
		show(true);
	else
		Download(file, {}, show);
}
void DownloadManager::MakeRoomFor(const std::string& sprite) {
	constexpr size_t room = 50;
	// Counts by arrival, not by use: the 51st picture drops the first. Its file stays on disk and
	// can be loaded again without a download.
	small.push_back(sprite);
	if (small.size() <= room) return;
	Painter::UnloadAtlas(small.front());
	small.erase(small.begin());
}

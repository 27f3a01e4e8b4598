#pragma once
#include <functional>
#include "game/base/SingletonPersistent.h"
#include "game/data/ModelDownload.h"

// Brings files from servers into the player's data, while the game goes on.
class DownloadManager : public SingletonPersistent<DownloadManager> {
public:
	using OnProgress = std::function<void(float part)>; // 0 to 1
	using OnEnd = std::function<void(bool arrived)>;

	// One file. Its version is noted; an archive holds assets, which can be opened from now on. Whatever goes wrong, an older copy stays
	// as it is.
	static void Download(const ModelDownload& file, OnProgress onProgress, OnEnd onEnd);
	// One after the other. The first one that fails ends it, unless the game can't go on without it: then the
	// player is asked to try again, as long as the first scene is there.
	static void DownloadFiles(std::vector<ModelDownload> files, OnProgress onProgress = {}, OnEnd onEnd = {});
	// The same two, for who waits: co_await.
	static Routine Fetch(ModelDownload file, OnProgress onProgress, OnEnd onEnd);
	static Routine FetchAll(std::vector<ModelDownload> files, OnProgress onProgress, OnEnd onEnd);

	// A picture from a server, downloaded once into this folder of the player's data. Gives the name of its sprite, or an empty one.
	// Those that come in numbers, like players' faces, say how many pixels they need: they leave when fifty newer ones have come.
	static void LoadPicture(
		const std::string& url, const std::string& folder, std::function<void(const std::string&)> onLoaded, int pixels = 0);

	// At the next start: the assets of an archive that was downloaded can be opened again. The second opens all but some.
	static void Use(const ModelDownload& archive);
	static void UseAllBut(const std::vector<ModelDownload>& others);
	static inline Signal<> AssetsArrived; // what was read before may be old

private:
	void MakeRoomFor(const std::string& sprite);
	std::map<std::string, std::vector<std::function<void(const std::string&)>>> pictures; // on their way
	std::vector<std::string> small;                                                       // sprites, the oldest first
};

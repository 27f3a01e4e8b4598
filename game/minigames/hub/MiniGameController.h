#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/minigames/MiniGameTables.h"
#include "game/ui/UIPopup.h"

class IMiniGame;

// Starts a mini-game over the map, and ends it. A game isn't a scene: it is one object, made from the template that its row of the table
// names, and gone without a trace when the player leaves, logs out or gets another save.
class MiniGameController : public SingletonPersistent<MiniGameController> {
public:
	static inline MiniGameModel currentModelGame;              // the one that was started last
	static inline std::vector<ModelDownload> listFileDownload; // newer ones on their way, since the start

	static bool IsPlaying();
	// Takes the place of all popups. False, and nothing has changed, if it can't be opened.
	static bool InitGame(const MiniGameModel& model, bool playPromote);
	static void QuitGame();        // back to the games room
	static void QuitGamePromote(); // back to the map

	// Games come with the game; the table may name newer files on a server.
	static int GetVersionDownload(const MiniGameModel& model); // 0: it isn't there
	static bool CheckFileDownloaded(const MiniGameModel& model);
	static bool CheckFileIsDownloading(const ModelDownload& download);
	static void CheckHasFileToDownload();

	// A dot on the map's button, once a day.
	static bool CheckHasNoti();
	static void SaveDayClickNoti();

private:
	static bool End();
	Ref<Object> objGame;
	std::string art; // its atlas
};

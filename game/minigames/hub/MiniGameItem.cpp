/*
 * Shows one mini-game and decides what a tap on it does: a notice, a download, the ticket shop or
 * the game itself. SetData copies the table row, on which the other methods rely. Download events
 * come in through the event bus and end in ShowDownload, which keeps the progress display and the
 * isDownloading flag in step. A tap checks the same state in a fixed order, and a ticket is taken
 * only after the game has started.
 */
#include "game/minigames/hub/MiniGameItem.h"
#include "engine/Assets.h"
#include "engine/Template.h"
#include "game/base/GameAnalytics.h"
#include "game/base/InternetManager.h"
#include "game/eventbus/EventManager.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/player/DownloadManager.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

void MiniGameItem::Created() {
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	EventManager::Subscribe<&MiniGameItem::OnDownloading>(this);
	EventManager::Subscribe<&MiniGameItem::OnDownloadFinish>(this);
	EventManager::Subscribe<&MiniGameItem::OnDownloadError>(this);
}
void MiniGameItem::SetData(const MiniGameModel& newModel) {
	model = newModel;
	std::string id = std::to_string(model.game_id), picture = "prefabs/minigames/Preview" + id;
	txtName->Show("MiniGame/name_" + id);
	// A game without a preview template keeps its place empty instead of failing to open one.
	if (Assets::Exists(picture + ".json")) Templates::Open(picture, *preview);
	object->name = model.game_name; // by which tutorials find it
	groupDownload->SetActive(!model.is_coming_soon && !MiniGameController::CheckFileDownloaded(model));
}
void MiniGameItem::ShowDownload(const std::string& fileKey, float progress, bool isUnderWay) {
	// Events tell of any file, so each item picks out its own by key.
	if (fileKey != model.bundle_download.file_key) return;
	isDownloading = isUnderWay;
	// Finish passes 1 and false, which hides the group. An error passes 0 and false, so the group
	// stays with an empty bar and the next tap can try again.
	groupDownload->SetActive(isUnderWay || progress < 1);
	imgProcess->fill = progress;
}

static void Say(const char* what, const char* report) {
	std::string key = what;
	UIUtils::ShowMsgBox({.title = "MiniGame/title_" + key, .message = "MiniGame/content_" + key, .yesText = "OK"});
	GameAnalytics::TrackEvent(report);
}
void MiniGameItem::OnClickBtnPlay() {
	AudioManager::PlayButtonAudio();
	if (model.is_coming_soon) return Say("coming_soon", "ClickMiniGameComingSoon");
	if (MiniGameController::CheckFileDownloaded(model)) return Play();
	// The flag knows of downloads begun or reported here; the controller is asked as well, for one
	// this item hasn't heard of.
	if (isDownloading || MiniGameController::CheckFileIsDownloading(model.bundle_download))
		return Say("wait_download", "ClickMiniGameDownloading");
	Download();
}
// The ticket is spent when the game is there.
void MiniGameItem::Play() {
	if (!TicketMiniGameManager::CanPlay()) {
		UIBuyTicketMiniGame::Open();
		return GameAnalytics::TrackEvent("ClickMiniGameBuyTicket");
	}
	int game = model.game_id; // this popup closes
	if (!MiniGameController::InitGame(model, false)) return UIUtils::UnExpectedErrorNotice();
	TicketMiniGameManager::Minus();
	AchievementManager::CountMinigamePlay(game);
}
void MiniGameItem::Download() {
	if (!InternetManager::HasInternet()) {
		UIUtils::NoInternetConnection();
		return GameAnalytics::TrackEvent("ClickMiniGameNoInternet");
	}
	// Set before the request, so that an event sent during the call can still clear it.
	isDownloading = true;
	DownloadManager::DownloadFiles({model.bundle_download});
	GameAnalytics::TrackEvent("ClickMiniGameToDownload");
}

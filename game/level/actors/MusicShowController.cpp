/*
 * Runs the wishes of an audience as a chain of delayed steps. A wish opens the bubble; serving it
 * starts a song, whose end calls for the next wish, while a missed one does so after a wait.
 * countShow counts the wishes and currentMusicShowInfor tells a song from the closing wish. The
 * chain has a single timer, next, which pauses with the game.
 */
#include "game/level/actors/MusicShowController.h"
#include "engine/Skeleton.h"
#include "game/base/Dice.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/StaffController.h"
#include "game/ui/AudioManager.h"

static void Play(Object& figures, const std::string& anim) {
	figures.EachBelow<Skeleton>([&](Skeleton& figure) { figure.Loop(anim); });
}

void MusicShowController::Enabled() {
	GamePlayManager::onStartLevel.Add<&MusicShowController::OnStartLevel>(this);
	GamePlayManager::onTimeGoesOn.Add<&MusicShowController::OnTimeGoesOn>(this);
	GamePlayManager::onGamePause.Add<&MusicShowController::OnPauseGame>(this);
	GamePlayManager::onUnPause.Add<&MusicShowController::OnUnPause>(this);
	countShow = 0;
	orderAuto->HideUI();
	objectActiveWhenShow->SetActive(false);
	Play(*skeletonMain, "Idle");
	Play(*viewer, animViewerStart);
	SetSpeed(1);
}
void MusicShowController::Disabled() {
	GamePlayManager::onStartLevel.Remove<&MusicShowController::OnStartLevel>(this);
	GamePlayManager::onTimeGoesOn.Remove<&MusicShowController::OnTimeGoesOn>(this);
	GamePlayManager::onGamePause.Remove<&MusicShowController::OnPauseGame>(this);
	GamePlayManager::onUnPause.Remove<&MusicShowController::OnUnPause>(this);
	// A pending step must not open an order on a stage that is disabled.
	next.Kill();
}

void MusicShowController::OnPauseGame() {
	next.Pause();
	orderAuto->PauseTween();
	SetSpeed(0);
}
void MusicShowController::OnUnPause() {
	next.Play();
	orderAuto->UnPauseTween();
	SetSpeed(1);
}
void MusicShowController::SetSpeed(float speed) {
	for (auto& figures : {skeletonMain, viewer}) figures->EachBelow<Skeleton>([&](Skeleton& figure) { figure.speed = speed; });
}
// Replaces whatever step was pending, so at most one is waiting. One that is set up during a pause
// has missed OnPauseGame and is therefore halted here.
void MusicShowController::After(float seconds, std::function<void()> step) {
	next.Kill();
	next = Later(this, seconds, std::move(step)).Real();
	if (GamePlayManager::Instance()->IsPause()) next.Pause();
}

// ---- wishes

void MusicShowController::OnStartLevel() {
	auto& level = GamePlayManager::Instance()->currentLevelData;
	if (level.num_music_show < 1 || listShow.empty()) return;
	float delay = level.time_delay_start_music_show;
	After(std::max(delay, 0.f), [this, delay] {
		// If time is held when a positive delay ends, the wish is dropped and countShow stays 0,
		// so OnTimeGoesOn can start over. Without a delay, held time doesn't matter.
		if (delay <= 0 || !GamePlayManager::isTimeHeld) CallMusicShowOrder();
	});
}
void MusicShowController::OnTimeGoesOn() {
	// Only before the first wish; later the chain keeps itself going. The whole delay runs again.
	if (countShow == 0) OnStartLevel();
}

// With num_music_show 2, countShow 0 and 1 give songs, 2 gives goToOrderIfFinishShow, and at 3 the
// audience just returns to its first animation. Missed wishes count as well.
void MusicShowController::CallMusicShowOrder() {
	int songs = GamePlayManager::Instance()->currentLevelData.num_music_show;
	if (GamePlayManager::hasGameResult || countShow > songs) return Play(*viewer, animViewerStart);
	bool isLast = countShow++ == songs;
	size_t song = static_cast<size_t>(Dice::Between(0, static_cast<int>(listShow.size()) - 1));
	// Points into listShow, so that list must not change while the song is wanted or played.
	currentMusicShowInfor = isLast ? nullptr : &listShow[song];
	const std::string& item = isLast ? goToOrderIfFinishShow : listShow[song].showName;
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(item);
	if (!food) return Log::Error("The audience wants " + item + ", which this hotel doesn't know");
	Play(*viewer, animViewerOrder);
	orderAuto->ShowOrder(*this, *food);
}
void MusicShowController::OnMissOrder() {
	orderAuto->HideUI();
	Play(*viewer, animViewerStart);
	// The next wish is a new draw, not the missed one again. After a missed closing wish, the call
	// finds countShow above the number of songs and opens nothing.
	After(static_cast<float>(GamePlayDataManager::timeConfig.timeCallMusicShowMiss), [this] { CallMusicShowOrder(); });
	GamePlayManager::Instance()->HandleMissOrder();
}

// ---- the receptionist is here

std::optional<std::string> MusicShowController::ItemRequired() const {
	return orderAuto->CanServe() ? std::optional("") : std::nullopt;
}
void MusicShowController::DoWork() {
	// The price depends on the mood, so it is worked out while the order is still open.
	orderAuto->Pay(APIManager::GetPriceFood(orderAuto->Food(), orderAuto->Mood()));
	AudioManager::PlayAudio("Collect_Coin");
	orderAuto->HideUI();
	// For the closing wish the pointer is null: it is paid for, but no song starts and no further
	// step is set up.
	if (currentMusicShowInfor) OnOrderDone();
	Play(*viewer, currentMusicShowInfor ? animViewerOrderDone : animViewerStart);
	Staff().BecomeFree();
	GoBack();
}
void MusicShowController::GoBack() {
	// She walks back only if no other tapped place waits for her; -1 means that she stays.
	if (Staff().TappedPlaces().empty() && idGoToAfterReceptionDone != -1) Staff().MoveCharacter(idGoToAfterReceptionDone);
}
void MusicShowController::OnOrderDone() {
	Play(*skeletonMain, currentMusicShowInfor->animName);
	objectActiveWhenShow->SetActive(true);
	AudioManager::PlayAudio(currentMusicShowInfor->showName);
	// The upper bound is left out: 20 and 25 give a song of 20 to 24 seconds.
	After(Dice::Between(timeDurationMin, timeDurationMax - 1), [this] { EndShow(); });
}
void MusicShowController::EndShow() {
	Play(*skeletonMain, "Idle");
	objectActiveWhenShow->SetActive(false);
	// The clip has to be stopped before the next wish, which replaces currentMusicShowInfor and
	// with it the name.
	AudioManager::StopSingleAudio(currentMusicShowInfor->showName);
	CallMusicShowOrder();
}

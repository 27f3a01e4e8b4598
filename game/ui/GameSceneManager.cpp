/*
 * Takes requests for scenes and carries them out one after the other while the loading popup is
 * up. Start opens the popup, unless the request has a progress callback, and runs Load, which
 * waits for the scene, the bar and the permission to change. Finish then closes the popup and
 * starts the next request in the queue.
 */
#include "game/ui/GameSceneManager.h"

constexpr float CustomFillTime = 1.5f;
constexpr float Grace = 0.2f; // in which the new scene gets ready behind the popup

void GameSceneManager::LoadScene(const std::string& sceneName, SceneOptions options) {
	Instance()->Ask({sceneName, std::move(options), {}});
}
void GameSceneManager::LoadSceneCustom(const std::string& sceneName, std::function<void(float)> onProgress) {
	Instance()->Ask({sceneName, {}, std::move(onProgress)});
}
void GameSceneManager::ActiveScene() { Instance()->current.options.allowSceneActivation = true; }
void GameSceneManager::HideLoadingUi() { Instance()->Run(Instance()->Finish(Instance()->loadingController)); }

void GameSceneManager::Ask(Request request) {
	// A load without the popup doesn't make others wait: the next request overtakes it, and Start
	// stops its routine and its tweens.
	if (loadingController)
		waiting.push_back(std::move(request));
	else
		Start(std::move(request));
}
void GameSceneManager::Start(Request request) {
	World::Get().routines.Stop(loading);
	KillTweens(this);
	current = std::move(request);
	if (!current.onProgress) loadingController = LoadingController::Open();
	if (auto call = current.options.onPrefabLoaded) call();
	loading = Run(Load());
}

Routine GameSceneManager::Load() {
	auto scene = Scenes::Load(current.sceneName);
	scene->allowActivation = false;
	while (scene->progress < 0.9f && !scene->failed) co_await NextFrame();
	// A scene that failed skips the bar and the callback and goes straight to Finish, so the popup
	// doesn't stay forever.
	if (!scene->failed) {
		co_await FillBar();
		if (!current.options.allowSceneActivation) {
			while (!current.options.allowSceneActivation) co_await NextFrame();
			co_await FillBar();
		}
		scene->allowActivation = true;
		if (auto call = current.options.loadSceneDoneCallBack) Guarded(object, "loadSceneDoneCallBack", call);
		// The popup stays up, and new requests queue behind it until HideLoadingUi runs Finish.
		if (!current.options.destroyLoadingPrefab) co_return;
	}
	co_await Finish(loadingController);
}

// Goes on at once when somebody closes the popup.
Routine GameSceneManager::FillBar() {
	Tween fill;
	if (current.onProgress)
		fill = Animate(this).Count(0.f, 1.f, CustomFillTime, current.onProgress).Real();
	else if (loadingController)
		fill = loadingController->FillBar();
	while (fill.Running()) co_await NextFrame();
}

Routine GameSceneManager::Finish(Ref<LoadingController> popup) {
	co_await RealSeconds(Grace);
	if (popup) popup->Release();
	// Load and HideLoadingUi can each have a Finish under way. The later one may find the popup of
	// the next load, and then leaves the queue to that one.
	if (loadingController || waiting.empty()) co_return;
	Request next = std::move(waiting.front());
	// Out of the queue before Start, whose callback may ask for another scene.
	waiting.pop_front();
	Start(std::move(next));
}

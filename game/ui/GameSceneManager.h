#pragma once
#include <deque>
#include <functional>
#include "game/base/SingletonPersistent.h"
#include "game/ui/LoadingController.h"

struct SceneOptions {
	bool allowSceneActivation = true;            // false: the bar fills, then the old scene stays until ActiveScene
	bool destroyLoadingPrefab = true;            // false: the popup stays after the change, until HideLoadingUi
	std::function<void()> onPrefabLoaded;        // the popup is up
	std::function<void()> loadSceneDoneCallBack; // the change comes at the next frame, and nothing stops it any more
};

// Changes from one scene to another, behind the loading popup:
//
//   GameSceneManager::LoadScene("Map");
//
// Who asks while that popup is up waits until it is gone.
class GameSceneManager : public SingletonPersistent<GameSceneManager> {
public:
	static void LoadScene(const std::string& sceneName, SceneOptions options = {});
	static void ActiveScene();
	static void HideLoadingUi();

	// Without the popup, for a scene with a bar of its own, which gets 0 to 1.
	static void LoadSceneCustom(const std::string& sceneName, std::function<void(float)> onProgress);

private:
	struct Request {
		std::string sceneName;
		SceneOptions options;
		std::function<void(float)> onProgress; // instead of the popup
	};
	void Ask(Request request);
	void Start(Request request);
	Routine Load();
	Routine FillBar();
	Routine Finish(Ref<LoadingController> popup);

	Request current;
	RoutineId loading = 0; // the present load. One that it overtook is called off.
	Ref<LoadingController> loadingController;
	std::deque<Request> waiting;
};

#pragma once
#include "game/base/SingletonOnce.h"
#include "game/map/MapCameraController.h"

// The scene of the old pier. It gets ready behind the loading popup; if that fails the player is back on the map, and told so.
class DecorateController : public SingletonOnce<DecorateController> {
public:
	Ref<Object> root;
	FIELDS_OF(Component, root)

	MapCameraController* GetCamera() const { return camera.Get(); }
	static void OpenLastGift(); // if only that is left, and no other popup is open

	void Started() override;
	void Destroyed() override;

private:
	bool LoadBundle();
	void GetItemFocus();
	Ref<MapCameraController> camera;
};

/*
 * Shows a thing of the hotel with the pictures of its upgrade level, or at no size while it is
 * locked. Created collects the images to change, Enabled decides whether the thing is seen, and
 * upgrade events only change the pictures.
 */
#include "game/level/actors/ResourceFile.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/PathController.h"

void ResourceFile::Created() {
	// Remembered before Enabled can set the scale to zero, or the size would be lost.
	startScale = object->scale;
	EventManager::Subscribe<&ResourceFile::OnUpgrade>(this);
	object->EachBelow<Image>([this](Image& image) {
		// Compares the sprites as the scene gives them, so it has to run before ShowLevel changes
		// them.
		if (image.sprite == image.object->name + "-1") listImgItem.push_back(&image);
	});
}
void ResourceFile::Enabled() {
	object->scale = IsUnlock() ? startScale : Vec2(); // switched off, it wouldn't notice the next level
	ShowLevel();
}
void ResourceFile::ShowLevel() {
	for (auto& image : listImgItem) image->sprite = APIManager::GetNameResourceByUpgrade(image->object->name, object->name);
}

static bool IsInHotel(const Object& seen) {
	for (const Object* around = &seen; around; around = around->Parent())
		if (around->Get<PathController>()) return true;
	return false;
}
bool ResourceFile::IsUnlock(const Object& seen, const std::string& upgrade) {
	int unlock = UpgradeManager::GetLevelUnlock(upgrade);
	// Outside a hotel the next level counts: a Level() of 4 already shows what unlocks at 5.
	if (!IsInHotel(seen)) return DataManager::Get().GetDataHotel(GamePlayManager::currentHotel)->Level() + 1 >= unlock;
	return GamePlayManager::currentMode == LevelModeType::Endless || GamePlayManager::currentLevel >= unlock;
}

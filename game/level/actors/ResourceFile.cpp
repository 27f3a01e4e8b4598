#include "game/level/actors/ResourceFile.h"
#include "game/eventbus/EventManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"

void ResourceFile::Created() {
	startScale = object->scale;
	EventManager::Subscribe<&ResourceFile::OnUpgrade>(this);
	object->EachBelow<Image>([this](Image& image) {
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
bool ResourceFile::IsUnlock() const {
	return GamePlayManager::currentMode == LevelModeType::Endless ||
		GamePlayManager::currentLevel >= UpgradeManager::GetLevelUnlock(object->name);
}

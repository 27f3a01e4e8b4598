/*
 * Lets a thing of the hotel shine once for each level it reaches. PlayIfNew compares the upgrade's
 * level with the one saved under its name, and saves the new one before it starts the animation.
 */
#include "game/level/UnlockAnimItem.h"
#include "engine/Tween.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/level/UpgradeManager.h"

bool UnlockAnimItem::PlayIfNew() {
	auto seen = LevelMode::Current().seen;
	if (!seen) return false;
	const std::string& upgrade = object->Parent()->name;
	int unlockAt = UpgradeManager::GetLevelUnlock(upgrade), level = APIManager::GetLevelUpgradeByConfigName(upgrade);
	bool isThere = GamePlayManager::currentLevel >= unlockAt, alwaysWas = level == 1 && unlockAt <= 1;
	DataItemBase& save = seen();
	// What was there from the start at level 1 is no news. With a saved 2, level 2 stays quiet and
	// level 3 shines.
	if (!isThere || alwaysWas || save.GetInt(upgrade) >= level) return false;
	save.SetInt(upgrade, level);
	Play();
	return true;
}
void UnlockAnimItem::Play() {
	object->SetActive(true);
	object->alpha = 1;
	object->scale = {};
	auto end = [this] { object->SetActive(false); };
	Animate(this).ScaleTo(object, 1, 0.35f).With(Ease::BackOut).Wait(0.9f).FadeTo(object, 0, 0.4f).Done(end).Real();
}

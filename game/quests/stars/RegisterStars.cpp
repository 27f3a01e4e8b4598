#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/quests/stars/UIStarGiftBox.h"

void RegisterStars() {
	Templates::Know<UIStarGiftBox, UIStartGiftItem>();
	LevelManager::Won.Add(200, [](const LevelResult& result) { StarGiftManager::AddStar(result.hotel); });
	GameEventManager::leaving.Add(30, [] { StarGiftManager::newStarIn = 0; }); // another save has others
	MapController::AddAutoPopup(AutoPopup::StarGift, UIStarGiftBox::ShowWhatIsNew);
}

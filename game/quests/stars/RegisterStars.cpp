#include "engine/Template.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/quests/stars/UIStarGiftBox.h"

void RegisterStars() {
	Templates::Know<UIStarGiftBox, UIStartGiftItem>();
	LevelManager::Won.Add(200, [](const LevelResult& result) { StarGiftManager::AddStar(result.hotel); });
	MapController::AddAutoPopup(AutoPopup::StarGift, UIStarGiftBox::ShowWhatIsNew);
}

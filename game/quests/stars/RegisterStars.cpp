/*
 * Ties the star gifts to the rest of the game: a won level adds to the hotel's stars in the save,
 * and the map plays their arrival later through ShowWhatIsNew.
 */
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapController.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/quests/stars/UIStarGiftBox.h"

void RegisterStars() {
	Templates::Know<UIStarGiftBox, UIStartGiftItem>();
	LevelManager::Won.Add(200, [](const LevelResult& result) { StarGiftManager::AddStar(result.hotel); });
	GameEventManager::leaving.Add(30, [] { StarGiftManager::newStarIn = 0; }); // another save has others
	UIEventMissOut::Add({.order = 3, .button = "btnStar", .icon = "star", .term = "infor_missout_star", .atStake = [] {
							 // Without a value there is nothing to lose: the gifts are still
							 // locked, or the hotel has the stars for its last one.
							 bool isOne = StarGiftManager::IsUnLock() &&
								 !StarGiftManager::IsCompleteAllStage(GamePlayManager::currentHotel);
							 return isOne ? std::optional(std::string()) : std::nullopt;
						 }});
	MapController::AddAutoPopup(AutoPopup::StarGift, UIStarGiftBox::ShowWhatIsNew);
}

/*
 * Shows a room's bag first as a wish in the bubble, then as delivered. SetStatusOrder sets both
 * pictures, so it comes before SetStatusOrderDone, which pays.
 */
#include "game/level/actors/BagOrderItem.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/ui/AudioManager.h"

void BagOrderItem::SetStatusOrder(const std::string& bag) {
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(bag);
	// An unknown bag changes nothing: name, pictures and bubble stay as they were.
	if (!food) return Log::Error("A guest brings " + bag + ", which this hotel doesn't know");
	bagName = bag;
	itemOrder->sprite = itemOrderDone->sprite = APIManager::GetNameFoodCustom(*food);
	bubble->SetActive(true);
}
void BagOrderItem::SetStatusOrderDone() {
	bubble->SetActive(false);
	itemOrderDone->object->SetActive(true);
	// After the result or the end of the time the bag is still put down, but pays nothing.
	if (GamePlayManager::hasGameResult || GamePlayManager::finishCountTime) return;
	int coins = APIManager::GetPriceServeBag();
	GamePlayManager::Instance()->AddCoin(coins);
	AudioManager::PlayAudio("Collect_Coin");
	// Only the number shown is doubled here; AddCoin got the plain price.
	EffectManager::CreatAnim(EffectType::AddCoin, *object, GamePlayManager::boostData.doubleIncome ? coins * 2 : coins);
}
void BagOrderItem::HideOrder() {
	bubble->SetActive(false);
	itemOrderDone->object->SetActive(false);
}

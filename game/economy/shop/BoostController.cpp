/*
 * Fills the booster page with one item for each table row, just when it is empty, and plays the
 * show animation on each call.
 */
#include "game/economy/shop/BoostController.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/BoostItem.h"

void BoostController::Init() {
	if (content->Children().empty())
		for (auto& data : TableManager::Get().tableBooster->datas)
			Templates::Open("prefabs/ui/shop/BoostItem", *content)->Get<BoostItem>()->Init(data);
	PlayShowAnim();
}

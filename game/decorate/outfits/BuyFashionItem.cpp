/*
 * Fills the view of one outfit from its table entry, with name and bonus lines worked out by
 * FashionManager.
 */
#include "game/decorate/outfits/BuyFashionItem.h"
#include "game/decorate/outfits/FashionManager.h"

void BuyFashionItem::Init(const Fashion::FashionData& outfit) {
	figure->drawing = outfit.prefab_name;
	txtName->Show(FashionManager::GetName(outfit));
	txtBonus->text = FashionManager::GetBonusText(outfit);
	rewards->SetUIData(outfit.reward, false);
}

/*
 * Fills the card of one pack: its sweets have their own text, and canBuy decides whether the
 * button works.
 */
#include "game/collections/lanterns/CandyPack.h"

void CandyPack::Show(const IapPack& pack, bool canBuy, int left) {
	txtCandy->text = std::to_string(pack.candyAdded);
	rewards->SetUIData(pack.rewards, false, {RewardType::Candy, RewardType::DoubleCandy});
	price->Show(pack.productId);
	btnBuy->usable = canBuy;
	ScoreBoard::ShowNumber(*txtBuyLimit, left);
}

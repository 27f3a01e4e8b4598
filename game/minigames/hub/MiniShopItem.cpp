/*
 * Shows one prize and sells it. A tap buys directly when there are enough rubies; otherwise
 * UIConvertRuby takes over and calls back after the purchase. Both ways end in ShowBought, which
 * lets the reward fly.
 */
#include "game/minigames/hub/MiniShopItem.h"
#include "game/minigames/hub/PrizeCounter.h"
#include "game/minigames/hub/UIConvertRuby.h"
#include "game/player/CurrencyManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

void MiniShopItem::InitData(const ShopMiniGameModel& model) {
	modelShop = model;
	object->name = ToName(model.type);
	txtName->Show(model.key_name);
	txtNumBuy->text = "x" + std::to_string(model.number);
	imgIcon->sprite = GameUtils::GetRewardIcon({.type = model.type});
	btnBuy->SetPrice({.rubies = model.cost});
	btnBuy->OnBuy([this] { OnClickBtnBuy(); });
}
void MiniShopItem::Frame(float) {
	int number = CurrencyManager::GetGameRewardQuantity(modelShop.type);
	txtHave->Show("Booster/you_have", {{"NUM", std::to_string(number)}});
}

void MiniShopItem::OnClickBtnBuy() {
	AudioManager::PlayButtonAudio();
	// The popup may finish after this item is gone, so the callback holds a Ref and checks it
	// instead of using a bare pointer.
	auto onBuy = [item = Ref(this)] {
		if (item) item->ShowBought();
	};
	if (PrizeCounter::MissingRubies(modelShop) > 0) return UIConvertRuby::Open(modelShop, onBuy);
	if (PrizeCounter::Buy(modelShop)) ShowBought();
}
void MiniShopItem::ShowBought() {
	FlyingReward::Rise({.type = modelShop.type, .number = modelShop.number}, *imgIcon->object, btnBuy.Get(), .7f, 80);
}

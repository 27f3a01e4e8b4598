#include "game/decorate/pier/UIDecorateConvert.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

bool UIDecorateConvert::OpenIfDue() {
	return DecorateManager::CanConvert() && PopupManager::Open<UIDecorateConvert>("Prefabs/UI/Decorate/UIDecorateConvert");
}

void UIDecorateConvert::OnShow() {
	txtCard->text = std::to_string(CurrencyManager::GetCardDeco());
	coins = DecorateManager::ConvertCards();
	txtCoin->text = std::to_string(coins.number);
	imgCoin->sprite = GameUtils::GetRewardIcon(coins);
	UIPopup::OnShow();
}
void UIDecorateConvert::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnConvert->OnTap([this] {
		OnHideAnimation();
		UIGameReward::Open({.rewards = {coins}, .addReward = false});
	});
}

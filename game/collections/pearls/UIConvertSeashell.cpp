/*
 * Settles the run as it opens and shows what the leftovers became. The gems are saved before the
 * player taps anything, so the button and both ways of closing only play the reward.
 */
#include "game/collections/pearls/UIConvertSeashell.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

using namespace EventOcean;

UIPopup* UIConvertSeashell::Open() {
	auto* popup = PopupManager::Open<UIConvertSeashell>("Prefabs/UI/EventOcean/UIConvertSeashell");
	if (popup) popup->Convert();
	return popup;
}
void UIConvertSeashell::Convert() {
	// Must be read before the conversion, which clears the amounts shown here.
	auto left = OceanManager::GetLeftovers();
	OceanManager::Convert();
	listCurrentReward = {{.type = RewardType::Gem, .number = left.Gems()}};
	auto show = [](Object& row, Text& txtLeft, Text& txtGems, int number, int gems) {
		row.SetActive(gems > 0);
		txtLeft.text = std::to_string(number);
		txtGems.text = std::to_string(gems);
	};
	show(*seashellRoot, *txtSeashell, *txtGemSeashell, left.seashells, left.totalGemSeashell);
	show(*fishCardRoot, *txtFishCard, *txtGemFishCard, left.fishCards, left.totalGemFishCard);
	GameAnalytics::TrackEvent("OCEAN_SHOW_CONVERT_POPUP");
}
void UIConvertSeashell::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnConvert->OnTap([this] { ShowGems(); });
}
void UIConvertSeashell::ShowGems() {
	// The list is emptied by the first tap, so a second one does nothing.
	if (listCurrentReward.empty()) return;
	// Nothing is added here, because OceanManager::Convert has already given the gems.
	UIGameReward::Open({.rewards = std::exchange(listCurrentReward, {}), .addReward = false, .from = btnConvert->object});
	OnHideAnimation();
}

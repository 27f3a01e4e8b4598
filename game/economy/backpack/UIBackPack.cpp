/*
 * Fills the popup with a row for each kind and shows the details of the chosen one. A choice, by
 * tap, tutorial or default, goes through OnClickButton, which moves the highlight, stores the kind
 * in `chosen` and redraws the details; Convert then works on that stored kind. The details are
 * redrawn right after a conversion, but BoostChangeEvent, which refreshes the rows, is fired when
 * the player closes the animation.
 */
#include "game/economy/backpack/UIBackPack.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/economy/backpack/BackPackManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIBackPack* UIBackPack::Open() { return PopupManager::Open<UIBackPack>("Prefabs/UI/Map/UIBackPack"); }

void UIBackPack::OnShow() {
	UIPopup::OnShow();
	for (RewardType type : BackPackManager::GetKinds()) {
		auto* item = Templates::Open("prefabs/ui/map/BackPackItem", *scrollRect->content)->Get<UIBackPackItem>();
		item->Init(type, [this, item] {
			AudioManager::PlayButtonAudio();
			OnClickButton(*item);
		});
		listItem.push_back(item);
	}
	// The first row is chosen at once, so that the details and Convert have a kind to work on.
	if (!listItem.empty()) OnClickButton(*listItem[0]);
}
void UIBackPack::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnConvert->OnTap([this] { Convert(); });
	btnCloseConvertAnim->OnTap([this] { OnCloseConvertAnim(); });
}
void UIBackPack::AutoSelectItem(RewardType type) {
	for (auto& item : listItem) {
		// If no row has this type, the earlier choice stays.
		if (item->rewardType != type) continue;
		item->object->Add<TutorialGetPosition>()->objectName = "card_boost_convert";
		OnClickButton(*item);
		scrollRect->BringIntoView(*item->object);
	}
}

void UIBackPack::OnClickButton(UIBackPackItem& item) {
	// Every row is set, so the old highlight goes off without having to be remembered.
	for (auto& other : listItem) other->bgChoose->SetActive(other.Get() == &item);
	chosen = item.rewardType;
	ShowDetail();
}
void UIBackPack::ShowDetail() {
	std::string kind = std::to_string(static_cast<int>(chosen)), forOne = std::to_string(BackPackManager::GetCardsForOne());
	int quantity = CurrencyManager::GetGameRewardQuantity(chosen);
	imgItemDetail->sprite = imgItemConvert->sprite = GameUtils::GetRewardIcon({.type = chosen});
	txtItemName->Show("back_pack_item" + kind);
	txtDest->Show("back_pack_des" + kind, {{"NUM", forOne}});
	txtQuantity->Show("txt_backpack_num", {{"VALUE", std::to_string(quantity)}});
	RewardType helper = BackPackManager::GetHelperOf(chosen);
	// Coin stands for "no helper": such a kind has details, but the part for converting is hidden.
	convertRoot->SetActive(helper != RewardType::Coin);
	imgItemConvertTo->sprite = GameUtils::GetRewardIcon({.type = helper});
	// 7 cards at 3 for one read "7/3".
	txtNumConvert->text = std::to_string(quantity) + "/" + forOne;
	btnConvert->usable = BackPackManager::GetConvertible(chosen) > 0;
}

void UIBackPack::Convert() {
	// At 0 nothing was converted and no animation comes. The details are redrawn after it, since
	// fewer cards may make the button unusable.
	if (int helpers = BackPackManager::Convert(chosen)) ShowAnimConvertDone(helpers);
	ShowDetail();
}
void UIBackPack::ShowAnimConvertDone(int helpers) {
	imgConvertDone->sprite = imgItemConvertTo->sprite;
	txtNumConvertDone->text = "x" + std::to_string(helpers);
	convertDoneAnim->SetActive(true);
	// It grows from half size past full size, dips to .95 and settles at 1.
	rootConvertDone->scale = {.5f, .5f};
	Animate(this)
		.ScaleTo(rootConvertDone, 1.1f, .16f)
		.ScaleTo(rootConvertDone, .95f, .16f)
		.ScaleTo(rootConvertDone, 1, .16f)
		.Real();
	AudioManager::PlayAudio("Open_Small_Gift");
}
void UIBackPack::OnCloseConvertAnim() {
	convertDoneAnim->SetActive(false);
	EventManager::Fire(BoostChangeEvent{});
	AudioManager::PlayAudio("Clean_Done");
}

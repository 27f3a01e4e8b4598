/*
 * Hooks the outfits into the rest of the game: templates, offers, map buttons, a cheat and
 * tutorial actions. RegisterOutfits hands over functions for the other systems to call later. The
 * staff are dressed on two occasions, when a scene has loaded and when the server data has been
 * chosen.
 */
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/BuyFashionItem.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/decorate/outfits/UIBuyFashion.h"
#include "game/decorate/outfits/UIFashion.h"
#include "game/decorate/outfits/UIFashionCardConvertController.h"
#include "game/economy/IAPManager.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/services/CheatManager.h"

static UnlockData Opens() { return TableManager::Get().tableGlobal->fashionUnlock; }
// Works on the tab that is open. It does nothing while the wardrobe is closed or has fewer than
// two outfits, so a tutorial has to open the wardrobe first.
static void ChooseItem() { // his second outfit is a present
	auto* wardrobe = PopupManager::Find<UIFashion>();
	if (wardrobe && wardrobe->items.size() > 1) wardrobe->OnSelectedFashion(wardrobe->items[1]->data);
}
// Returns false, and adds no thread, when the field yields no number.
static bool AddThread(CheatInput& input) {
	auto reels = input.Number("inputCardFashion");
	if (reels) CurrencyManager::AddFashionCard(*reels, {{"change_type", "CHEAT"}});
	return reels.has_value();
}

void RegisterOutfits() {
	Templates::Know<BuyFashionItem, FashionItem, PageView, UIBuyFashion, UIFashion, UIFashionCardConvertController>();
	DownloadData::sceneLoaded.Add<&FashionManager::DressStaff>();
	GameEventManager::serverDataChosen.Add(60, [] { FashionManager::DressStaff(Scenes::ActiveName()); });
	IAPManager::AddOffers(FashionManager::GetOffers);
	MapButtons::Add({.name = "btnFashion",
		.icon = "wardrobe",
		.side = MapSide::Right,
		.order = 34,
		.onTap = UIFashion::Open,
		.opensAt = Opens});
	// isShown asks the same question as UIBuyFashion::Open, so the button hides when the popup
	// would refuse to open.
	MapButtons::Add({.name = "btnBuyFashion",
		.icon = "outfit_offer",
		.order = 24,
		.onTap = UIBuyFashion::Open,
		.isShown = [] { return !FashionManager::FindListRecommendFashion().empty(); },
		.opensAt = Opens});
	CheatManager::Add({.order = 11, .name = "btnAddCardFashion", .fields = {"inputCardFashion"}, .run = AddThread});
	TutorialMapManager::AddAction("open_fashion", UIFashion::Open);
	TutorialMapManager::AddAction("choose_item_fashion", ChooseItem);
	TutorialMapManager::AddAction<UIFashion>("dress", &UIFashion::btnUse);
}

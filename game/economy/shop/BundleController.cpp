/*
 * Builds the shop's gem page: bundles first, then packs in columns of two. What isn't wanted at
 * first is created but switched off, and the pack at PlaceOfMore turns its other face, a card that
 * calls ShowMore. ShowMore switches on whatever the page holds.
 */
#include "game/economy/shop/BundleController.h"
#include <map>
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/BundleItem.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/economy/shop/ShopController.h"
#include "game/economy/shop/ShopOffers.h"
#include "game/level/BoostManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

// An index from 0, so the fourth pack, the second one in the second column.
constexpr size_t PlaceOfMore = 3;

// The flag matters just on the call that fills the page; later calls play the animation and leave
// hidden items as they are.
void BundleController::Init(bool hideShowMoreBtn) {
	if (content->Children().empty()) {
		AddBundles();
		AddPacks();
		if (hideShowMoreBtn) return ShowMore();
	}
	PlayShowAnim();
}

// Created at first use, so features may register in any order.
static std::map<int, BundleController::Kind>& Kinds() {
	static std::map<int, BundleController::Kind> all;
	return all;
}
void BundleController::AddKind(int bundleObject, const Kind& kind) { Kinds()[bundleObject] = kind; }

void BundleController::AddBundles() {
	// Set by a feature's bundle further up in the table; it hides just those rows with
	// bundle_object 1 that come after it.
	bool isFull = false; // the other bundles wait until the player asks for more
	for (auto& data : TableManager::Get().tableBundleItem->configs) {
		if (data.IsSoldElsewhere()) {
			auto kind = Kinds().find(data.bundle_object);
			if (kind != Kinds().end() && kind->second.isShown()) isFull = Templates::Open(kind->second.prefab, *content);
			continue;
		}
		// Left out altogether, not hidden, as ShowMore would bring a hidden one back.
		if (data.bundle_object == 1 && !BoostManager::IsUnlockAnyBoost()) continue;
		Object* bundle = Templates::Open("prefabs/ui/shop/BundleItem", *content);
		bundle->Get<BundleItem>()->Init(data);
		bundle->SetActive(data.isShowStart && !(isFull && data.bundle_object == 1));
	}
}

void BundleController::AddPacks() {
	auto& packs = TableManager::Get().tableIAPItem->configs;
	Object* column = nullptr;
	for (size_t i = 0; i < packs.size(); ++i) {
		// The first of a pair decides for both: for i = 5 it is pack 4 that is asked. So a pair is
		// skipped or shown as a whole, and the second always finds the column that the first has
		// opened.
		bool isForMiniGames = packs[i - i % 2].item_type == IAPItemData::ForMiniGames; // they come in pairs
		if (isForMiniGames && !GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->miniGameUnlock)) continue;
		std::string folder = "prefabs/ui/shop/";
		if (i % 2 == 0) column = Templates::Open(folder + (isForMiniGames ? "MiniGameColumn" : "PackColumn"), *content);
		// Packs 0 to 3 are visible, which makes two columns; the later ones wait for ShowMore.
		column->SetActive(i <= PlaceOfMore);
		auto* item = Templates::Open(folder + (isForMiniGames ? "MiniGamePack" : "IAPItem"), *column)->Get<IAPItem>();
		item->Init(packs[i]);
		// The pack is copied, but its offer is looked up at the tap, since it may have begun or
		// ended since the page was built.
		item->btnBuy->OnTap([pack = packs[i]] {
			ShopController::BuyProduct(ShopOffers::Of(pack, EventBuy2Get1Manager::HasIAPPackSale(pack.id)));
		});
		if (i != PlaceOfMore) continue;
		more = item;
		more->ShowViewMore(true);
		more->btnViewMore->OnTap([this] {
			AudioManager::PlayButtonAudio();
			ShowMore();
		});
	}
}

// There is no card if the table is short or its pack was skipped.
void BundleController::ShowMore() {
	if (more) more->ShowViewMore(false);
	for (auto& item : content->Children()) item->SetActive(true);
	PlayShowAnim();
}
void BundleController::ScrollToIapItem() {
	if (!content->Children().empty()) BringIntoView(*content->Children().back());
}
void BundleController::ScrollToGems() {
	if (more) BringIntoView(*more->object);
	// After the card, so that a pack with an open offer has the last word on the position.
	content->EachBelow<IAPItem>([this](auto& pack) {
		if (EventBuy2Get1Manager::HasIAPPackSale(pack.PackId()) != -1) BringIntoView(*pack.object);
	});
}

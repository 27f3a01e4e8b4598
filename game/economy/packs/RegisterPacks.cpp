/*
 * Connects the packs with the map, the shop and the game's events. RegisterPacks makes the
 * templates known, hands the managers' offers to IAPManager, and adds the automatic popups, two
 * listeners and the buttons. The buttons keep no state of their own: they hold functions that ask
 * the managers, so whether one is shown, how it looks and how long it lasts follow from stored
 * data, the tables and the current hotel.
 */
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/base/CurrentHotel.h"
#include "game/boot/GameEventManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/BeginnerPackManager.h"
#include "game/economy/packs/EasterDayManager.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/economy/packs/FirstPurchaseManager.h"
#include "game/economy/packs/NoAdsManager.h"
#include "game/economy/packs/StarterPackManager.h"
#include "game/economy/packs/UIBeginnerPack.h"
#include "game/economy/packs/UIBundleFailurePack.h"
#include "game/economy/packs/UIEasterDayOffer.h"
#include "game/economy/packs/UIFirstPurchase.h"
#include "game/economy/packs/UINoAds.h"
#include "game/economy/packs/UIStarterPack.h"
#include "game/economy/packs/UIVipPack.h"
#include "game/economy/packs/UIVipPackInfor.h"
#include "game/economy/packs/UiFailurePack.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"

// The beginner button and the VIP button share this text.
static std::string SaleText(int sale) { return Localisation::Term("beginner_pack_sale", {{"SALE", std::to_string(sale)}}); }

// Looked up at each call, since the button is registered once while the current hotel can change.
static STARTER_PACK StarterPackHere() { return StarterPackManager::GetRunningPack(HotelDataManager::currentHotel); }
static MapButtonLook StarterPackLook() {
	// The welcome pack has a picture for each hotel, such as "hotel-icon-3" in hotel 3; the other
	// kinds have one wherever they run.
	STARTER_PACK kind = StarterPackHere();
	return {kind == STARTER_PACK::WELCOME ? "hotel-icon-" + std::to_string(HotelDataManager::currentHotel)
										  : UIStarterPack::PictureOf(kind)};
}
static int StarterPackTime() { return StarterPackManager::GetTimeLeft(HotelDataManager::currentHotel, StarterPackHere()); }

static int FailurePackTime() { // of the one that ends last
	// With packs that have 40 and 90 seconds left this gives 90, so the button stays until the
	// last is over. Without any it gives 0, which hides the button.
	int seconds = 0;
	for (auto* pack : FailurePackManager::GetListPackAvailable())
		seconds = std::max(seconds, FailurePackManager::GetTimeRemainPack(pack->pack_id));
	return seconds;
}

// What runs out lies right below the upgrades, above what stays.
static void AddButtons() {
	// Orders 11 to 14 belong to the buttons with a timeLeft; those from 22 on have none.
	MapButtons::Add({.name = "btnFailurePack",
		.icon = "failure_pack",
		.order = 11,
		.onTap = FailurePackManager::OpenRunningPacks,
		.isShown = [] { return FailurePackTime() > 0; },
		.timeLeft = FailurePackTime});
	MapButtons::Add({.name = "btnStarterPack",
		.order = 12,
		.onTap = StarterPackManager::OpenRunningPack,
		.isShown = [] { return StarterPackHere() != STARTER_PACK::NONE; },
		.look = StarterPackLook,
		.timeLeft = StarterPackTime});
	MapButtons::Add({.name = "btnBeginner",
		.order = 13,
		.onTap = UIBeginnerPack::Open,
		.isShown = BeginnerPackManager::CanShowButton,
		.look =
			[] {
				return MapButtonLook{"beginner_pack", SaleText(TableManager::Get().tableBeginnerPack->sale)};
			},
		.timeLeft = BeginnerPackManager::GetTimeRemaining});
	MapButtons::Add({.name = "btnEasterDay",
		.icon = "easter_basket",
		.order = 14,
		.onTap = UIEasterDayOffer::Open,
		.isShown = EasterDayManager::CanShowButton,
		.timeLeft = EasterDayManager::GetTimeRemaining});
	MapButtons::Add({.name = "btnVipPack",
		.order = 22,
		.onTap = UIVipPack::Open,
		.isShown = VipPackManager::IsUnLock,
		.look =
			[] {
				// One button stands for both packs, so it names the larger sale: 20 and 35 give
				// 35.
				return MapButtonLook{
					"vip_pack2", SaleText(std::max(VipPackManager::GetPack(1).sale, VipPackManager::GetPack(2).sale))};
			},
		.hasRedDot = VipPackManager::HasClaimAvailable});
	MapButtons::Add(
		{.name = "btnNoAds", .icon = "no_ads", .order = 60, .onTap = UINoAds::Open, .isShown = NoAdsManager::CanShowButton});
	// It goes away with the first purchase. The present that then waits is opened by the automatic
	// popup ShowPresent.
	MapButtons::Add({.name = "btnFirstPurchase",
		.icon = "first_purchase",
		.order = 61,
		.onTap = UIFirstPurchase::Open,
		.isShown = FirstPurchaseManager::IsPromised});
}

// These need the server's time, and the player may have reached the map first.
static void AskWithServerTime() {
	// Without that time EasterDayManager::ShowFirstTime returns false before it sets its flag, so
	// asking again can still open it.
	for (AutoPopup popup : {AutoPopup::EasterDay, AutoPopup::VipPack, AutoPopup::PaidGoods}) MapController::AskAgain(popup);
}

void RegisterPacks() {
	Templates::Know<FailurePackItem, NoAdsItem, UIBeginnerPack, UIBundleFailurePack, UIEasterDayOffer, UIFirstPurchase, UINoAds,
		UIStarterPack, UIVipPack, UIVipPackInfor, UiFailurePack, VipPackItem>();
	// FirstPurchaseManager isn't among them, as it sells nothing: its bonus comes with a purchase
	// made elsewhere.
	for (auto list : {BeginnerPackManager::GetOffers, EasterDayManager::GetOffers, FailurePackManager::GetOffers,
			 NoAdsManager::GetOffers, StarterPackManager::GetOffers, VipPackManager::GetOffers})
		IAPManager::AddOffers(list);
	MapController::AddAutoPopup(AutoPopup::BeginnerPack, BeginnerPackManager::ShowFirstTime);
	MapController::AddAutoPopup(AutoPopup::EasterDay, EasterDayManager::ShowFirstTime);
	MapController::AddAutoPopup(AutoPopup::FailurePack, FailurePackManager::ShowAfterLoss);
	// The two popups for the first purchase can't both be due: Invite refuses while a present is
	// waiting.
	MapController::AddAutoPopup(AutoPopup::FirstPurchase, FirstPurchaseManager::ShowPresent);
	MapController::AddAutoPopup(AutoPopup::FirstPurchaseInvitation, FirstPurchaseManager::Invite);
	MapController::AddAutoPopup(AutoPopup::NoAds, NoAdsManager::ShowNowAndThen);
	MapController::AddAutoPopup(AutoPopup::StarterPack, StarterPackManager::ShowNext);
	MapController::AddAutoPopup(AutoPopup::VipPack, VipPackManager::ShowFirstGift);
	GameEventManager::loggedIn.Add(50, AskWithServerTime);
	// This feeds the count that NoAdsManager::ShowNowAndThen compares with the table. Without it
	// the popup wouldn't return after its first showing whenever the table asks for at least one
	// win.
	LevelManager::Won.Add(50, [](const LevelResult&) { NoAdsManager::CountWinLevel(); });
	AddButtons();
}

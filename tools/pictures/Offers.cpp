/*
 * Photographs the offers for sale, each brought up by writing the save, the clock or the game
 * state that it looks at. Three lambdas prepare the harder ones: starter packs, the second day of
 * the vip pack, and the packs after a lost level. They all work on the one shared save and nothing
 * is put back at the end, so the order of the pictures matters.
 */
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/economy/packs/StarterPackManager.h"
#include "game/economy/packs/UIBeginnerPack.h"
#include "game/economy/packs/UIEasterDayOffer.h"
#include "game/economy/packs/UIFirstPurchase.h"
#include "game/economy/packs/UINoAds.h"
#include "game/economy/packs/UIVipPack.h"
#include "game/economy/packs/UIVipPackInfor.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "tools/pictures/Photographer.h"

static const Pictures offers("offers", 3, 12, [](Photographer& player) {
	DataManager& save = DataManager::Get();
	// Marks the other two packs with 1 and the wanted one with 0. For hotel 1 and "super" that
	// gives b_welcome1 = 1, b_super1 = 0 and b_mega1 = 1, which leaves "super" for ShowNext.
	auto starterPack = [&](int hotel, const std::string& pack) {
		for (std::string earlier : {"welcome", "super", "mega"})
			save.starterPack.SetInt("b_" + earlier + std::to_string(hotel), earlier != pack);
		save.starterPack.SetString("time_" + pack + std::to_string(hotel), "");
		GamePlayManager::currentHotel = hotel;
		save.currency.SetUnLock(hotel, 1);
		player.Show(pack + "-pack-" + std::to_string(hotel), StarterPackManager::ShowNext);
	};
	auto vipGift = [] {
		VipPackManager::GetOffers()[0].onBought();
		// 86400 seconds are one day, so the second offer is bought a day after the first. The
		// clock stays ahead for the pictures that follow.
		TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + 86400);
		VipPackManager::GetOffers()[1].onBought();
		UIVipPack::Open();
	};
	auto failurePack = [&](GamePreviousState reason, int gems) {
		// Losses are added to hotel 2, which is also the current hotel, because starterPack(2,
		// "mega") was the last to set it.
		for (int i = 0; i < 3; ++i) save.GetDataHotel(2)->AddLoseTimeByType(static_cast<int>(reason));
		CurrencyManager::SetGem(gems);
		GamePlayManager::previousState = reason;
		FailurePackManager::ShowAfterLoss();
	};
	TimeUtils::SyncServerTime(DateTime::At(2027, 3, 27, 12)); // before Easter
	player.Show("beginner-pack", UIBeginnerPack::Open);
	player.Show("first-purchase", UIFirstPurchase::Open);
	save.common.BuyFirstTime = 1;
	player.Show("first-purchase-bonus", UIFirstPurchase::Open);
	// Put back, so that the later offers find a player who has bought nothing yet.
	save.common.BuyFirstTime = 0;
	player.Show("easter-basket", UIEasterDayOffer::Open);
	player.Show("no-ads", UINoAds::Open);
	player.Show("vip", UIVipPack::Open);
	player.Show("vip-gift", vipGift);
	player.Show("vip-details", [] { UIVipPackInfor::Open(2); });
	for (int hotel : {1, 2, 3}) starterPack(hotel, "welcome");
	starterPack(1, "super");
	starterPack(2, "mega");
	player.Show("failure-pack-gems", [&] { failurePack(GamePreviousState::MissKey, 40); });
	player.Show("failure-pack", [&] { failurePack(GamePreviousState::Trash, 0); });
	player.Show("failure-packs", FailurePackManager::OpenRunningPacks);
	player.Take("map-offers");
});

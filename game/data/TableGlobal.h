#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/UnlockData.h"

// The game's tuning: when features open, what hearts and deliveries cost, how long things take. Times are in seconds; flags are on
// at 1. What table_global.json doesn't name keeps the value given here.
struct TableGlobal {
	// ---- when features open
	UnlockData unlockFirstPurchase = UnlockData::At(1, 1, 6), upgradeUnlock = UnlockData::At(1, 1, 4);
	UnlockData shopUnlock = UnlockData::At(1, 1, 4);
	UnlockData unlockEndless = UnlockData::At(1, 1, 25), naviUnlock = UnlockData::At(1, 1, 9);
	UnlockData worldTourUnlock = UnlockData::At(1, 1, 12), tulipUnlock = UnlockData::At(1, 1, 23);
	UnlockData unlockAdsWin = UnlockData::At(1, 1, 2), unlockDailyBonus = UnlockData::At(1, 1, 5);
	UnlockData unlockFreeCoinTopBar = UnlockData::At(1, 1, 11), watchAdsUnlock = UnlockData::At(1, 1, 1);
	UnlockData loginFaceBookUnlock = UnlockData::At(1, 1, 10), starGiftUnlock = UnlockData::At(1, 1, 0);
	UnlockData fashionUnlock = UnlockData::At(1, 1, 999999), unlockDecorate = UnlockData::At(1, 1, 999999); // closed
	UnlockData backPackUnlock = UnlockData::At(1, 1, 0), unlockGreatBtn = UnlockData::At(1, 1, 3);
	UnlockData unlockEventHT = UnlockData::At(1, 1, 11), halloweenUnlock = UnlockData::At(1, 1, 8);
	UnlockData halloweenUnlockDropDown = UnlockData::At(1, 1, 9), unlockOcean = UnlockData::At(1, 1, 29);
	UnlockData unlockTeam = UnlockData::At(1, 1, 1), recommendJoinTeamUnlock = UnlockData::At(1, 1, 25);
	UnlockData miniGameUnlock = UnlockData::At(1, 2, 6), miniGamePromoteUnlock = UnlockData::At(1, 1, 12);
	UnlockData unlockDailyHappiness = UnlockData::At(1, 1, 10), unlockFindingTreasure = UnlockData::At(1, 2, 16);
	UnlockData unlockChefRace = UnlockData::At(1, 2, 9), unlockRate = UnlockData::At(1, 1, 14);

	// ---- hearts; the tulip event has its own
	int heartInterval = 1800, heartIntervalTulip = 2400; // until the next one grows
	int heartMax = 5, heartMaxTulip = 5;
	int heartUnlimitMax = 86400, heartUnlimitMaxTulip = 86400; // the most unlimited time that can be saved up
	int heartCost = 50, heartCostTulip = 50;                   // gems for a refill
	int heartBuyNum = 5, heartBuyNumTulip = 5;
	int heartRewardVideoNum = 2, heartRewardVideoNumTulip = 1;

	// ---- upgrades on their way: gems for the time left, at a high rate for the last hours and at a low one for what is beyond
	int timeLimitGemHighDelivery = 7200;
	int gemHighDelivery = 5, timeApplyGemHighDelivery = 900;
	int gemLowDelivery = 5, timeApplyGemLowDelivery = 3600;
	int deliverCoinCostTimeMins = 15, deliverCoinCostRate = 1; // coins for so many minutes
	int upgradeTimeDecrease = 3600;                            // taken off by a video
	int enableWatchAdsDouble = 0;                              // a video halves the time while more than this is left:
	int upgradeTimeEndWatchAdsDouble = 900;
	int upgradeGemCostDecrease = 4, upgradeCoinCostDecrease = 0; // taken off the price by a video, otherwise
	int countShowUpgrade = 3;                                    // the upgrade popup opens by itself after every so many losses
	std::map<int, int> exchangeRateUpgrade;                      // by hotel

	// ---- rewards, prices and counts
	int starGiftAdd = 1;
	int gemReduceWatchAdsDeco = 2;
	int rewardHotelCoin = 250, rewardHotelInterval = 14400; // a hotel's coins on the map, and how often
	int coinValueHardLevel = 2;
	GameRewardItem rewardRate{.type = RewardType::Gem, .number = 25};
	std::vector<int> countShowRate{5, 5, 10}; // plays until the next question for a rating
	std::vector<GameRewardItem> rewardLoginFb;
	int enableDoubleAchievement = 0, enableDoubleDailyBonus = 1;
	float exchange_gem_to_fashioncard = 5; // cards for a gem
	int numCardConvertToBoost = 10;        // booster cards for a booster
	int decorateCardToCoinRate = 10;
	int buyFashionWinLevelShow = 2;
	int countLoseShowHandRecommend = 2; // losses after which a hand points at the boosters
	std::vector<std::string> listDrink;

	// ---- the backpack: what it shows, and which cards turn into which boosters
	std::vector<int> listBackPackItem{2, 3, 4, 5, 6, 16, 17, 18, 12, 13, 19, 20, 25, 31};
	std::vector<int> listRewardConvert{16, 17, 18, 19, 20}, listRewardConvertTo{5, 6, 2, 3, 4};

	// ---- notifications
	int dailyBonusNotifyDay = 7;
	int comeBackNotifyCount = 20;
	std::vector<int> comeBackPushInteval{21600, 21600, 43200, 86400, 86400};
	std::vector<std::string> comeBackPushMsg{"Notification/comeback1", "Notification/comeback2", "Notification/comeback3",
		"Notification/comeback4", "Notification/comeback5", "Notification/comeback6", "Notification/comeback7",
		"Notification/comeback8", "Notification/comeback9", "Notification/comeback10", "Notification/comeback11"};
	int piggyBankPush1 = 86400, piggyBankPush2 = 36000,
		piggyBankPush3 = 7200; // from the end of its time on; less than 0: before it
	std::string localPushTemplate = "_grand";

	// ---- links and codes
	std::string linkRateAndroid, linkPolicy, linkFanpageAndroid, linkFanpageAddressAndroid, giftcodeFanpage;
	std::string supportEmail;
	std::string webHookUrl; // where help comes from; empty: from the game's own server
	std::string evtPopupABTest = "control_group";
	int enable_api_tracking = 0;

	// ---- mini-games
	int ticketMiniGameInterval = 3600, ticketMiniGameMax = 3;
	int ticketMiniGameCost = 50, ticketMiniGameBuyNum = 3, ticketMiniGameRewardVideoNum = 1, ticketMiniGameCostStone = 100;
	int convertRatioCoinToStoneMiniGame = 100;
	int ticketBuyGemMiniGame = 1, ticketBuyAdsMiniGame = 1, ticketBuyStoneMiniGame = 1; // which ways are offered
	int winCountMiniGamePromote = 5, loseCountMiniGamePromote = 1;
	std::vector<GameRewardItem> rewardMiniGamePromote{{.type = RewardType::Gem, .number = 5}};

	// ---- map, levels and teams
	int minTextName = 1, maxTextName = 15;
	int enableStopMoveNew = 1;   // a new tap may cancel the waiter's way
	float timeCheckTouchMap = 8; // the map points at something after so long without a touch
	int start_download_next_hotel_level = 20;
	int pauseTimeLevelMusicShow = 10; // the rocket stops the level's clock
	int limitHelpTimeSendHeart = 5;
	std::vector<GameRewardItem> reward_accept_heart;
	int minimumPlayedLevels = 20;
	int resetCachedTeamDataThreshHold = 5, refreshMyTeamDataThreshHold = 3;

	FIELDS(unlockFirstPurchase, upgradeUnlock, shopUnlock, unlockEndless, naviUnlock, worldTourUnlock, tulipUnlock, unlockAdsWin,
		unlockDailyBonus, unlockFreeCoinTopBar, watchAdsUnlock, loginFaceBookUnlock, starGiftUnlock, fashionUnlock,
		unlockDecorate, backPackUnlock, unlockGreatBtn, unlockEventHT, halloweenUnlock, halloweenUnlockDropDown, unlockOcean,
		unlockTeam, recommendJoinTeamUnlock, miniGameUnlock, miniGamePromoteUnlock, unlockDailyHappiness, unlockFindingTreasure,
		unlockChefRace, unlockRate, heartInterval, heartIntervalTulip, heartMax, heartMaxTulip, heartUnlimitMax,
		heartUnlimitMaxTulip, heartCost, heartCostTulip, heartBuyNum, heartBuyNumTulip, heartRewardVideoNum,
		heartRewardVideoNumTulip, timeLimitGemHighDelivery, gemHighDelivery, timeApplyGemHighDelivery, gemLowDelivery,
		timeApplyGemLowDelivery, deliverCoinCostTimeMins, deliverCoinCostRate, upgradeTimeDecrease, enableWatchAdsDouble,
		upgradeTimeEndWatchAdsDouble, upgradeGemCostDecrease, upgradeCoinCostDecrease, countShowUpgrade, exchangeRateUpgrade,
		starGiftAdd, gemReduceWatchAdsDeco, rewardHotelCoin, rewardHotelInterval, coinValueHardLevel, rewardRate, countShowRate,
		rewardLoginFb, enableDoubleAchievement, enableDoubleDailyBonus, exchange_gem_to_fashioncard, numCardConvertToBoost,
		decorateCardToCoinRate, buyFashionWinLevelShow, countLoseShowHandRecommend, listDrink, listBackPackItem,
		listRewardConvert, listRewardConvertTo, dailyBonusNotifyDay, comeBackNotifyCount, comeBackPushInteval, comeBackPushMsg,
		piggyBankPush1, piggyBankPush2, piggyBankPush3, localPushTemplate, linkRateAndroid, linkPolicy, linkFanpageAndroid,
		linkFanpageAddressAndroid, giftcodeFanpage, supportEmail, webHookUrl, evtPopupABTest, enable_api_tracking,
		ticketMiniGameInterval, ticketMiniGameMax, ticketMiniGameCost, ticketMiniGameBuyNum, ticketMiniGameRewardVideoNum,
		ticketMiniGameCostStone, convertRatioCoinToStoneMiniGame, ticketBuyGemMiniGame, ticketBuyAdsMiniGame,
		ticketBuyStoneMiniGame, winCountMiniGamePromote, loseCountMiniGamePromote, rewardMiniGamePromote, minTextName,
		maxTextName, enableStopMoveNew, timeCheckTouchMap, start_download_next_hotel_level, pauseTimeLevelMusicShow,
		limitHelpTimeSendHeart, reward_accept_heart, minimumPlayedLevels, resetCachedTeamDataThreshHold,
		refreshMyTeamDataThreshHold)

	int GetUpgradeExchangeRate(int mapId) const; // that of hotel 1 where a hotel has none
	// The file may have been downloaded: nothing is divided by 0, nobody waits forever, no price is negative.
	void MakeSound();
};

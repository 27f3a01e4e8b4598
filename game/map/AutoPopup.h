#pragma once
#include "engine/Fields.h"

// What opens by itself when the player arrives on the map, first to last.
ENUM(AutoPopup, FullDisk, PaidGoods, UpdateVersion, RewardUpdate, ChosenHotel, TreasureHuntWin, EventScores, TulipLevel,
	WorldTourLevel, EndlessNight, DecorationCards, StarGift, LoseHeart, Deliveries, MapTutorial, VipPack, ChefRaceEnd, DailyBonus,
	FailurePack, StarterPack, PiggyBank, BeginnerPack, EasterDay, EventPopup, OceanFirstTime, OceanLastTime, OceanConvert,
	TreasureHuntIntro, EndlessResult, Endless, HalloweenIntro, HalloweenEnd, WorldTour, FirstPurchase, GoldenTicketLastTime,
	GoldenTicketFirstTime, ChefRaceIntro, HotelCompleted, NewHotelReward, RecommendLogin, MiniGameTutorial, CardConversion, Tulip,
	RateReward, Rate, TournamentResult, TournamentIntro, TournamentUnlocked, AchievementUnlocked, ChapterTutorial, NoAds,
	Upgrades, MiniGamePromotion, TeamLeagueEnd, TeamQuestIntro, JoinTeam, ChefRaceNext, DecorationCardsLeft, LevelGoal)

// After a change of hotel only these.
constexpr AutoPopup InAnotherHotel[]{
	AutoPopup::NewHotelReward, AutoPopup::StarterPack, AutoPopup::Deliveries, AutoPopup::MapTutorial};

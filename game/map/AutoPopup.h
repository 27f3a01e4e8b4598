#pragma once
#include "engine/Fields.h"

// What opens by itself when the player arrives on the map, first to last.
ENUM(AutoPopup, FullDisk, Postponed, PaidGoods, UpdateVersion, RewardUpdate, ChosenHotel, TreasureHuntWin, EventScores,
	TulipLevel, WorldTourLevel, EndlessNight, DecorationCards, StarGift, LoseHeart, Deliveries, MapTutorial, VipPack, ChefRaceEnd,
	DailyBonus, FailurePack, StarterPack, PiggyBank, BeginnerPack, EasterDay, EventPopup, OceanFirstTime, OceanLastTime,
	OceanConvert, TreasureHuntIntro, EndlessResult, Endless, HalloweenIntro, HalloweenEnd, WorldTour, FirstPurchase,
	FirstPurchaseInvitation, GoldenTicketLastTime, GoldenTicketFirstTime, ChefRaceIntro, HotelCompleted, NewHotelReward,
	RecommendLogin, MiniGameTutorial, CardConversion, Tulip, RateReward, Rate, TournamentResult, TournamentIntro,
	TournamentUnlocked, AchievementUnlocked, ChapterTutorial, NoAds, Upgrades, MiniGamePromotion, TeamLeagueEnd, TeamQuestIntro,
	TeamRemoved, JoinTeam, ChefRaceNext, DecorationCardsLeft, LevelGoal)

// After a change of hotel only these.
constexpr AutoPopup InAnotherHotel[]{
	AutoPopup::NewHotelReward, AutoPopup::StarterPack, AutoPopup::Deliveries, AutoPopup::MapTutorial};

// Who is new wants to play: until ten levels are won, nothing more opens on this arrival after the second window. What was still to come waits
// for the next one, but these don't, nor what somebody asks for since.
constexpr AutoPopup NeverWait[]{AutoPopup::FullDisk, AutoPopup::PaidGoods, AutoPopup::UpdateVersion, AutoPopup::ChosenHotel,
	AutoPopup::StarGift, AutoPopup::FirstPurchase, AutoPopup::HotelCompleted, AutoPopup::LevelGoal};

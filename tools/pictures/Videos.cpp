/*
 * Photographs a practice film and then the popups that offer videos or rewards for them. The film
 * is opened directly and stays the same object for both of its pictures.
 */
#include "game/services/PracticeFilms.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIDoubleReward.h"
#include "game/videos/UIFreeCoin.h"
#include "game/videos/UIRewardBubbleInfor.h"
#include "game/videos/UIWatchAds.h"
#include "tools/pictures/Photographer.h"

static const Pictures videos("videos", 1, 13, [](Photographer& player) {
	PracticeFilm* film = PracticeFilm::Open(AdFormat::Rewarded);
	player.Take("film", 4);
	player.Take("film-ended", 12);
	// Removed by hand before the popups come.
	film->object->Destroy();
	const std::vector<GameRewardItem> reward{{.number = 150}, {.type = RewardType::Rocket, .number = 1}};
	player.Show("videos", UIWatchAds::Open);
	// Moves the steps on, so that the same popup now shows the break.
	for (int step = 0; step < 9; ++step) WatchAdsManager::TakeStep();
	player.Show("videos-break", UIWatchAds::Open);
	player.Show("bubble", UIBubbleAds::Open);
	player.Show("bubble-odds", UIRewardBubbleInfor::Open);
	player.Show("free-coins", UIFreeCoin::Open);
	player.Show("double-reward", [&] {
		UIDoubleReward::Open(
			reward, "", [] {}, [] {});
	});
});

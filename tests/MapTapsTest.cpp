/*
 * Lets a random player loose on the map and checks after each tap that nothing broke. The test
 * opens a popup or minigame now and then, TapSomething picks a visible button, and Check compares
 * the films earned with the rewards paid, the purses, the sound and the log. Static counters are
 * fed by a wrapped film service and by the Watched event. A visit ends either with a killed game
 * or with GoHome, which must find a way back to the map.
 */
#include <gtest/gtest.h>
#include "engine/ui/Button.h"
#include "engine/ui/Screen.h"
#include "game/base/Dice.h"
#include "game/base/InternetManager.h"
#include "game/decorate/outfits/UIFashion.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/UISetting.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/prompts/UIRate.h"
#include "game/prompts/UIRecommendLogin.h"
#include "game/prompts/UIRewardRate.h"
#include "game/services/AllAdsManager.h"
#include "game/services/PracticeFilms.h"
#include "game/services/VideoButton.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/videos/UIFreeCoin.h"
#include "game/videos/UIWatchAds.h"
#include "tests/ScriptedPlayer.h"

// Somebody taps whatever he sees on the map, also twice, while films fail or never come, the clock jumps, and the game dies.
struct MapTapsTest : testing::Test {
	ScriptedPlayer player;
	std::vector<std::string> taps;          // of this visit
	static inline int earned = 0, paid = 0; // films that were seen to the end, and rewards for them

	// Counts a film seen to its end before passing the notice on, so earned is already up when the
	// game pays for it.
	static std::unique_ptr<AdService> MakeFilms(AdService::Tell tell) {
		return PracticeFilms::Make([tell](AdNotice notice, AdFormat format, const AdInfo& info) {
			earned += notice == AdNotice::Rewarded && format == AdFormat::Rewarded;
			tell(notice, format, info);
		});
	}
	static void CountPaid(const std::string&) { ++paid; }
	void SetUp() override {
		earned = paid = 0;
		AllAdsManager::newService = MakeFilms;
		AllAdsManager::Watched.Add<&CountPaid>();
		InternetManager::SetCheck([] { return true; });
	}
	// What is undone here is global and would otherwise go on working in the tests that follow.
	void TearDown() override {
		AllAdsManager::Watched.Remove<&CountPaid>();
		AllAdsManager::newService = nullptr;
		PracticeFilms::next = FilmEnd::AsPlayed;
	}

	void Arrive() {
		player.Restart();
		player.WaitForMap(2, 12);
		// Some of each currency, so that taps on prices can lead to a purchase and not just to a
		// refusal.
		for (int hotel : {1, 2}) CurrencyManager::AddCoin(hotel, 500);
		CurrencyManager::AddGem(40);
		CurrencyManager::AddCardDeco(3);
		CurrencyManager::AddFashionCard(30);
		taps.clear();
	}
	void TapSomething() {
		static const std::set<std::string> leadAway{"btnPlay", "btnPlay2"}; // into a level
		Screen& screen = Screen::Get();
		screen.LayoutNow();
		std::vector<Vec2> seen, films;
		World::Get().root.EachBelow<Button>([&](auto& button) {
			Object& shown = *button.object;
			// Buttons into a level are left out, or the visit would soon be spent there.
			if (!shown.Live() || leadAway.contains(shown.name)) return;
			Vec2 place = Screen::MiddleOf(shown);
			// Only what a finger would really hit counts, not a button under a popup. Film buttons
			// are kept apart so they can be picked more often.
			if (screen.Reaches(shown, place)) (shown.Get<VideoButton>() ? films : seen).push_back(place);
		});
		Vec2 place{static_cast<float>(Dice::Between(-9, 9)), static_cast<float>(Dice::Between(-5, 5))};
		// If there are film buttons, half of the choices go to them. One tap in six ignores both
		// lists and lands at a random place.
		auto& wanted = films.empty() || Dice::Between(0, 1) ? seen : films;
		if (!wanted.empty() && Dice::Between(0, 5)) place = wanted[Dice::Between(0, static_cast<int>(wanted.size()) - 1)];
		Object* target = screen.At(place);
		if (!target) return;
		// Noted before the tap, which may destroy the object.
		taps.push_back(target->Path());
		player.TapAt(place * 100);
		if (Dice::Between(0, 2) == 0) player.TapAt(place * 100);
	}
	// Returns false where player.Tap would throw, so GoHome can try one way out after another.
	bool TapIfItCan(const std::string& name) {
		if (!player.Sees(name)) return false;
		Screen::Get().LayoutNow();
		Object& target = player.Find(name);
		Vec2 place = Screen::MiddleOf(target);
		if (!Screen::Get().Reaches(target, place)) return false;
		player.TapAt(place * 100);
		return true;
	}
	// Closes everything, and stays until nothing opens by itself any more. False if something can't be left.
	bool GoHome() {
		// Four calm looks in a row, with .7 seconds between them, are needed; any popup sets the
		// count back to 0. Escape is the last resort when neither button can be tapped.
		for (int step = 0, quiet = 0; step < 100; ++step) {
			quiet = GameUtils::InSceneMap() && PopupManager::IsNoActivePopup() ? quiet + 1 : 0;
			if (quiet == 4) return true;
			if (!quiet && !TapIfItCan("btnQuit") && !TapIfItCan("btnBack")) player.Hit(Key::Escape);
			player.Wait(.7);
		}
		return false;
	}
	std::string LastTaps() {
		std::string last;
		// At most the last eight. The comparison comes first because an unsigned size minus 8
		// would wrap round.
		for (size_t i = taps.size() > 8 ? taps.size() - 8 : 0; i < taps.size(); ++i) last += "\n  " + taps[i];
		return last;
	}
	// A failed ASSERT only leaves this method, so callers have to wrap it in
	// ASSERT_NO_FATAL_FAILURE to stop as well.
	void Check() {
		ASSERT_TRUE(Log::Errors().empty()) << Log::Errors()[0] << LastTaps();
		// Equal in both directions: no film goes unpaid, and none pays twice.
		ASSERT_EQ(paid, earned) << LastTaps();
		for (int purse : {CurrencyManager::GetGem(), CurrencyManager::GetCoin(1), CurrencyManager::GetCoin(2),
				 CurrencyManager::GetCardDeco(), CurrencyManager::GetFashionCard()})
			ASSERT_GE(purse, 0) << LastTaps();
		ASSERT_TRUE(!AudioManager::IsSilent() || player.Sees("PracticeFilm(Clone)")) << LastTaps();
	}
};

static void StartGame() {
	auto& games = tableMiniGame->config;
	MiniGameController::InitGame(games[Dice::Between(0, static_cast<int>(games.size()) - 1)], false);
}

TEST_F(MapTapsTest, WhoTapsEverythingIsNeverStuck) {
	static constexpr void (*places[])(){[] { UIRate::Open(); }, [] { UIRewardRate::Open(); }, [] { UIRecommendLogin::Open(); },
		[] { UISetting::Open(); }, [] { UIWatchAds::Open(); }, [] { UIFreeCoin::Open(); }, [] { UIFashion::Open(); },
		[] { UIMiniGame::Open(); }, DecorateManager::LoadSceneDecorate, StartGame};
	// A fixed seed, so that a failure comes again with the same taps.
	Dice::Seed(1);
	for (int visit = 0; visit < 5; ++visit) {
		Arrive();
		for (int tap = 0; tap < 100; ++tap) {
			if (tap % 15 == 0 && GameUtils::InSceneMap() && !MiniGameController::IsPlaying())
				places[Dice::Between(0, static_cast<int>(std::size(places)) - 1)]();
			// Of the six numbers from -3 to 2, four end up as 0, so the other two film ends come
			// once in six each.
			PracticeFilms::next = static_cast<FilmEnd>(std::max(0, Dice::Between(-3, 2)));
			TapSomething();
			// At taps 7, 27, 47 and so on the clock jumps by up to three days, sometimes
			// backwards.
			if (tap % 20 == 7) player.LetTimePass(Dice::Between(-2, 3) * 86400);
			player.Wait(Dice::Between(0, 3) * .5);
			if (player.Sees("PracticeFilm(Clone)") && Dice::Between(0, 3)) player.Wait(16);
			if (GameUtils::InSceneGamePlay()) GamePlayManager::ReturnToMap();
			ASSERT_NO_FATAL_FAILURE(Check());
		}
		// Visits 1 and 3 end in the middle of whatever is going on, and the next Arrive has to
		// cope with that.
		if (visit % 2) {
			player.Kill();
			continue;
		}
		PracticeFilms::next = FilmEnd::AsPlayed;
		ASSERT_TRUE(GoHome()) << player.FrontPopup() << LastTaps();
		player.Tap("btnSetting");
		player.Wait(1);
		EXPECT_EQ(player.FrontPopup(), "UISetting") << LastTaps();
		ASSERT_NO_FATAL_FAILURE(Check());
	}
	// Without a single finished film, comparing paid with earned would have proved nothing.
	EXPECT_GT(earned, 0);
}

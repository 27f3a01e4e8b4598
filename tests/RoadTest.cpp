#include <gtest/gtest.h>
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// Lets this test see who listens to a hook.
std::vector<Callback<>>& Listeners(Signal<>& hook);
template <auto List> struct Reveal {
	friend std::vector<Callback<>>& Listeners(Signal<>& hook) { return hook.*List; }
};
template struct Reveal<&Signal<>::callbacks>;

// The whole way that a player goes from the first start on, only by what can be tapped.
struct RoadTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { Log::ClearErrors(); }
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void TapIn(const std::string& popup, const std::string& button, double atMost = 20) {
		player.WaitFor(popup, atMost);
		player.WaitFor(popup + "/" + button);
		player.Wait(4); // until all of it is there
		while (player.FollowHand()) player.Wait(1);
		if (player.Sees(popup)) player.Tap(popup + "/" + button);
	}
	void WaitForPlay(int number) {
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
		player.Wait(1);
		EXPECT_EQ(GamePlayManager::currentLevel, number);
		EXPECT_EQ(GamePlayManager::dataCount.num_cus, 1);
		EXPECT_EQ(GamePlayManager::dataCount.keys, 0);
	}

	void LearnAndWin() {
		auto learn = [this] {
			player.FollowHand();
			return GamePlayManager::inGame && PopupManager::IsNoActivePopup() && !GamePlayManager::isTimeHeld;
		};
		player.WaitUntil(learn, 200);
		for (const char* room : {"room_1", "room_2"}) {
			player.WaitUntil([] { return CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn"); });
			player.Tap("desk_in");
			player.WaitFor(room + std::string("/enable"));
			player.Tap(room);
		}
	}
	void QuitThroughPause() {
		player.Tap("btnPause");
		TapIn("UIGamePause(Clone)", "btnQuit");
		for (int i = 0; i < 2; ++i) TapIn("UILoseHeart(Clone)", "btnYes"); // and is asked what he forgot
		player.WaitFor("btnPlay2", 30);
		EXPECT_FALSE(GamePlayManager::inGame);
		for (int second = 0; second < 9; ++second, player.Wait(1))
			if (!player.FollowHand() && !PopupManager::IsNoActivePopup()) player.Hit(Key::Escape); // the map offers something
	}
	// From the map into a level for which nobody does anything; once more in the same place, and back.
	void LoseTwiceAndLeave(int number) {
		HeartManager::SetFullHeart();
		CurrencyManager::SetGem(30);
		player.Tap("btnPlay2");
		TapIn("UILevelGoal(Clone)", "btnPlay");
		WaitForPlay(number);
		TapIn("UISecondChance(Clone)", "btnBuy", 300);
		player.Wait(2);
		EXPECT_FALSE(GamePlayManager::hasGameResult);
		TapIn("UISecondChance(Clone)", "btnClose", 300);
		TapIn("UISecondChance(Clone)", "btnClose");
		TapIn("UIGameLose(Clone)", "btnPlay");
		WaitForPlay(number);
		QuitThroughPause();
	}

	struct Remains {
		size_t objects = 0, tweens = 0, hooks = 0;
		bool operator==(const Remains&) const = default;
		friend std::ostream& operator<<(std::ostream& out, const Remains& r) {
			return out << r.objects << " objects, " << r.tweens << " tweens, " << r.hooks << " hooks";
		}
	};
	// The hotel stays for its next level, with all guests that were ever needed at once.
	static size_t CountObjects(const Object& below) {
		size_t count = 1;
		if (&below == GamePlayManager::Instance()->HotelObject()) return count;
		for (auto& child : below.Children()) count += CountObjects(*child);
		return count;
	}
	static Remains Count() {
		using Level = GamePlayManager;
		Remains remains{.objects = CountObjects(World::Get().root)};
		World::Get().tweens.KillWhere([&](auto& tween) {
			remains.tweens += !tween.dead;
			return false;
		});
		for (auto* hook :
			{&Level::onSetUpLevel, &Level::onGamePause, &Level::onUnPause, &Level::onStartLevel, &Level::onResetLevel,
				&Level::onCusChange, &Level::onTimeGoesOn, &Level::onUsingGenie, &Level::onUsingRocket, &Level::onRocketTimeOver})
			for (auto& listener : Listeners(*hook)) remains.hooks += !listener.Gone();
		return remains;
	}
};

TEST_F(RoadTest, FromTheFirstStartThroughLevelsAndBack) {
	LearnAndWin();
	TapIn("UIGameWin(Clone)", "btnNext", 120);
	TapIn("UILevelGoal(Clone)", "btnPlay");
	WaitForPlay(2);
	QuitThroughPause();
	EXPECT_EQ(DataManager::Get().GetDataHotel(1)->Level(), 1);

	player.ForgoOffers();
	DataManager::Get().GetDataHotel(1)->SetLevel(6); // second chances and boosters are open by now
	LoseTwiceAndLeave(7);
	Remains before = Count();
	LoseTwiceAndLeave(7);
	LoseTwiceAndLeave(7);
	EXPECT_EQ(Count(), before);
}

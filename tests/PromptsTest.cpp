/*
 * Drives the real game through a scripted player and checks when the map offers a popup by itself,
 * what the popup pays and whether it comes back. Each test first puts saved values, tables or the
 * server into a known state. Then Opens lets the map decide again, the player taps through what
 * appears, and a further Opens shows whether the matter is settled. Save and tables are shared
 * singletons, so the steps inside a test depend on their order.
 */
#include <gtest/gtest.h>
#include "game/base/AppVersion.h"
#include "game/base/InternetManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/prompts/ReviewSheet.h"
#include "game/prompts/UISupport.h"
#include "game/prompts/UpdateVersionController.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

struct PromptsTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
	}
	static DataCommon& Save() { return DataManager::Get().common; }
	// Everything is closed first, so a popup left from an earlier step can't pass for a new one.
	// The wait gives the map time to decide and to build the popup, whose instance bears the
	// prefab's name plus "(Clone)".
	bool Opens(const std::string& popup, AutoPopup which) {
		PopupManager::CloseAllPopups();
		MapController::Instance()->AskAgain(which);
		player.Wait(1.5);
		return player.Sees(popup + "(Clone)");
	}
};

TEST_F(PromptsTest, APresentThenAQuestionThatComesBackUntilItIsAnswered) {
	player.WaitForMap(1, 13);
	Save().SetInt("claim_rate", 0);
	EXPECT_FALSE(Opens("UIRewardRate", AutoPopup::RateReward));

	// In the real game: the thirteenth level is won, and there they are.
	CurrencyManager::SetGem(0);
	ASSERT_TRUE(CheatManager::Run("btnPlay", {{"inputLevel", "13"}}));
	player.WaitFor("UILevelGoal(Clone)/btnPlay");
	player.Wait(.6);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GameUtils::InSceneGamePlay() && GamePlayManager::inGame; });
	player.Wait(3);
	GamePlayManager::Instance()->HandleGameWin();
	player.WaitFor("UIGameWin(Clone)");
	player.Wait(8);
	player.Hit(Key::Escape);
	player.WaitFor("UIRewardRate(Clone)");
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtNumGem"), "x25");
	// Three quick taps must pay the 25 gems once, not 75.
	for (int i = 0; i < 3; ++i) player.Tap("btnClaim");
	EXPECT_EQ(CurrencyManager::GetGem(), 25);
	// No Opens here: the question has to follow the present of its own accord.
	player.WaitFor("UIRate(Clone)", 2);
	player.Wait(.6);
	player.Tap("UIRate(Clone)/btnClose");
	player.Wait(1);
	EXPECT_FALSE(Opens("UIRewardRate", AutoPopup::RateReward));

	std::string asked;
	Save().SetInt("play_rate", 0);
	// One win is counted per round, then the map is asked. A question that appears is closed
	// unanswered by the next Opens, so the expected 5, 10, 20 and 80 are gaps of 5, 5, 10 and 60
	// wins.
	for (int won = 1; won <= 100; ++won) {
		UISupport::CountPlayRate();
		if (Opens("UIRate", AutoPopup::Rate)) asked += std::to_string(won) + " ";
	}
	EXPECT_EQ(asked, "5 10 20 80 ");

	for (int won = 0; won < 180; ++won) UISupport::CountPlayRate();
	ASSERT_TRUE(Opens("UIRate", AutoPopup::Rate));
	player.Tap("btnRate");
	player.Wait(.6);
	EXPECT_FALSE(player.Sees("UIRate(Clone)"));
	EXPECT_FALSE(player.Find("btnSend").Get<Button>()->usable);
	// The stars are addressed by index, the player taps by name, so the fourth star gets a name of
	// its own. Until a star is chosen the send button stays unusable.
	PopupManager::Find<ReviewSheet>()->stars[3]->object->name = "four";
	player.Tap("four");
	player.Picture("rating-sheet");
	player.Tap("btnSend");
	player.Wait(.6);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	// An answer was sent, so even 200 further wins must not bring the question back.
	for (int won = 0; won < 200; ++won) UISupport::CountPlayRate();
	EXPECT_FALSE(Opens("UIRate", AutoPopup::Rate));
}

TEST_F(PromptsTest, ANewerVersionIsOfferedWhereItCanBeHad) {
	player.WaitForMap(1, 5);
	TableGlobal& table = *TableManager::Get().tableGlobal;
	UpdateVersionData& update = TableManager::Get().tableUpdate->update_data;
	// `first` tells whether the popup comes at all, `again` whether it returns after Escape. A
	// newer version without a page is not offered, even when it is forced.
	struct {
		const char *newest, *page;
		int isForced;
		bool first, again;
	} cases[] = {{"1.0.0", "https://example.org", 0, false, false}, {"0.9.9", "https://example.org", 1, false, false},
		{"1.0.1", "", 1, false, false}, {"1.0.1", "https://example.org", 0, true, false},
		{"1.10", "https://example.org", 1, true, true}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.newest);
		// This flag is static and outlives a case. Left set, it would carry one case's showing
		// over into the next.
		UpdateVersionController::isShowUpdate = false;
		table.linkRateAndroid = c.page;
		update.version = c.newest;
		update.is_force = c.isForced;
		EXPECT_EQ(Opens("UIUpdateVersion", AutoPopup::UpdateVersion), c.first);
		EXPECT_EQ(player.Sees("btnLater"), c.first && !c.isForced);
		player.Hit(Key::Escape);
		player.Wait(.5);
		// Escape closes an optional offer, while a forced one has no "later" button and stays.
		EXPECT_EQ(player.Sees("UIUpdateVersion(Clone)"), c.first && c.isForced);
		EXPECT_EQ(Opens("UIUpdateVersion", AutoPopup::UpdateVersion), c.again);
	}
}

TEST_F(PromptsTest, AnUpdateBringsItsPresentOnce) {
	player.WaitForMap(1, 5);
	CurrencyManager::SetGem(0);
	RewardUpdateVersionData& present = TableManager::Get().tableUpdate->reward_update;
	// The table holds +30 and -30 gems. The balance must end at 30, so the negative entry is
	// neither paid nor set off against the other.
	present = {AppVersion, {{.type = RewardType::Gem, .number = 30}, {.type = RewardType::Gem, .number = -30}}};
	Save().SetString("last_ver", "");
	EXPECT_FALSE(Opens("UIRewardUpdate", AutoPopup::RewardUpdate)) << "the game is new";
	// The check itself stores the running version, although no present was shown.
	EXPECT_EQ(Save().GetString("last_ver"), AppVersion);

	Save().SetString("last_ver", "0.9");
	for (int i = 0; i < 2; ++i) ASSERT_TRUE(Opens("UIRewardUpdate", AutoPopup::RewardUpdate)) << "until it is taken";
	player.Tap("btnClaim");
	EXPECT_EQ(CurrencyManager::GetGem(), 30);
	player.Wait(3);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_FALSE(Opens("UIRewardUpdate", AutoPopup::RewardUpdate));

	// The old version makes a present due once more, but with an empty list there is nothing to
	// show.
	Save().SetString("last_ver", "0.9");
	present.rewards.clear();
	EXPECT_FALSE(Opens("UIRewardUpdate", AutoPopup::RewardUpdate));
}

TEST_F(PromptsTest, TheInvitationEndsWithAnAccountAndItsPresent) {
	player.WaitForMap(1, 10);
	Save().SetInt("popup_fb", 0);
	EXPECT_FALSE(Opens("UIRecommendLogin", AutoPopup::RecommendLogin)) << "without a server";
	// The server starts only here, so the check above ran without one and the login has to be
	// asked for explicitly.
	TestServer server;
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(APIServerManager::IsLoggedIn);
	CurrencyManager::SetGem(0);
	ASSERT_TRUE(Opens("UIRecommendLogin", AutoPopup::RecommendLogin));
	EXPECT_EQ(player.Read("UIRecommendLogin(Clone)/txtLabel"), "+50");
	player.Tap("btnLogin");
	player.Wait(.6);
	player.Tap("UISignIn(Clone)/btnConnect");
	player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)/txtTap"); });
	// The gems are already booked while the gift box still waits for its tap.
	EXPECT_EQ(CurrencyManager::GetGem(), 50);
	player.TapAt({700, -300});
	player.Wait(3);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_FALSE(Opens("UIRecommendLogin", AutoPopup::RecommendLogin));
}

/*
 * Checks the parts that the quest lists have in common: the buttons that lead to a place, the
 * payment of a reward and the row that shows a quest. Each test starts from a map with level 20
 * next and calls the part directly, without a real quest behind it. Popups are closed between the
 * cases because the next check looks at the front one.
 */
#include <gtest/gtest.h>
#include "engine/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/quests/GoTo.h"
#include "game/quests/QuestReward.h"
#include "game/quests/QuestRow.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"
#include "tests/ScriptedPlayer.h"

// What all lists of quests share.
struct QuestKitTest : testing::Test {
	ScriptedPlayer player;
};

TEST_F(QuestKitTest, AButtonLeadsThereOrSaysWhyNot) {
	player.WaitForMap(1, 20);
	DataManager::Get().currency.SetUnLock(2, 1);
	DataManager::Get().currency.SetUnLock(3, 0);
	// Level 20 is the next one, so a feature for level 20 is open and one for level 21 still
	// closed.
	const UnlockData open = UnlockData::At(1, 1, 20), closed = UnlockData::At(1, 1, 21);
	// Being static, it can be set by the callback below, which captures nothing.
	static bool isOpened;
	auto feature = [](auto& rule) { return [&rule] { GoTo::Feature(rule, [] { isOpened = true; }); }; };
	// The cases run in this order on one map. GoTo::Upgrade() moves to hotel 2, and the last case
	// shows that GoTo::Level(1) leads back to hotel 1.
	struct {
		std::function<void()> go;
		std::string popup, message; // none: the button leads there
		int hotel;
	} const cases[]{
		{[] { GoTo::Level(); }, "UILevelGoal", "", 1},
		{[] { GoTo::Level(1); }, "UILevelGoal", "", 1},
		{[] { GoTo::Level(3); }, "UIMsgBox", "isn't open yet", 1},
		{[] { GoTo::Level(99); }, "UIMsgBox", "still being built", 1},
		{[] { GoTo::Upgrade(3); }, "UIMsgBox", "isn't open yet", 1},
		{feature(closed), "UIMsgBox", "Opens after level 20", 1},
		{feature(open), "", "", 1},
		{[] { GoTo::Upgrade(1, 2); }, "UIUpgrade", "", 1},
		{[] { GoTo::Upgrade(); }, "UIUpgrade", "", 2}, // the newest one where something is left to buy
		{[] { GoTo::Level(1); }, "UILevelGoal", "", 1},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(&c - cases);
		isOpened = false;
		c.go();
		player.Wait(2.5);
		EXPECT_EQ(player.FrontPopup(), c.popup);
		EXPECT_EQ(isOpened, c.popup.empty());
		std::string message = c.message.empty() ? "" : player.Read("txtMessage");
		// An empty text is found at position 0 of any string, so cases without a message pass
		// here.
		EXPECT_NE(message.find(c.message), std::string::npos) << message;
		EXPECT_EQ(GamePlayManager::currentHotel, c.hotel);
		PopupManager::CloseAllPopups();
		player.Wait(.5);
	}
}

TEST_F(QuestKitTest, ARewardIsGrantedOnceBeforeItIsShown) {
	player.WaitForMap(1, 20);
	for (auto look : {QuestReward::Look::Flying, QuestReward::Look::Present})
		for (bool isGone : {false, true}) {
			CurrencyManager::SetGem(0);
			Ref<Object> from = player.Find("btnPlay2").NewChild("gift");
			// The object from which the reward flies may have vanished meanwhile; the payment must
			// not depend on it.
			if (isGone) from->Destroy();
			bool isTaken = false;
			// std::exchange returns the old value: the first call yields !false and grants, the
			// second yields !true and refuses. Claim has to pass that answer on.
			for (int tap = 0; tap < 2; ++tap)
				EXPECT_EQ(QuestReward::Claim([&] { return !std::exchange(isTaken, true); },
							  {{.type = RewardType::Gem, .number = 5}}, from, {}, look),
					tap == 0);
			// No time has passed since the claim, so the 5 gems were booked before anything was
			// shown. The check after the wait catches a second payment at the end of the show.
			EXPECT_EQ(CurrencyManager::GetGem(), 5);
			PopupManager::CloseAllPopups(); // as another save does it
			player.Wait(3);
			EXPECT_EQ(CurrencyManager::GetGem(), 5);
		}
}

TEST_F(QuestKitTest, ARowShowsWhatCanBeDone) {
	player.WaitForMap(1, 20);
	Ref<Object> list = PopupManager::OpenPopup("prefabs/kit/Quests")->object->GetBelow<ScrollView>()->content;
	for (auto step :
		{QuestStep::Go, QuestStep::GoDis, QuestStep::Claim, QuestStep::ClaimDis, QuestStep::Wait, QuestStep::Completed}) {
		auto* row = Templates::Open("prefabs/parts/QuestRow", *list)->Get<QuestRow>();
		// Two rewards for the Claim row, since its gift button is to open a bubble that lists
		// them; the other rows get one.
		std::vector<GameRewardItem> rewards(step == QuestStep::Claim ? 2 : 1, {.type = RewardType::Gem, .number = 5});
		row->WaitFor([] { return 600; }, [] {});
		row->Show({.icon = "cake", .content = "Quest/go", .progress = {3, 5}, .rewards = rewards, .step = step});
		// Named after its step, each row can be reached by a path such as "Go/btnGo". The 600
		// seconds above then read as "10:00" in the Wait row.
		row->object->name = ToName(step);
	}
	player.Wait(1);
	EXPECT_TRUE(player.Sees("Go/btnGo"));
	EXPECT_EQ(player.Read("Go/txtScore"), "3/5");
	EXPECT_EQ(player.Read("Wait/txtTimeLeft"), "10:00");
	EXPECT_FALSE(player.Sees("Wait/btnGo"));
	player.Tap("Claim/btnGift");
	player.Wait(.5);
	EXPECT_TRUE(player.Sees("UIRewardBubble(Clone)"));
}

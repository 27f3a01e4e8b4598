/*
 * Plays the tulip event as a player would, from its button on the map through its popups into a
 * level and back. The tests write progress into the save or win levels one by one, and end a level
 * through GamePlayManager instead of serving guests. Then they compare levels, hearts, gems and
 * presents with what the rules promise. Other tests spoil the table or the download, start a new
 * run in the midst of a level, or buy packs. The fixture's steps build on each other: Play goes
 * through GoToHerBed, which needs the map to be open.
 */
#include "engine/Painter.h"
#include "game/base/GameManager.h"
#include "game/base/InternetManager.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/glasshouse/LevelItem.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/collections/glasshouse/TableTulipPack.h"
#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/collections/glasshouse/UIEventTulip.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/economy/PracticeShop.h"
#include "game/events/EventIntro.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "tests/AssetFolder.h"
#include "tests/EventTest.h"
#include "tests/WithFilms.h"

using namespace EventTulip;

static DataTulip& Save() { return dataTulip; }

struct GlasshouseTest : WithFilms, EventTest {
	GlasshouseTest() : EventTest({"tulip", APIManager::Event, 1, 24}) {}
	void Prepare() override { DataManager::Get().currency.TotalBuyIAP = 1; } // or there is a present for the first purchase
	// Writes the progress straight into the save, without presents. Level counts the levels won,
	// so the next one to be played is level + 1; Stage counts the finished stages. Nothing here
	// derives one from the other, so the two must fit the table: 7 goes with 2, because the third
	// stage runs from level 6 to 8.
	void WinUpTo(int level, int stage) {
		Save().Level = level;
		Save().Stage = stage;
	}
	void GoToHerBed() {
		OpenEvent<UIEventTulip>("btnTulip");
		// The popup is there before it can be used; the steps below need the cover to be gone.
		player.WaitUntil([&] { return !player.Sees("UIEventTulip(Clone)/preventTouch"); });
		player.Wait(1.5);
		while (player.FrontPopup() != "UIEventTulip") player.TakePresent(); // what the last stage has brought
		// The introduction doesn't come at each visit, so Escape is hit just when it is seen.
		if (player.Sees("uiInfor")) player.Hit(Key::Escape);
		player.Wait(.2);
	}
	// Returns when the level runs and no popup is open, so that the caller can end, pause or quit
	// it at once. Both popups have a btnPlay, hence the full paths.
	void Play() {
		GoToHerBed();
		player.Tap("UIEventTulip(Clone)/btnPlay");
		player.WaitFor("UILevelGoalTulip(Clone)");
		player.Wait(1);
		player.Tap("UILevelGoalTulip(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
};

TEST_F(GlasshouseTest, EachPresentComesOnceUntilSheBlooms) {
	const auto stages = tableEventTulip->stage_data;
	std::map<RewardType, int> before, expected;
	// Reads the balance by the kind of reward, so one comparison below serves for whatever the
	// table gives.
	auto balance = [](RewardType type) { return RewardKinds::Of(type).balance(-1); };
	for (auto& [number, stage] : stages)
		for (auto& reward : stage.reward) expected[reward.type] += reward.number;
	// Taken before the first level, and summed over the stages above: a kind that gives 2 in one
	// stage and 3 in another has to grow by 5.
	for (auto& [type, number] : expected) before[type] = balance(type);
	// The player's own hearts and coins must be the same after the event; the run's number is kept
	// for the comparison with the next run.
	int ownHearts = HeartManager::GetHeart(), coins = CurrencyManager::GetCoin(1), run = APIManager::Event().Id();

	player.WaitFor("UIEventTulip(Clone)/uiInfor"); // it introduces itself
	// The level is read anew in each round, so a try that was broken off is simply played again
	// under the same number.
	while (!APIManager::GetAllStage()) {
		int level = APIManager::GetCurrentLevel() + 1;
		Play();
		EXPECT_EQ(GamePlayManager::currentLevel, level);
		// A try broken off before the win must leave the count where it was.
		if (Stumble()) {
			EXPECT_EQ(APIManager::GetCurrentLevel(), level - 1);
			continue;
		}
		GamePlayManager::Instance()->HandleGameWin();
		EXPECT_EQ(APIManager::GetCurrentLevel(), level);
		player.Wait(.02);
		// The win has been checked already, so the next round may start from whatever the count
		// says.
		if (Stumble()) continue;
		player.WaitFor("UIGameWinTulip(Clone)/btnOk");
		player.Wait(2);
		player.Tap("btnOk");
		player.WaitFor("UIEventTulip(Clone)"); // by itself
		Stumble();
	}
	for (auto& [type, number] : expected)
		if (type != RewardType::HEART_TULIP) { EXPECT_EQ(balance(type) - before[type], number) << ToName(type); }
	// A lost try costs one of these hearts, so their number isn't compared with the sum of the
	// presents; some must be left.
	EXPECT_GT(balance(RewardType::HEART_TULIP), 0);
	EXPECT_EQ(HeartManager::GetHeart(), ownHearts);
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
	// With the stages done, the same popup offers btnComplete in place of btnPlay.
	GoToHerBed();
	EXPECT_TRUE(player.Sees("btnComplete"));
	EXPECT_FALSE(player.Sees("UIEventTulip(Clone)/btnPlay"));

	server.GoToNext("tulip"); // a fortnight later
	APIServerManager::Instance()->DoLogin();
	player.Wait(1);
	player.Hit(Key::Escape);
	// The new run is known by its number, one higher than before. Progress belongs to a run, so
	// both counts must then be back at 0.
	player.PlayUntil([&] { return APIManager::Event().Id() == run + 1; });
	EXPECT_EQ(APIManager::GetCurrentLevel(), 0);
	EXPECT_EQ(APIManager::GetCurrentStage(), 0);
}

TEST_F(GlasshouseTest, ALevelCountsForTheRunInWhichItBegan) {
	// One level won means that level 2 is played, the last of the first stage. Winning it brings
	// the stage's present, here one SuperStaff.
	WinUpTo(1, 0);
	Play();
	int shoes = CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff);
	// The next run begins while the level is still being played. The win below must still pay the
	// present of the old run.
	server.GoToNext("tulip");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return APIServerManager::IsLoggedIn(); });
	player.Wait(3);
	GamePlayManager::Instance()->HandleGameWin();
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), shoes + 1);
	player.WaitFor("btnOk");
	player.Wait(2);
	player.Tap("btnOk");
	player.WaitUntil(GameUtils::InSceneMap);
	// The new run must start at level 0, though a level was won after it had begun on the server.
	player.PlayUntil([&] {
		player.LookAround();
		return APIManager::GetCurrentLevel() == 0;
	});
	EXPECT_EQ(APIManager::GetCurrentStage(), 0);
	// Checked a second time, since the change of run must neither take the present back nor give
	// it twice.
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), shoes + 1);
}

TEST_F(GlasshouseTest, WhoLosesIsAskedBeforeTheStageBeginsAnew) {
	struct {
		int won; // the stage begins with level 6, the fourth with level 9
		std::vector<std::string> taps;
		// wonNow is the count itself, while hearts and gems are differences from the 5 and 100
		// with which a case starts.
		int wonNow, hearts, gems;
		std::string popup;
	} cases[]{
		{5, {"btnClose"}, 5, -1, 0, "UIGameLoseTulip"}, // nothing to lose
		{7, {"btnClose"}, 7, 0, 0, "UIConfirmTulip"},
		{7, {"btnClose", "btnBack"}, 7, 0, 0, "UISecondChance"},
		{7, {"btnClose", "btnBack", "btnClose", "btnClose"}, 5, -1, 0, "UIGameLoseTulip"},
		{7, {"btnClose", "btnGem"}, 7, 0, -20, "UILevelGoalTulip"},
		{7, {"btnClose", "btnWatch", "PracticeFilm(Clone)/btnClose"}, 7, 0, 0, "UILevelGoalTulip"},
		{7, {"btnBuy"}, 7, 0, -30, ""},
	};
	// A loss leads through up to three popups: the second chance for 30 gems, the question whether
	// to give up the stage, and the loss. At the question, 20 gems or a film save the stage, and
	// btnBack returns to the second chance. With 7 won, giving up costs levels 6 and 7 and leaves
	// 5. With 5 won the stage has no wins yet, so the question is left out.
	for (auto& c : cases) {
		std::string taps;
		for (auto& tap : c.taps) taps += tap + " ";
		SCOPED_TRACE(std::to_string(c.won) + " won, " + taps);
		// Progress, hearts and gems are set anew, so no case depends on what the one before has
		// spent.
		WinUpTo(c.won, 2);
		APIManager::TulipHearts().SetFullHeart();
		CurrencyManager::SetGem(100);
		Play();
		// Called right after the start, when the goal isn't reached, this counts as a loss.
		GamePlayManager::Instance()->CheckGameResult();
		for (auto& tap : c.taps) {
			player.Wait(3);
			player.WaitFor(tap);
			player.Tap(tap);
		}
		player.Wait(5);
		EXPECT_EQ(APIManager::GetCurrentLevel(), c.wonNow);
		EXPECT_EQ(APIManager::TulipHearts().GetHeart(), 5 + c.hearts);
		EXPECT_EQ(CurrencyManager::GetGem(), 100 + c.gems);
		// An empty name means that no popup is open: after btnBuy the level goes on.
		EXPECT_EQ(player.FrontPopup(), c.popup);
		if (c.popup == "UILevelGoalTulip") { // nothing more can be lost, also if the game is closed now
			// While a level runs, quitting costs a heart. Here the goal popup is open again after
			// the rescue, so the 5 must remain.
			GameManager::quitting.Run();
			EXPECT_EQ(APIManager::TulipHearts().GetHeart(), 5);
		}
		PopupManager::CloseAllPopups();
		GamePlayManager::ReturnToMap();
		player.Wait(4);
	}
	WinUpTo(11, 3); // a level that more guests can't save: nobody sells a second chance, but there is still a stage to lose
	Play();
	// The count of guests is set to the level's full number, which is what rules out the second
	// chance.
	GamePlayManager::dataCount.num_cus = GamePlayManager::Instance()->currentLevelData.num_cus;
	GamePlayManager::Instance()->CheckGameResult();
	player.Wait(1);
	player.Tap("btnClose"); // that was meant for a guest
	player.Wait(1);
	// The question must have outlasted the early tap; the next tap on the same button gives the
	// stage up.
	EXPECT_EQ(player.FrontPopup(), "UIConfirmTulip");
	player.Tap("btnClose");
	player.WaitFor("UIGameLoseTulip(Clone)");
	// The fourth stage begins with level 9, so 11 falls back to 8.
	EXPECT_EQ(APIManager::GetCurrentLevel(), 8);
	player.Wait(1);
	player.Tap("btnOk");
	player.Wait(4);

	WinUpTo(11, 3); // the more there is to lose, the less a film saves it
	Play();
	GamePlayManager::Instance()->CheckGameResult();
	player.Wait(3);
	player.Tap("btnClose");
	player.WaitFor("btnGem");
	// Three wins are at stake here, 11 against 8. With two at stake, in the cases above, the film
	// was still offered.
	EXPECT_FALSE(player.Sees("btnWatch"));
}

TEST_F(GlasshouseTest, WhoLeavesBeginsTheStageAnewAndWhoClosesTheGameDoesNot) {
	WinUpTo(7, 2);
	Play();
	// Closing the game in the midst of a level costs the heart, 5 to 4, but leaves the 7 levels.
	// Going back to the map afterwards must not cost a second heart.
	GameManager::quitting.Run();
	EXPECT_EQ(APIManager::GetCurrentLevel(), 7);
	EXPECT_EQ(APIManager::TulipHearts().GetHeart(), 4);
	GamePlayManager::ReturnToMap();
	player.Wait(4);

	Play();
	GamePlayManager::Instance()->PauseGame(true);
	player.Wait(1.5);
	player.Tap("btnQuit");
	player.Wait(1.5);
	// The warning has to name the first level of the stage, to which the player falls back.
	EXPECT_NE(player.Read("txtMsg").find("level 6"), std::string::npos);
	player.Tap("btnYes");
	// Leaving by the button costs both: the stage goes back from 7 to 5, and one more heart is
	// gone, 4 to 3.
	EXPECT_EQ(APIManager::GetCurrentLevel(), 5);
	EXPECT_EQ(APIManager::TulipHearts().GetHeart(), 3);
	player.WaitUntil(GameUtils::InSceneMap);
	player.Wait(2);
	player.LookAround();
	GoToHerBed(); // which tells it
	// Five levels are won, and the third stage ends with level 8.
	EXPECT_EQ(player.Read("txtProcess"), "5/8");
}

TEST_F(GlasshouseTest, ThePopupsAfterALevelShowItsStage) {
	struct {
		int won, stage, level; // the one that was played
		LevelItem::After after;
		const char* marks; // flowers, sprouts and seeds
	} cases[]{{1, 0, 1, LevelItem::After::Win, "sx"}, {2, 1, 2, LevelItem::After::Win, "fs"},
		{11, 3, 11, LevelItem::After::Win, "ffsx"}, {8, 3, 11, LevelItem::After::Loss, "sxxx"},
		{10, 3, 11, LevelItem::After::Question, "ffSx"}};
	for (auto& c : cases) {
		WinUpTo(c.won, c.stage);
		Object& row = *PopupManager::UiCanvas().NewChild("row");
		// The row shows the stage to which c.level belongs, not the one that the save has reached:
		// after level 2 is won the save stands at stage 1, yet the row still has the two marks of
		// the first stage.
		LevelItem::ShowAll(row, c.level, c.after);
		player.Wait(1.2);
		std::string marks;
		for (auto& mark : row.Children()) {
			auto& item = *mark->Get<LevelItem>();
			bool isCurrent = item.levelCurrent->Active(), isLocked = item.levelLock->Active();
			// A passed level is asked first, then the current one, where a lock turns the small
			// letter into a capital. For the question at level 11 that gives f for 9 and 10, S for
			// 11 and x for 12.
			marks += item.levelPass->Active() ? 'f' : isCurrent ? (isLocked ? 'S' : 's') : 'x';
		}
		EXPECT_EQ(marks, c.marks) << c.level;
		row.Destroy();
	}
}

// The two houses have pictures of the same names.
TEST_F(GlasshouseTest, ToHerBedLeadsThereAlsoIfAnotherEventIsNew) {
	player.LookAround();
	auto introduce = [] { return UIUtils::ShowMsgBox({.title = "notice", .message = "OK"}); };
	// Registered before the map loads, so that on arrival another event's introduction competes
	// with the way to her bed.
	MapController::AddAutoPopup(AutoPopup::OceanFirstTime, [=] { return EventIntro::Open("btnOcean", introduce); });
	EventTulip::APIManager::playTulip = true;
	GameSceneManager::LoadScene("Map");
	player.Wait(3);
	// Waits for whichever popup comes first; the check below then tells who has won.
	player.WaitUntil([&] { return !player.FrontPopup().empty(); });
	EXPECT_EQ(player.FrontPopup(), "UIEventTulip");
}

TEST_F(GlasshouseTest, EveryWayOutLeadsToARealHotel) {
	// Four ways to leave a level of the event. The map goes through them in the order of their
	// names, and each way has to leave the map usable for the next.
	std::map<std::string, std::function<void()>> ways{{"won",
														  [&] {
															  GamePlayManager::Instance()->HandleGameWin();
															  player.WaitFor("btnOk");
															  player.Wait(2);
															  player.Tap("btnOk");
														  }},
		{"lost",
			[&] {
				GamePlayManager::Instance()->HandleGameLose();
				player.WaitFor("btnOk");
				player.Wait(2);
				player.Tap("btnOk");
			}},
		{"left",
			[&] {
				GamePlayManager::Instance()->PauseGame(true);
				for (auto button : {"btnQuit", "btnYes"}) {
					player.Wait(1.5);
					player.Tap(button);
				}
			}},
		{"another save", [] {
			 GameManager::Instance()->needOpenNewestMap = true;
			 GamePlayManager::ReturnToMap();
		 }}};
	for (auto& [way, leave] : ways) {
		SCOPED_TRACE(way);
		Play();
		// These pictures belong to the event's house and must be loaded while it is played.
		EXPECT_TRUE(Painter::Has("rain_barrel-1"));
		EXPECT_TRUE(Painter::Has("cactus/head")) << "her bed has taken the guests' pictures along";
		leave();
		player.WaitUntil([] { return GameUtils::InSceneMap(); });
		player.Wait(2);
		player.LookAround();
		// The event's house must not remain the current hotel, or the play button of the map would
		// lead back into it.
		EXPECT_GE(HotelDataManager::GetHotelOrder(GamePlayManager::currentHotel), 0);
		player.Tap("btnPlay2");
		player.WaitFor("UILevelGoal(Clone)");
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
		// The pictures have to change with the house: those of the hotel are there, those of the
		// event are gone.
		EXPECT_TRUE(Painter::Has("cake_stand-1"));
		EXPECT_FALSE(Painter::Has("rain_barrel-1"));
		EXPECT_TRUE(player.Sees("cake_stand"));
		GamePlayManager::ReturnToMap();
		player.Wait(4);
		player.LookAround();
	}
}

TEST_F(GlasshouseTest, StagesThatCantBePlayedAreLeftOut) {
	// A copy of the sound table, put back before each case so that the faults don't add up.
	const TableEventTulip good = *tableEventTulip;
	struct {
		// The stages before the first unfit one stay. Without stage 3 two are left, though 4 and 5
		// are intact; if stage 4 starts with level 10, level 9 is missing after 8 and three are
		// left. With no stage at all the button must vanish from the map.
		std::function<void(TableEventTulip&)> spoil;
		int stages;
	} cases[]{{[](auto& table) { table.stage_data.erase(3); }, 2}, {[](auto& table) { table.stage_data[4].level_from = 10; }, 3},
		{[](auto& table) { table.stage_data[5].level_to = 17; }, 4}, {[](auto& table) { table.stage_data.clear(); }, 0}};
	player.LookAround();
	for (auto& c : cases) {
		*tableEventTulip = good;
		c.spoil(*tableEventTulip);
		// The wait below ends with the first error, so an old one would end it before the table
		// was looked at.
		Log::ClearErrors();
		APIManager::Event().Ask();
		player.PlayUntil([] { return !Log::Errors().empty(); });
		EXPECT_EQ(APIManager::GetMaxStage(), c.stages);
		player.Wait(1.5);
		EXPECT_EQ(player.Sees("btnTulip"), c.stages > 0);
	}
	Log::ClearErrors();
}

// A damaged download gives way to the house that came with the game. Where there is none, it has to be fetched first.
TEST_F(GlasshouseTest, AHouseThatCantBePlayedLetsThePlayerRest) {
	AssetFolder newer;
	newer.Write({{"hotels/101/levels.json", "nonsense"}});
	// Without this, levels that were read earlier would be used and the damaged file not noticed.
	GamePlayDataManager::ClearCache();
	EXPECT_TRUE(APIManager::GetLevelDataTulip(1));
	EXPECT_FALSE(Log::Errors().empty());
	GoToHerBed();
	// There is no house to be had under this number, so the tap must leave the player in the
	// event's popup.
	tableEventTulip->bundle_game_play.hotel_id = 102;
	player.Tap("UIEventTulip(Clone)/btnPlay");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIEventTulip");
	// The number is right again, but a failed try is followed by a pause. The tap right after it
	// must do nothing, while the one after a further wait of 9 must open the goal.
	tableEventTulip->bundle_game_play.hotel_id = 101;
	player.Tap("UIEventTulip(Clone)/btnPlay");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIEventTulip") << "it rests";
	player.Wait(9);
	player.Tap("UIEventTulip(Clone)/btnPlay");
	player.WaitFor("UILevelGoalTulip(Clone)");
	Log::ClearErrors();
}

TEST_F(GlasshouseTest, SellsOnePackAfterTheOther) {
	auto& packs = tableTulipPack->configs;
	// Gives 0 when there is no pack to sell.
	auto onSale = [] {
		auto* pack = TulipPackManager::GetAvailablePackData();
		return pack ? pack->id : 0;
	};
	// The ids count from 1, the offers from 0.
	auto buy = [](int id) { TulipPackManager::GetOffers()[static_cast<size_t>(id - 1)].onBought(); };
	EXPECT_EQ(onSale(), 1);
	buy(2);
	EXPECT_EQ(onSale(), 3) << "what was skipped isn't offered any more";
	buy(3);
	EXPECT_EQ(onSale(), 0);
	// The note is made before the run changes, so the payment belongs to the old run.
	Payment late{.productId = packs[0].product_id, .note = TulipPackManager::MakeOffer(packs[0]).note};
	dataTulip.EventId = APIManager::GetRunId() + 1;
	// The offer is found again from the payment alone. Buying it must not use up the first pack of
	// the new run.
	TulipPackManager::Noted(late)->onBought();
	EXPECT_EQ(onSale(), 1) << "it was paid for in the run before";
	for (auto& pack : packs)
		for (auto& reward : pack.reward) EXPECT_NE(reward.type, RewardType::HEART_TULIP) << "it would end with the run";
	packs.clear();
	EXPECT_EQ(onSale(), 0);
	// Ends with the first level for which there is no data.
	for (int level = 1; auto data = APIManager::GetLevelDataTulip(level); ++level)
		EXPECT_FALSE(data->is_hard || data->card_deco) << "level " << level << " pays nothing";
}

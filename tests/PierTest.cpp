/*
 * Restores an old pier item by item and checks that paint, gems, gifts and coins add up through
 * kills, stray taps and faulty tables. Won levels bring paint, restoring an item spends it and
 * raises Score, and the gifts follow stage by stage. A scripted player taps his way through the
 * screens, while Restore and ClaimGift go straight to the managers where the screens don't matter.
 * Each test starts with WaitForMap and clears the errors it provokes, because TearDown fails on
 * any that remain.
 */
#include <gtest/gtest.h>
#include <random>
#include "engine/Painter.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/FileCipher.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/TouchArea.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelResult.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "tests/AssetFolder.h"
#include "tests/ScriptedPlayer.h"

// The old pier.
struct PierTest : testing::Test {
	ScriptedPlayer player;
	// What stands after << is evaluated only on failure, so an empty list isn't indexed.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// The result says level 18 whatever the test is about; how far the player has come depends on
	// WaitForMap.
	static void WinLevel(int paint) {
		LevelData level{.card_deco = paint};
		DecorateManager::AddCardWin({.hotel = 1, .level = 18, .data = level});
	}
	static int Paint() { return CurrencyManager::GetCardDeco(); }
	static DataDecorate& Save() { return DecorateManager::Store(); }
	static bool IsOnPier() { return UIDecorateController::Instance() && PopupManager::IsNoActivePopup(); }
	void GoToPier() {
		DecorateManager::LoadSceneDecorate();
		player.WaitUntil(IsOnPier);
		player.Wait(.7);
	}
	// Leaves out the screens but still takes the paint. The item must be in the table, as the
	// result of the search is dereferenced. skin counts from 0.
	static void Restore(int item, int skin = 0) { DecorateManager::UseSkin(*DecorateDataManager::GetItemInfor(item), skin); }
};

// Whatever happens on the way, no paint and no gift is lost or comes twice.
TEST_F(PierTest, FromTheFirstPotToTheLastGift) {
	player.WaitForMap(3, 5);
	// The fixed seed repeats the same taps and kills each time the test runs, so a failure can be
	// followed.
	std::mt19937 dice(7);
	auto chance = [&](int in) { return static_cast<int>(dice() % in) == 0; };
	auto owned = [] {
		return std::vector{CurrencyManager::GetGem(), CurrencyManager::GetFashionCard(),
			CurrencyManager::GetBoosterQuantity(BoostType::Genie), CurrencyManager::GetBoosterQuantity(BoostType::Rocket)};
	};
	std::vector<int> before = owned();
	// won counts the paint he ever had. What is in the purse and what is spent, which is Score,
	// must add up to it after each step.
	int won = Paint(), kills = 0;
	while (!DecorateManager::IsFinishDecor()) {
		// A kill brings him back to the map, so the next round walks to the pier again.
		if (!UIDecorateController::Instance()) GoToPier();
		while (player.Sees("UIGiftBox(Clone)")) player.TakePresent();
		// One round in six dies up to a second after the last wait, in the middle of whatever is
		// moving. Purse and score must be the same before and after.
		if (chance(6)) {
			player.Wait(std::uniform_real_distribution(0., 1.)(dice));
			int paint = Paint(), score = Save().Score;
			player.Kill();
			player.Restart();
			player.WaitForMap();
			EXPECT_EQ(std::pair(Paint(), static_cast<int>(Save().Score)), std::pair(paint, score));
			++kills;
			continue;
		}
		// The touch is held back while a look is being chosen: he tries one of three and gives up
		// one time in four.
		if (UIDecorateController::IsPreventTouch()) {
			player.Tap("look" + std::to_string(1 + dice() % 3));
			player.Tap(chance(4) ? "btnCancel" : "btnYes");
		} else if (player.Sees("UITaskDecorate(Clone)/btnDo")) {
			player.Tap("UITaskDecorate(Clone)/btnDo");
			player.Wait(2);
			// He has too little paint. Three pots more are won and counted, so the loop can go on.
			if (player.Sees("UIRequireCard(Clone)")) {
				player.Hit(Key::Escape);
				WinLevel(3);
				won += 3;
			}
		} else if (!player.Sees("UITaskDecorate(Clone)")) {
			player.Tap("btnMenu");
		}
		player.Wait(.9);
		EXPECT_EQ(won, Paint() + Save().Score);
	}
	// The test would prove little if the dice had hardly killed the game.
	EXPECT_GT(kills, 3);
	// The paint that the whole pier costs, the card_require of its items added up.
	EXPECT_EQ(Save().Score, 68);
	std::vector<int> gained = owned();
	for (size_t i = 0; i < gained.size(); ++i) gained[i] -= before[i];
	// In the order of owned: gems, fashion cards, genies, rockets.
	EXPECT_EQ(gained, (std::vector{125, 165, 5, 6}));

	// What is left becomes coins, also for who closes the last list by a tap outside.
	while (player.Sees("UIGiftBox(Clone)")) player.TakePresent();
	CurrencyManager::SetCardDeco(7);
	WinLevel(3);
	EXPECT_EQ(Paint(), 7) << "a finished pier needs no more";
	player.TapAt({900, -500});
	player.Wait(1);
	EXPECT_TRUE(IsOnPier());
	int coins = CurrencyManager::GetCoin(3);
	player.Tap("btnBack");
	player.WaitFor("UIDecorateConvert(Clone)");
	// 7 pots at 100 coins each. They are in the purse before btnConvert is tapped, and the tap
	// must not add them again.
	EXPECT_EQ(CurrencyManager::GetCoin(3), coins + 700);
	EXPECT_EQ(Paint(), 0);
	player.Wait(1);
	player.Tap("btnConvert");
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetCoin(3), coins + 700);
	EXPECT_FALSE(player.Sees("PaintCounter"));
	EXPECT_TRUE(player.Sees("btnDecorate"));
	// Paint that turns up after the exchange isn't exchanged a second time.
	CurrencyManager::SetCardDeco(5);
	EXPECT_FALSE(DecorateManager::CanConvert());
}

TEST_F(PierTest, TheFirstGateCanBeTakenAsItIs) {
	player.WaitForMap(1, 18);
	// The tutorial begins afresh, with the one pot that the first item costs.
	DataManager::Get().tutorial.SetInt("deco_tut", 0);
	CurrencyManager::SetCardDeco(1);
	DecorateManager::LoadSceneDecorate();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("deco_tut"); });
	for (int step = 0; step < 2; ++step) {
		player.Wait(1.5);
		EXPECT_TRUE(player.FollowHand());
	}
	player.Wait(2);
	// MiddleOf needs the positions of the present layout. TapAt counts 100 to one of its units,
	// hence the factor.
	Screen::Get().LayoutNow();
	player.TapAt(Screen::MiddleOf(player.Find("btnYes")) * 100);
	EXPECT_TRUE(DecorateManager::IsDone(1));
}

TEST_F(PierTest, WonLevelsBringPaintWhileItIsOfUse) {
	// At level 17 the purse stays at 1; from 18 on the level's own pots are added, so 3 make it 4.
	struct {
		int level, paint, after;
	} wins[]{{17, 1, 1}, {18, 1, 2}, {18, 3, 4}, {30, 0, 1}};
	for (auto& win : wins) {
		player.WaitForMap(1, win.level);
		CurrencyManager::SetCardDeco(1);
		WinLevel(win.paint);
		EXPECT_EQ(Paint(), win.after) << win.level;
	}
	// It arrives on the map, and the counter waits for it.
	DataDecorate::newCards = 0;
	// The purse goes from 1 to 3 at once, but the counter on the map shows 1 until the reward has
	// reached it.
	WinLevel(2);
	GameSceneManager::LoadScene("Map");
	// Waits for the popups to come and then for them to go; the second wait alone could end before
	// the first popup is there.
	player.WaitUntil([] { return !PopupManager::IsNoActivePopup(); });
	player.WaitUntil(PopupManager::IsNoActivePopup);
	player.WaitFor("OneItemReward(Clone)");
	EXPECT_EQ(player.Read("cardDeco/txtAmount"), "1");
	player.Wait(3);
	EXPECT_EQ(player.Read("cardDeco/txtAmount"), "3");
}

// For a thing with a price of 15, of which a film takes off 5.
TEST_F(PierTest, ALookCostsGemsOrFilmsOnceTheThingIsDone) {
	player.WaitForMap(1, 18);
	GoToPier();
	auto* hud = UIDecorateController::Instance();
	// price is 15 less 5 for each film, and left is gems less price: with one film 20 - 10 = 10.
	// With 14 gems for a price of 15 nothing is sold. A thing not yet done costs no gems, and
	// neither does a look he owns.
	struct {
		bool done, owned;
		int films, gems;
		std::string price, watched; // empty: it is free
		int left;                   // gems after a tap on what it costs
	} cases[]{{false, false, 0, 0, "", "", 0}, {true, true, 0, 0, "", "", 0}, {true, false, 0, 20, "15", "0/3", 5},
		{true, false, 0, 15, "15", "0/3", 0}, {true, false, 1, 20, "10", "1/3", 10}, {true, false, 2, 5, "5", "2/3", 0},
		{true, false, 0, 14, "15", "0/3", 14}};
	for (int number = 0; auto& c : cases) {
		SCOPED_TRACE(++number);
		CurrencyManager::SetGem(c.gems);
		CurrencyManager::SetCardDeco(1);
		// The lists count looks from 0 and idx_use counts from 1, with 0 for a thing not done. The
		// cases are about look2, at place 1 in the lists and 2 in idx_use.
		Save().SaveModel(
			{.id = 1, .idx_use = c.done, .unlock = c.done, .buy_item = {c.done, c.owned, 0}, .watch_ads = {0, c.films, 0}});
		EventManager::Fire(DecorateDoItemEvent{1});
		player.Wait(.7);
		player.Tap("look2");
		player.Wait(.1);
		EXPECT_EQ(player.Sees("btnYes"), c.price.empty());
		EXPECT_EQ(player.Sees("btnGem") ? player.Read("btnGem/txtPrice") : "", c.price);
		EXPECT_EQ(player.Sees("btnAds") ? player.Read("btnAds/txtReward") : "", c.watched);
		std::string button = c.price.empty() ? "btnYes" : "btnGem";
		player.Tap(button);
		EXPECT_THROW(player.Tap(button), std::runtime_error) << "it closes already, or there aren't enough gems";
		player.Wait(.8);
		EXPECT_EQ(CurrencyManager::GetGem(), c.left);
		// atoi makes 0 of the empty price, so what is free can't be too dear.
		bool isPoor = c.gems < std::atoi(c.price.c_str());
		EXPECT_EQ(hud->uiChooseItem->IsOpen(), isPoor);
		EXPECT_EQ(Save().GetModel(1).idx_use, isPoor ? 1 : 2);
		PopupManager::CloseAllPopups();
		// The choice stays open for somebody who can't pay and has to be closed before the next
		// case.
		if (isPoor) player.Tap("btnCancel");
		player.Wait(.8);
	}
	// Three films are worth the whole 15: the look changes after the third and not before, and the
	// 14 gems stay.
	for (int film = 1; film <= 3; ++film) {
		EXPECT_EQ(Save().GetModel(1).idx_use, 1);
		DecorateManager::CountFilm(*DecorateDataManager::GetItemInfor(1), 2);
	}
	EXPECT_EQ(Save().GetModel(1).idx_use, 3);
	EXPECT_EQ(CurrencyManager::GetGem(), 14);
}

TEST_F(PierTest, OnlyALongHoldOnSomethingDoneOpensTheChoice) {
	player.WaitForMap(1, 18);
	Restore(1);
	GoToPier();
	// The ice isn't done and ignores the finger. The gate swells at a short tap, shows the arrow
	// by .35 seconds and opens the choice by .9; a finger that moves away calls it off.
	struct {
		std::string thing;
		double seconds;
		float moved;
		bool arrow, flash, opens;
	} cases[]{{"ice", .05, 0, false, false, false}, {"ice", 1, 0, false, false, false}, {"gate", .07, 0, false, true, false},
		{"gate", .35, 0, true, true, false}, {"gate", .35, .4f, true, false, false}, {"gate", .9, 0, true, false, true}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.thing + " " + std::to_string(c.seconds) + " " + std::to_string(c.moved));
		Object& thing = player.Find(c.thing);
		// The camera moves first and the layout follows, or the press would go to where the thing
		// was before.
		DecorateController::Instance()->GetCamera()->GoTo(thing);
		Screen::Get().LayoutNow();
		Vec2 place = Screen::MiddleOf(thing);
		Input::Press(place);
		player.Wait(c.seconds);
		// After .9 seconds the arrow may have given way to the choice already, which shows in the
		// touch being held back.
		EXPECT_EQ(player.Sees("arrow") || UIDecorateController::IsPreventTouch(), c.arrow);
		if (c.moved > 0) Input::Move(place + Vec2{c.moved, 0});
		// Lets the game see the move before the finger is lifted.
		player.Wait(.03);
		Input::Release(place + Vec2{c.moved, 0});
		player.Wait(.1);
		EXPECT_EQ(thing.Find("imgItem")->scale.x != 1, c.flash || c.opens) << "it swells at a tap, and when a look is tried on";
		player.Wait(1);
		EXPECT_FALSE(player.Sees("arrow"));
		EXPECT_EQ(UIDecorateController::IsPreventTouch(), c.opens);
	}
	player.Tap("btnCancel");
	player.Wait(.1);
	// After a cancelled choice the pier must take taps again.
	player.Tap("btnMenu");
	player.Wait(.1);
	EXPECT_EQ(player.FrontPopup(), "UITaskDecorate");
}

// Also of those in the water, whose place the choice would cover, and of the tallest, when the whole pier was in view.
TEST_F(PierTest, AllOfAThingIsSeenWhileItsLookIsChosen) {
	player.WaitForMap(1, 18);
	GoToPier();
	auto* camera = DecorateController::Instance()->GetCamera();
	auto& choice = *UIDecorateController::Instance()->uiChooseItem;
	std::map<int, Object*> things;
	// The things come from the scene and not from the table, each under the id in its
	// ResourceFile.
	World::Get().root.EachBelow<Decorate::TouchArea>(
		[&](auto& area) { things[area.template Get<Decorate::ResourceFile>()->id] = area.object; });
	for (auto [id, thing] : things) {
		SCOPED_TRACE(thing->name);
		Screen::Get().LayoutNow();
		// Zooms out before each choice, so that the camera has to find the right distance from far
		// away.
		camera->Wheeled(-9);
		EventManager::Fire(DecorateDoItemEvent{id});
		player.Wait(1.2);
		Screen::Get().LayoutNow();
		// The lower and the upper edge in the world, whatever the scale of the object's parents.
		auto edges = [](const Object& object) {
			return std::pair((object.ToWorld() * object.Corner()).y, (object.ToWorld() * (object.Corner() + object.Size())).y);
		};
		auto [foot, top] = edges(*thing);
		// The thing must fit between the upper edge of the choice and the lower edge of the gem
		// counter.
		EXPECT_GT(foot, edges(*choice.root).second);
		EXPECT_LT(top, edges(*TopBarCounter::Latest(TopBarItem::Gem)->object).first);
		choice.OnClickBtnCancel();
		player.Wait(.7);
	}
}

// What the artists and the tables say about the pier belongs together.
TEST_F(PierTest, AllOfItIsThere) {
	player.WaitForMap(1, 18);
	GoToPier();
	// A multiset, so that a thing standing twice on the pier is counted as 2.
	std::multiset<int> things;
	World::Get().root.EachBelow<Decorate::TouchArea>(
		[&](auto& area) { things.insert(area.template Get<Decorate::ResourceFile>()->id); });
	// Neither starts again with a stage: ids rise by one from 1, and the last gift of a stage asks
	// for just the paint spent up to its end. If it asked for more, it would be out of reach.
	int score = 0, expected = 1;
	for (int stage = 1; stage <= 5; ++stage) {
		for (auto& item : DecorateDataManager::GetItems(stage)) {
			SCOPED_TRACE("item " + std::to_string(item.item_id));
			EXPECT_EQ(item.item_id, expected++);
			EXPECT_EQ(things.count(item.item_id), 1u) << "in the template of the pier";
			// -0 belongs to a thing not yet done, the others to its three looks.
			for (auto look : {"-0", "-1", "-2", "-3"}) EXPECT_TRUE(Painter::Has(item.img_load + look)) << item.img_load << look;
			for (int skin : {0, 1, 2}) EXPECT_TRUE(Painter::Has(item.GetImageNameToChoose(skin)));
			EXPECT_TRUE(item.img_load.starts_with("pier-"));
			EXPECT_TRUE(item.price % 5 == 0 && item.price >= 15 && item.price <= 25) << "three to five films";
			score += item.card_require;
		}
		EXPECT_EQ(DecorateDataManager::GetGifts(stage).back().score_require, score);
	}
	EXPECT_EQ(DecorateDataManager::GetNumStage(), 5);
	EXPECT_EQ(things.size(), 20u);
	EXPECT_EQ(DecorateDataManager::GetItemInfor(1)->card_require, 1) << "there is one pot in the first purse";
}

// Killed while he looks at the wheel: nothing else would lead him to the last gift.
TEST_F(PierTest, TheLastGiftWaitsForWhoComesBack) {
	player.WaitForMap(3, 5);
	// Exactly what all 20 items cost together.
	CurrencyManager::SetCardDeco(68);
	for (int item = 1; item <= 20; ++item) Restore(item);
	while (Save().StageReward < 5 || Save().ClaimIndex < 2) DecorateManager::ClaimGift();
	// The loop above stops in stage 5 with two gifts taken, so the last one is still open.
	player.Restart();
	player.WaitForMap();
	EXPECT_TRUE(player.Sees("btnDecorate/redDot"));
	DecorateManager::LoadSceneDecorate();
	// The list opens without a tap, which leads him to the gift.
	player.WaitFor("UITaskDecorate(Clone)");
	EXPECT_TRUE(DecorateManager::IsFinishDecor());
}

// Things may have become dearer since the player did them, or moved to another stage, or stand there twice by mistake.
TEST_F(PierTest, NewerTablesLetThePlayerGoOnAndGetAllGifts) {
	player.WaitForMap(1, 18);
	CurrencyManager::SetCardDeco(9);
	Restore(1);
	EXPECT_EQ(Save().Score, 1);
	AssetFolder downloaded;
	downloaded.Write(
		{{"game_config/deco_items.json",
			 FileCipher::Encrypt(
				 R"({"1": [{"item_id": 1, "card_require": 4}], "2": [{"item_id": 2, "card_require": 2}, {"item_id": 1, "card_require": 2}]})")},
			{"game_config/deco_gifts.json",
				FileCipher::Encrypt(
					R"([{"stage_id": 1, "gift_item_data": [{"score_require": 4}]}, {"stage_id": 2, "gift_item_data": [{"score_require": 6}]}])")}});
	// Item 1 was done for 1 pot and now costs 4, as much as its gift asks for. The gift comes all
	// the same, so things done count at their new price. In stage 2, 4 + 2 = 6 is reached although
	// item 1 stands there again.
	DecorateDataManager::LoadData();
	DecorateManager::CacheCheckFullDecorate();
	Log::ClearErrors();
	EXPECT_TRUE(DecorateManager::CheckCanDecoAnyItem());
	EXPECT_TRUE(DecorateManager::ClaimGift());
	EXPECT_FALSE(DecorateManager::ClaimGift());
	Restore(2);
	EXPECT_TRUE(DecorateManager::ClaimGift());
	EXPECT_TRUE(DecorateManager::IsFinishDecor());
}

TEST_F(PierTest, DamagedFilesNeitherLockInNorPay) {
	player.WaitForMap(1, 18);
	AssetFolder downloaded;
	// Loading has to report what is wrong and still leave a table to play with. The log is emptied
	// before, to see new errors, and after, for TearDown.
	auto read = [&](const std::string& items, const std::string& gifts) {
		downloaded.Write({{"game_config/deco_items.json", items}, {"game_config/deco_gifts.json", gifts}});
		Log::ClearErrors();
		DecorateDataManager::LoadData();
		EXPECT_FALSE(Log::Errors().empty());
		Log::ClearErrors();
	};
	// A negative price, a stage without items, and gifts that don't rise or end too early.
	read(
		FileCipher::Encrypt(
			R"({"1": [{"item_id": 1, "card_require": 1, "price": -9}, {"item_id": 2, "card_require": -1}], "3": [{"item_id": 3, "card_require": 2}]})"),
		FileCipher::Encrypt(
			R"([{"stage_id": 1, "gift_item_data": [{"score_require": 1}, {"score_require": 1}, {"score_require": 9}]}, {"stage_id": 3, "gift_item_data": [{"score_require": 2}]}])"));
	CurrencyManager::SetGem(50);
	CurrencyManager::SetCardDeco(9);
	// A row is an item, the stage he is in after it and the gifts it opens. Stage 1 pays one gift:
	// the second asks for no more than the first, and 9 is out of reach. Item 2 then leads past
	// the missing stage 2 into 3.
	for (auto [item, stage, gifts] : {std::tuple(1, 1, 1), {2, 3, 0}, {3, 4, 1}}) {
		EXPECT_FALSE(DecorateManager::IsFinishDecor());
		Restore(item);
		EXPECT_EQ(Save().StageDeco, stage);
		for (int gift = 0; gift < gifts; ++gift) EXPECT_TRUE(DecorateManager::ClaimGift()) << item;
		EXPECT_FALSE(DecorateManager::ClaimGift()) << item;
	}
	EXPECT_TRUE(DecorateManager::IsFinishDecor());
	// 9 - 1 - 0 - 2 = 6, as a negative price in paint counts as 0.
	EXPECT_EQ(Paint(), 6);
	// The price of -9 gems counts as 0 as well, or the purse would grow to 59.
	EXPECT_TRUE(DecorateManager::BuySkin(*DecorateDataManager::GetItemInfor(1), 1));
	EXPECT_EQ(CurrencyManager::GetGem(), 50);

	read("no table", "nor this"); // the ones that came with the game are there again
	EXPECT_EQ(DecorateDataManager::GetNumStage(), 5);
	EXPECT_FALSE(DecorateManager::IsFinishDecor());
	// There is no look 7. The check at the end shows the gate in its first look instead.
	Save().SaveModel({.id = 1, .idx_use = 7, .unlock = 1});
	// Something that doesn't stand on the pier could never be done.
	downloaded.Write({{"game_config/deco_items.json",
		FileCipher::Encrypt(R"({"1": [{"item_id": 21, "card_require": 1, "img_load": "pier-gate"}]})")}});
	DecorateDataManager::LoadData();
	EXPECT_TRUE(DecorateDataManager::GetItemInfor(21));
	// Loading accepts item 21, as the table alone doesn't show what stands on the pier; it is
	// dropped once the scene is there.
	GoToPier();
	EXPECT_FALSE(DecorateDataManager::GetItemInfor(21));
	Log::ClearErrors();
	EXPECT_TRUE(player.Find("gate").GetBelow<Image>()->sprite.ends_with("-1"));
}

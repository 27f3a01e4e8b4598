/*
 * Checks when paid offers open on the map, how long they last, and that what is paid for arrives
 * once. The tests set the clock, the server's time and the practice shop's plan, so days pass and
 * payments fail on demand. Many of them come back to the map at a chosen hotel and level and
 * compare one line of text: the offers that opened, a bar, then the buttons. Values written
 * straight into the save silence an offer or bring it up. The second fixture builds on the first
 * but walks from level to level without a restart.
 */
#include <gtest/gtest.h>
#include "engine/Preferences.h"
#include "engine/ui/Screen.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/economy/packs/NoAdsManager.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

static DataCommon& Common() { return DataManager::Get().common; }

// Offers that come and go on the map, on a clock that the test sets.
struct PacksTest : testing::Test {
	ScriptedPlayer player;
	bool online = true;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		player.isOffered = true;
		player.WaitForMap();
		// With the stamp this far ahead, the week between two showings of the offer doesn't run
		// out, so it stays shut until something is bought.
		Common().SetString("lts_first_pur", "2100/01/01 00:00:00"); // who buys first gets a bonus: known
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// The offers that open when the player comes back after so many hours, and their buttons then, with the time that is left.
	std::string ComeBack(int hotel, int level, double hours = 0) {
		// The clock moves before the restart, so the game starts up with the new time. Negative
		// hours set it back. Offline the sync is left out, as for a player who doesn't reach the
		// server.
		player.LetTimePass(hours * 3600);
		player.Restart();
		player.ForgoCalendar();
		if (online) TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime());
		player.WaitForMap(hotel, level);
		return Offers() + Buttons();
	}
	// Keeps the offers among the popups that LookAround met and drops others, such as UIGiftBox. A
	// space follows each name, so the bar from Buttons can be joined on directly.
	std::string Offers() { // that open
		std::istringstream opened(player.LookAround());
		std::string offers;
		for (std::string popup; opened >> popup;)
			if (popup.ends_with("Pack") || popup == "UIEasterDay" || popup == "UIPiggyBank" || popup == "UINoAds" ||
				popup == "UIFirstPurchase")
				offers += popup + " ";
		return offers;
	}
	// Gives, for instance, "| StarterPack 1h 29m VipPack !": names without their btn, the time
	// left where one is shown, and a mark for a red dot. The buttons of the first purchase and the
	// piggy bank are not looked for, so they don't appear in the text even when they are on the
	// map.
	std::string Buttons() {
		player.Wait(1.1);
		std::string shown = "|";
		for (std::string button : {"btnFailurePack", "btnStarterPack", "btnBeginner", "btnEasterDay", "btnVipPack", "btnNoAds"}) {
			if (!player.Sees(button)) continue;
			shown += " " + button.substr(3);
			if (player.Sees(button + "/timeLeft")) shown += " " + player.Read(button + "/txtTimeLeft");
			if (player.Sees(button + "/redDot")) shown += " !";
		}
		return shown;
	}
	// The waits matter: a tap too soon after a popup opens is still meant for what lies below it.
	// The present has been taken when this returns.
	void Buy(const std::string& button = "btnBuy") {
		player.Wait(.6);
		player.Tap(button);
		player.Wait(.6);
		player.Tap("btnPay");
		player.TakePresent();
	}
};

TEST_F(PacksTest, TheBeginnerPackCanBeHadForADay) {
	EXPECT_EQ(ComeBack(1, 10), "|");
	EXPECT_EQ(ComeBack(1, 11), "UIBeginnerPack | Beginner 23h 59m");
	EXPECT_EQ(ComeBack(1, 11, 22), "| Beginner 1h 59m");
	EXPECT_EQ(ComeBack(1, 12, 2), "|");
	// 22 and 2 hours forward and 30 back put the clock 6 hours before the pack opened, so its 24
	// hours read as just under 30.
	EXPECT_EQ(ComeBack(1, 12, -30), "| Beginner 1d 05h"); // the clock was set back
	player.Tap("btnBeginner");
	Buy();
	EXPECT_EQ(CurrencyManager::GetGem(), 150);
	EXPECT_EQ(Buttons(), "|");
	EXPECT_EQ(ComeBack(1, 12), "UIFirstPurchase |");
	EXPECT_EQ(ComeBack(1, 12), "|");
}

TEST_F(PacksTest, EachHotelHasItsPacksOneAfterTheOther) {
	// Marks the beginner pack as shown, or it would open here too, as it does from level 11 on.
	Common().SetInt("bp_show", 1);
	EXPECT_EQ(ComeBack(1, 15), "|");
	EXPECT_EQ(ComeBack(1, 16), "UIStarterPack | StarterPack 1d 23h");
	EXPECT_EQ(ComeBack(1, 16, 46.5), "| StarterPack 1h 29m");
	// 46.5 and 1.5 hours make up the 48 that a pack lasts, and the hotel's next one opens with 48
	// of its own.
	EXPECT_EQ(ComeBack(1, 17, 1.5), "UIStarterPack | StarterPack 1d 23h");
	player.Tap("btnStarterPack");
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtTitle"), "The porter's trolley");
	EXPECT_EQ(ComeBack(1, 20, 48), "|"); // there is no mega pack here
	EXPECT_EQ(ComeBack(2, 4), "| VipPack");
	EXPECT_EQ(ComeBack(2, 5), "UIStarterPack | StarterPack 1d 23h VipPack");
	player.Tap("btnStarterPack");
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtTitle"), "Snowy Pines Lodge: a good start");
	int coins = CurrencyManager::GetCoin(2);
	Buy();
	EXPECT_EQ(CurrencyManager::GetCoin(2), coins + 1500);
	// Buying the first pack makes room for the next without waiting out the 48 hours.
	EXPECT_EQ(ComeBack(2, 5), "UIStarterPack UIFirstPurchase | StarterPack 1d 23h VipPack"); // the mega pack
	EXPECT_EQ(ComeBack(2, 5, 48), "| VipPack");
}

TEST_F(PacksTest, WhoBuysFirstGetsABonusOnce) {
	Common().SetString("lts_first_pur", "");
	EXPECT_EQ(ComeBack(1, 5), "|");
	EXPECT_EQ(ComeBack(1, 6), "UIFirstPurchase |");
	// 167 hours are one short of a week; with the 2 that follow it is over, and the offer opens
	// again.
	EXPECT_EQ(ComeBack(1, 7, 167), "|");
	EXPECT_EQ(ComeBack(1, 7, 2), "UIFirstPurchase |");
	player.Tap("btnFirstPurchase");
	player.Wait(.6);
	player.Tap("btnBuy"); // leads to the shop
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIShop");
	Buy("BundleItem(Clone)/btnBuy");
	// Read after the bundle has arrived, so that the 50 gems below are the bonus alone.
	int gems = CurrencyManager::GetGem();
	player.Hit(Key::Escape);
	player.WaitFor("UIFirstPurchase(Clone)/btnClaim");
	player.Wait(.6);
	EXPECT_FALSE(player.Sees("btnBuy"));
	player.Hit(Key::Escape); // takes it, too
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 50);
	EXPECT_FALSE(player.Sees("btnFirstPurchase"));
	EXPECT_EQ(ComeBack(1, 7, 100), "|");
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 50);
}

// He is new, bought gems in his last level, and is told much on this arrival.
TEST_F(PacksTest, ThePresentForAFirstPurchaseDoesntWait) {
	Common().SetString("lts_first_pur", "");
	// This visit opens the offer and starts its week, so what opens later comes from the purchase
	// set below and not from the empty stamp.
	ComeBack(1, 9);
	Common().BuyFirstTime = 1;
	DataManager::Get().currency.TotalBuyIAP = 1;
	GameSceneManager::LoadScene("Map");
	player.WaitUntil([&] { return GameUtils::InSceneMap() && !player.Sees("UILoading(Clone)"); });
	for (int i = 0; i < 2; ++i) UIPopup::placeReached("a lesson_Open");
	EXPECT_EQ(player.LookAround().substr(0, 15), "UIFirstPurchase");
}

TEST_F(PacksTest, AFailurePackAnswersTheReason) {
	using Reason = GamePreviousState;
	// Three losses for one reason bring that reason's pack, even with 9 in all. Otherwise five in
	// all bring a general one: 2 of 5 gives 122, 2 of 4 gives nothing. NotEnoughTime gets the
	// general one even with five of its own. The purse picks within a pair: 30 gems give 21, 29
	// give 22. A win, no result at all, or hotel 1 gives none.
	struct {
		int hotel;
		Reason lastEnd;
		int forIt, inAll, gems, pack;
	} cases[]{{2, Reason::MissKey, 3, 3, 30, 21}, {2, Reason::MissKey, 3, 3, 29, 22}, {2, Reason::MissKey, 2, 4, 29, 0},
		{2, Reason::MissKey, 2, 5, 29, 122}, {2, Reason::Trash, 4, 9, 500, 41}, {2, Reason::NotEnoughTime, 5, 5, 30, 121},
		{2, Reason::Win, 5, 5, 30, 0}, {2, Reason::None, 5, 5, 30, 0}, {1, Reason::MissKey, 9, 9, 30, 0}};
	for (auto& c : cases) {
		GamePlayManager::currentHotel = c.hotel;
		DataHotel& hotel = *DataManager::Get().GetDataHotel(c.hotel);
		// Just one reason's count is written below, so what earlier rows left in the others has to
		// go first.
		hotel.ResetAllLoseTime();
		hotel.SetInt("lst" + std::to_string(static_cast<int>(c.lastEnd)), c.forIt);
		hotel.LoseTimeTotal = c.inAll;
		CurrencyManager::SetGem(c.gems);
		auto* pack = FailurePackManager::FindPack(c.lastEnd);
		EXPECT_EQ(pack ? pack->pack_id : 0, c.pack) << ToName(c.lastEnd) << " " << c.forIt << " " << c.inAll << " " << c.gems;
	}
}

TEST_F(PacksTest, FailurePacksCostGemsOrMoney) {
	Common().SetInt("bp_show", 1);
	ComeBack(2, 4);
	int shoes = CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff);
	DataHotel& hotel = *DataManager::Get().GetDataHotel(2);
	// Three losses are enough for the reason's own pack, and the purse decides which of its two it
	// is: 40 gems bring the one sold for gems, 0 the one sold for money.
	auto lose = [&](GamePreviousState reason, int gems) {
		for (int i = 0; i < 3; ++i) hotel.AddLoseTimeByType(static_cast<int>(reason));
		CurrencyManager::SetGem(gems);
		GamePlayManager::previousState = reason;
		GamePlayManager::ReturnToMap();
		player.WaitFor("UIFailurePack(Clone)/btnClose");
		player.Wait(.6);
	};
	lose(GamePreviousState::MissKey, 40);
	player.Tap("btnBuyGem"); // this is still meant for what the popup covers
	player.Wait(1);
	EXPECT_EQ(CurrencyManager::GetGem(), 40);
	player.Tap("btnBuyGem");
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), 10);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), shoes + 5);
	EXPECT_EQ(hotel.GetLoseTimeByType(2), 0);
	EXPECT_EQ(Buttons(), "| VipPack");

	// Neither of these two packs is bought at first, so both wait behind one button. The empty
	// purse can't pay the 30 gems for the first; the second costs money and brings 60, which then
	// pays for the first and leaves 30.
	lose(GamePreviousState::MissKey, 40);
	player.LookAround();
	lose(GamePreviousState::Trash, 0);
	player.LookAround();
	EXPECT_EQ(Buttons(), "| FailurePack 23h 59m VipPack");
	player.Tap("btnFailurePack");
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UIBundleFailurePack");
	player.Tap("btnBuyGem"); // too dear now
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UISmallIAP");
	player.Hit(Key::Escape);
	Buy();
	EXPECT_EQ(CurrencyManager::GetGem(), 60);
	EXPECT_EQ(player.FrontPopup(), "UIBundleFailurePack") << "the other pack can still be had";
	player.Tap("btnBuyGem");
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), 30);
	EXPECT_EQ(Buttons(), "| VipPack");

	player.LookAround();
	lose(GamePreviousState::MissKey, 40);
	player.Wait(1);
	player.LetTimePass(2 * 86400); // it ends while the player looks at it
	player.Tap("btnBuyGem");
	player.Wait(.3);
	EXPECT_FALSE(player.Sees("UIFailurePack(Clone)"));
	EXPECT_EQ(CurrencyManager::GetGem(), 40);
}

TEST_F(PacksTest, AVipWeekBringsSevenGifts) {
	Common().SetInt("bp_show", 1);
	ComeBack(2, 3);
	player.Tap("btnVipPack");
	player.Wait(.6);
	Buy("vipPack1/btnBuy");
	player.LookAround();
	int gifts = 0;
	// Opens the popup, takes a gift if one is ready and checks that no second one follows. Returns
	// whether the pack is on sale again.
	auto take = [&] {
		player.Tap("btnVipPack");
		player.Wait(.6);
		if (player.Sees("vipPack1/btnGetNow")) {
			player.Tap("vipPack1/btnGetNow");
			player.TakePresent();
			++gifts;
		}
		EXPECT_FALSE(player.Sees("vipPack1/btnGetNow"));
		bool canBuy = player.Sees("vipPack1/btnBuy");
		player.LookAround();
		return canBuy;
	};
	EXPECT_FALSE(take());
	EXPECT_EQ(gifts, 0);
	EXPECT_EQ(ComeBack(2, 3, 24), "UIVipPack | VipPack !"); // opens by itself for the first gift
	// A gift can be taken once a day, so coming back at once shows no red dot and coming back
	// after 24 hours does. The seventh gift ends the week: the pack is on sale again and no dot
	// follows.
	for (int day = 1; day <= 7; ++day) {
		EXPECT_EQ(take(), day == 7) << day;
		EXPECT_EQ(gifts, day);
		EXPECT_EQ(ComeBack(2, 3), "| VipPack");
		EXPECT_EQ(ComeBack(2, 3, 24), day < 7 ? "| VipPack !" : "| VipPack");
	}
	online = false;
	ComeBack(2, 3);
	player.Tap("btnVipPack");
	player.Wait(.6);
	// Without the server's time neither a gift nor a purchase may go ahead, and both buttons
	// answer with a message.
	for (auto button : {"vipPack1/btnGetNowDis", "vipPack2/btnBuy"}) {
		player.Tap(button);
		player.Wait(.6);
		EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
		player.Hit(Key::Escape);
		player.Wait(.6);
	}
}

TEST_F(PacksTest, AVipPackWaitsForTheServersClock) {
	Common().SetInt("bp_show", 1);
	ComeBack(2, 3);
	player.Tap("btnVipPack");
	// The shop would answer after 600 seconds but the game is killed .3 after the payment, which
	// leaves the purchase unfinished for the next start.
	PracticeShop::plan.answerAfter = 600;
	player.Wait(.6);
	player.Tap("vipPack1/btnBuy");
	player.Wait(.6);
	player.Tap("btnPay");
	player.Wait(.3);
	player.Kill();
	PracticeShop::plan = {};
	online = false;
	ComeBack(2, 3, -48); // its own clock is wrong
	// The purchase is held back while there is just the device's clock, 48 hours behind. The sync
	// below makes up for those hours, and the login then delivers the pack.
	EXPECT_EQ(PracticeShop::Unfinished().size(), 1u);
	TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + 48 * 3600);
	GameEventManager::loggedIn.Run();
	player.TakePresent();
	EXPECT_EQ(VipPackManager::GetState(VipPackManager::GetPack(1)), VipState::Wait);
	EXPECT_TRUE(PracticeShop::Unfinished().empty());
}

TEST_F(PacksTest, TheEasterBasketComesWithEaster) {
	Common().SetInt("bp_show", 1);
	ComeBack(1, 13);
	// Easter Sunday falls on 28 March in 2027. The basket comes a week earlier, on the 21st, and
	// goes when 4 April ends. From one o'clock on the 21st that is just under 14 days and 23
	// hours, shown as 14d 22h.
	struct {
		DateTime moment;
		std::string shows;
	} cases[]{{DateTime::At(2027, 3, 20, 23), "|"}, {DateTime::At(2027, 3, 21, 1), "UIEasterDay | EasterDay 14d 22h"},
		{DateTime::At(2027, 4, 4, 1), "| EasterDay 22h 59m"}, {DateTime::At(2027, 4, 5, 1), "|"}};
	for (auto& c : cases) {
		double hours = static_cast<double>(c.moment - TimeUtils::GetStableServerTime()) / 3600;
		EXPECT_EQ(ComeBack(1, 13, hours), c.shows) << ToText(c.moment);
	}
	online = false;
	// This goes back to 3 April, when the basket is due, so it is the missing server time that
	// hides it.
	EXPECT_EQ(ComeBack(1, 13, -48), "|");
}

TEST_F(PacksTest, WhoIsLoggedInLateSeesTheBasketAllTheSame) {
	Common().SetInt("bp_show", 1);
	online = false;
	double hours = static_cast<double>(DateTime::At(2027, 3, 25) - TimeUtils::GetStableServerTime()) / 3600;
	EXPECT_EQ(ComeBack(1, 13, hours), "|");
	// The login comes while the map is already open, and the basket has to open without a new
	// visit.
	TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime());
	GameEventManager::loggedIn.Run();
	EXPECT_EQ(Offers(), "UIEasterDay ");
}

TEST_F(PacksTest, NoAdsIsOfferedToWhoWasInterrupted) {
	EXPECT_EQ(ComeBack(1, 10), "|");
	Common().SetInt("sh_inter", 1);
	EXPECT_EQ(ComeBack(1, 10), "UINoAds | NoAds");
	EXPECT_EQ(ComeBack(1, 10), "| NoAds");
	// The offer opened by itself once and then kept just its button; ten wins bring it up again.
	for (int i = 0; i < 10; ++i) NoAdsManager::CountWinLevel();
	EXPECT_EQ(ComeBack(1, 10), "UINoAds | NoAds");
	player.Tap("btnNoAds");
	Buy("noAdsPack2/btnBuy");
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_FALSE(PopupManager::GetActivePopup("Prefabs/UI/Map/UINoAds"));
	EXPECT_EQ(Common().GetInt("adfree_bought"), 1);
	EXPECT_EQ(Buttons(), "|");
}

// Somebody taps whatever he sees, also twice at once, while the store fails now and then, the clock jumps, and the game dies. All that
// he pays for arrives, and once.
TEST_F(PacksTest, WhoTapsEverythingLosesNothing) {
	struct Deliveries {
		int count = 0;
		void OnTracked(const std::string& event, const AnalyticsData&) { count += event == "BUY_IAP_SUCCESS"; }
	} deliveries;
	// The tracker is given a pointer to a local object, so it has to be removed before the test
	// returns.
	GameAnalytics::Tracked.Add<&Deliveries::OnTracked>(&deliveries);
	// Under the canvas a button may be tapped unless leadAway names it; elsewhere it may be tapped
	// only if onMap does.
	const std::set<std::string> leadAway{"btnPlay", "btnNo"}, // into a level, and to where help is
		onMap{"btnFailurePack", "btnStarterPack", "btnBeginner", "btnVipPack", "btnFirstPurchase", "btnShop", "btnPiggyBank",
			"btnBackPack"};
	auto arrive = [&] {
		ComeBack(2, 12);
		CurrencyManager::AddGem(100);
		for (int card = 6; card <= 10; ++card) CurrencyManager::AddBooster(static_cast<BoostType>(card), 4);
		for (int wins = 0; wins < 4; ++wins) PiggyBankManager::AddAmount(true);
		DataManager::Get().GetDataHotel(2)->AddLoseTimeByType(2);
	};
	// A fixed seed repeats the same taps, so a failure can be played again.
	Dice::Seed(1);
	for (int visit = 0; visit < 20; ++visit) {
		arrive();
		GamePlayManager::previousState = GamePreviousState::MissKey;
		for (int tap = 0; tap < 60; ++tap) {
			// Places have to be up to date before Reaches asks whether a tap on the middle of a
			// button would get there.
			Screen::Get().LayoutNow();
			std::vector<Button*> buttons;
			World::Get().root.EachBelow<Button>([&](auto& button) {
				Object& shown = *button.object;
				bool isOurs = shown.Path().find("/uiCanvas/") != std::string::npos ? !leadAway.contains(shown.name)
																				   : onMap.contains(shown.name);
				if (isOurs && shown.Live() && button.usable && Screen::Get().Reaches(shown, Screen::MiddleOf(shown)))
					buttons.push_back(&button);
			});
			if (!buttons.empty()) {
				Button& button = *buttons[Dice::Between(0, static_cast<int>(buttons.size()) - 1)];
				// The first tap may destroy the button, so the Ref is asked before the second,
				// which follows at once in every third round.
				Ref<Button> again = &button;
				button.Tap();
				if (tap % 3 == 0 && again) again->Tap();
			}
			PracticeShop::plan.failure = tap % 7 == 0 ? std::optional(PurchaseFailure::PaymentDeclined) : std::nullopt;
			// The waits below last 1.5 seconds at most, so an answer after 4 arrives among later
			// taps, or is cut off by the kill.
			PracticeShop::plan.answerAfter = tap % 5 == 0 ? 4 : .2f;
			if (tap % 20 == 0) player.LetTimePass(Dice::Between(-2, 3) * 86400);
			player.Wait(Dice::Between(0, 3) * .5);
			EXPECT_GE(CurrencyManager::GetGem(), 0);
		}
		player.Kill();
	}
	// From here the shop no longer refuses or dawdles, so the last visit can finish what the kills
	// left open.
	PracticeShop::plan = {};
	arrive();
	player.Wait(5);
	// With no purchases made, the comparison of counts below would hold for nothing.
	EXPECT_GT(deliveries.count, 9);
	EXPECT_TRUE(PracticeShop::Unfinished().empty());
	auto isPaid = [](auto& value) { return value.first.starts_with("paid_"); };
	EXPECT_EQ(std::ranges::count_if(DataManager::Get().currency.GetIntValuesDict(), isPaid), deliveries.count);
	GameAnalytics::Tracked.Remove<&Deliveries::OnTracked>(&deliveries);
}

// Somebody wins level after level.
struct LongRoadTest : PacksTest {
	std::string met; // offers that opened by themselves, after the hotel and the next level
	// Takes back the far stamp that the base fixture set, so that the offer for a first purchase
	// takes part.
	void SetUp() override {
		PacksTest::SetUp();
		Common().SetString("lts_first_pur", "");
	}
	// Puts the save where winning the level before would leave it. At level 1 there is no such
	// level in this hotel, so nothing goes into the piggy bank.
	void Arrive(int hotel, int level) {
		DataManager& save = DataManager::Get();
		save.currency.SetUnLock(hotel, 1);
		save.currency.SetLevelMap(hotel, level - 1);
		GamePlayManager::currentHotel = hotel;
		if (level > 1) PiggyBankManager::AddAmount(GamePlayDataManager::GetLevelData(hotel, level - 1)->is_hard == 1);
		NoAdsManager::CountWinLevel();
		GamePlayManager::ReturnToMap();
		player.Wait(2);
	}
	void Note(int hotel, int level, const std::string& offers) {
		if (!offers.empty()) met += std::to_string(hotel) + "/" + std::to_string(level) + " " + offers;
	}
	void FollowRoad(const std::function<void(int hotel, int level)>& arrive) {
		for (int level = 2; level <= 30; ++level) arrive(1, level);
		for (int level = 1; level <= 20; ++level) arrive(2, level);
	}
};

// He buys nothing, and is interrupted once.
TEST_F(LongRoadTest, NobodyMeetsTwoOffersAtOnce) {
	// UINoAds opens at 2/7 with the interruption and again ten wins later, at 2/17.
	FollowRoad([&](int hotel, int level) {
		if (hotel == 2 && level == 7) Common().SetInt("sh_inter", 1);
		Arrive(hotel, level);
		Note(hotel, level, Offers());
	});
	EXPECT_EQ(met,
		"1/6 UIFirstPurchase 1/11 UIBeginnerPack 1/16 UIStarterPack 1/19 UIPiggyBank 2/5 UIStarterPack 2/7 UINoAds 2/17 "
		"UINoAds ");
}

// He buys whatever opens, comes back a day later, and at last buys all that the shop has.
TEST_F(LongRoadTest, WhoBuysEverythingGetsAllOfItOnce) {
	struct Purchases {
		std::map<std::string, int> count; // by product
		int gems = 0;
		// Adds up the gems that the offers promise for the product, to be set against what the
		// purse really gained.
		void OnTracked(const std::string& event, const AnalyticsData& values) {
			if (event != "BUY_IAP_SUCCESS") return;
			auto id = std::get<std::string>(values.at("product_id"));
			++count[id];
			for (auto& offer : IAPManager::GetOffers())
				for (auto& reward : offer.rewards)
					if (offer.productId == id && reward.type == RewardType::Gem) gems += reward.number;
		}
	} purchases;
	GameAnalytics::Tracked.Add<&Purchases::OnTracked>(&purchases);
	TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime());
	int gems = 0; // that purchases brought
	// Measures the purse around the purchase alone, so that gems from gifts and bonuses taken
	// elsewhere don't count.
	auto buy = [&](const std::string& button) {
		int before = CurrencyManager::GetGem();
		Buy(button);
		gems += CurrencyManager::GetGem() - before;
	};
	auto buyWhatOpens = [&] {
		std::string offers;
		// Ends once nothing has opened for a while: after a popup, two empty looks take quiet from
		// .7 to 2.1. UIFirstPurchase is closed because its btnBuy leads to the shop, and UIVipPack
		// because it is bought after the road.
		for (double quiet = 0; quiet < 2; quiet += .7) {
			player.Wait(.7);
			std::string popup = player.FrontPopup(), button = popup + "(Clone)/btnBuy";
			if (popup.empty()) continue;
			quiet = 0;
			if (popup == "UIGiftBox") {
				player.TakePresent();
			} else if (popup != "UIFirstPurchase" && popup != "UIVipPack" && player.Sees(button)) {
				offers += popup + " ";
				if (popup == "UIPiggyBank") // GetOffers knows only the least that can be in it
					purchases.gems +=
						PiggyBankManager::GetCurrentAmount() - PiggyBankManager::GetCurrentPackData()->unlock_amount;
				buy(button);
			} else
				player.Hit(Key::Escape);
		}
		return offers;
	};
	FollowRoad([&](int hotel, int level) {
		player.LetTimePass(86400);
		Arrive(hotel, level);
		Note(hotel, level, buyWhatOpens());
	});
	EXPECT_EQ(met,
		"1/11 UIBeginnerPack 1/16 UIStarterPack 1/17 UIStarterPack 1/19 UIPiggyBank 1/29 UIPiggyBank "
		"2/5 UIStarterPack 2/6 UIStarterPack 2/11 UIPiggyBank ");
	player.Tap("btnVipPack");
	for (std::string pack : {"vipPack1", "vipPack2"}) buy(pack + "/btnBuy");
	player.LookAround();
	ShopController::Open(SHOP_TAB::GEM, true);
	player.Wait(2);
	std::vector<Ref<Object>> packs;
	player.Find("bundleController").EachBelow<ProductPrice>([&](auto& price) { packs.push_back(price.object); });
	EXPECT_EQ(packs.size(), 11u);
	for (size_t i = 0; i < packs.size(); ++i) {
		// A pack has to be scrolled into view before a tap can reach it, and gets a name of its
		// own so that the path finds this one.
		player.Find("bundleController").Get<ShopPage>()->BringIntoView(*packs[i]);
		packs[i]->name = "pack" + std::to_string(i);
		buy(packs[i]->name + "/btnBuy");
	}
	GameAnalytics::Tracked.Remove<&Purchases::OnTracked>(&purchases);
	// The road sold three piggy banks and several starter packs, so these have to be separate
	// products for the count to be 1.
	for (auto& [product, count] : purchases.count) EXPECT_EQ(count, 1) << product;
	EXPECT_EQ(gems, purchases.gems);
	EXPECT_TRUE(PracticeShop::Unfinished().empty());
}

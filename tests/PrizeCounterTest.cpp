/*
 * Buys prizes and tickets in the games room, mostly by tapping through its popups as a player
 * would, and compares the balances and labels afterwards. Balances live in the shared save and the
 * managers, so each test sets those it depends on before it buys. Popups need time between taps,
 * except where a second tap is meant to come too early.
 */
#include "game/minigames/hub/PrizeCounter.h"
#include "engine/ui/InputField.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "tests/GamesRoomVisit.h"

// What rubies, pebbles and coins buy in the games room.
struct PrizeCounterTest : GamesRoomVisit {
	// Waits long enough for a popup to open or close. Tests of double taps call player.Tap
	// directly instead.
	void Tap(const std::string& name) {
		player.Tap(name);
		player.Wait(.6);
	}
};

TEST_F(PrizeCounterTest, GemsTakeThePlaceOfMissingRubies) {
	const ShopMiniGameModel prize{RewardType::MINI_GAME_HINT, 3, 20, ""};
	// A gem stands in for up to ten rubies of the price of 20. With 19 rubies one is missing and
	// costs a whole gem; with 7, thirteen are missing and cost two. If the gems don't suffice, as
	// with 7 and 1, nothing at all is taken.
	constexpr struct {
		int rubies, gems, paidRubies, paidGems;
	} cases[]{{50, 0, 20, 0}, {20, 9, 20, 0}, {19, 9, 19, 1}, {7, 2, 7, 2}, {0, 2, 0, 2}, {7, 1, 0, 0}, {0, 0, 0, 0}};
	for (auto& c : cases) {
		SCOPED_TRACE(std::to_string(c.rubies) + " rubies, " + std::to_string(c.gems) + " gems");
		Save().Ruby = c.rubies;
		CurrencyManager::SetGem(c.gems);
		int hints = Save().MiniGameHint;
		bool isPaid = c.paidRubies + c.paidGems > 0;
		EXPECT_EQ(PrizeCounter::Buy(prize), isPaid);
		EXPECT_EQ(Save().Ruby, c.rubies - c.paidRubies);
		EXPECT_EQ(CurrencyManager::GetGem(), c.gems - c.paidGems);
		EXPECT_EQ(Save().MiniGameHint, hints + (isPaid ? 3 : 0));
	}
}

// The ticket costs 110, so 90 rubies leave 20 missing, or two gems. One gem leads to the gem shop;
// with two more, three minus two leaves one, and the rubies drop to zero.
TEST_F(PrizeCounterTest, NoGemIsSpentWithoutAQuestion) {
	Save().Ruby = 90;
	CurrencyManager::SetGem(1);
	int tickets = TicketMiniGameManager::GetHeart();
	TapRoom();
	player.WaitFor("btnShop");
	player.Wait(.6);
	Tap("btnShop");
	EXPECT_EQ(player.Read("TICKET_MINI_GAME/txtHave"), "You have " + std::to_string(tickets));
	Tap("TICKET_MINI_GAME/btnBuy"); // a ticket, for 110
	EXPECT_EQ(player.FrontPopup(), "UIConvertRuby");
	EXPECT_EQ(player.Read("txtRubyYouNeed"), "20");
	EXPECT_EQ(player.Read("UIConvertRuby(Clone)/txtPrice2"), "2");
	Tap("UIConvertRuby(Clone)/btnBuy");
	EXPECT_EQ(player.FrontPopup(), "UISmallIAP") << "a gem is missing";
	player.Hit(Key::Escape);
	player.Wait(.6);
	CurrencyManager::AddGem(2); // bought meanwhile
	Tap("UIConvertRuby(Clone)/btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 1);
	EXPECT_EQ(Save().Ruby, 0);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets + 1);
	EXPECT_EQ(player.Read("TICKET_MINI_GAME/txtHave"), "You have " + std::to_string(tickets + 1));
	// The popup is still open, and its label must follow a ticket spent elsewhere.
	TicketMiniGameManager::Minus();
	player.Wait(.1);
	EXPECT_EQ(player.Read("TICKET_MINI_GAME/txtHave"), "You have " + std::to_string(tickets));
}

TEST_F(PrizeCounterTest, CoinsBecomePebblesAndTheseATicket) {
	while (TicketMiniGameManager::GetHeart() > 0) TicketMiniGameManager::Minus();
	CurrencyManager::SetCoin(1, 3);
	// Ten coins make a pebble: 455 give 45 for 450, and the 3 of hotel 1 give none.
	CurrencyManager::SetCoin(2, 455); // the first hotel that has enough
	UIBuyTicketMiniGame::Open();
	player.Wait(.6);
	Tap("btnStone");
	ASSERT_EQ(player.FrontPopup(), "UIConvertStoneMiniGame");
	auto& popup = *PopupManager::Find<UIConvertStoneMiniGame>();
	EXPECT_EQ(popup.hotelId, 2);
	EXPECT_EQ(player.Read("inputNumStone"), "45");
	EXPECT_EQ(player.Read("txtNumCoin"), "450");

	// The last number fits an int, but its price of 2,147,483,650 doesn't; wrapped to a negative
	// one, it would seem affordable.
	constexpr std::pair<const char*, bool> typed[]{{"45", true}, {"46", false}, {"", false}, {"0", false}, {"-3", true},
		{"abc", false}, {"4294967", false}, {"99999999999", false}, {"214748365", false}};
	for (auto& [text, works] : typed) {
		popup.inputNumStone->text = text;
		popup.inputNumStone->onChanged();
		EXPECT_EQ(popup.btnOk->usable, works) << text;
	}
	popup.inputNumStone->text = "44";
	popup.inputNumStone->onChanged();
	Tap("btnAdd");
	EXPECT_EQ(player.Read("inputNumStone"), "45");
	EXPECT_FALSE(popup.btnAdd->usable);
	// From 45 down to 40, which costs 400 of the 455 coins. The 55 left would buy 5 more, so a
	// second tap that counted would show in both balances.
	for (int i = 0; i < 5; ++i) player.Tap("btnMinus");
	player.Tap("btnOk");
	player.Wait(.1);
	Tap("btnOk"); // a double tap
	EXPECT_EQ(Save().Stone, 40);
	EXPECT_EQ(CurrencyManager::GetCoin(2), 55);
	EXPECT_EQ(player.Read("inputNumStone"), "5");
	Tap("btnChooseHotel");
	player.Hit(Key::Escape); // closes the list, then the popup
	EXPECT_FALSE(popup.panelHotelList->Active());
	ASSERT_EQ(player.FrontPopup(), "UIConvertStoneMiniGame");
	player.Hit(Key::Escape);
	player.Wait(.6);
	// The same button that offered the exchange now pays, as the 40 pebbles are enough for one
	// ticket.
	Tap("btnStone");
	EXPECT_EQ(Save().Stone, 0);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), 1);

	CurrencyManager::SetCoin(2, 9);
	UIBuyTicketMiniGame::Open();
	player.Wait(.6);
	EXPECT_EQ(player.Read("UIBuyTicketMiniGame(Clone)/txtCost"), "Buy 2") << "three don't fit";
	Tap("btnStone"); // nothing to change
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
}

TEST_F(PrizeCounterTest, ADoubleTapBuysOnePrize) {
	Save().Ruby = 300;
	TapRoom();
	player.WaitFor("btnShop");
	player.Wait(.6);
	Tap("btnShop");
	// Each prize costs 90: 300, 210, 120. The tap after .1 seconds must buy nothing, yet a second
	// later the button has to work again.
	for (int left : {210, 120}) {
		player.Tap("MINI_GAME_HINT/btnBuy");
		player.Wait(.1);
		player.Tap("MINI_GAME_HINT/btnBuy");
		player.Wait(1);
		EXPECT_EQ(Save().Ruby, left);
	}
}

TEST_F(PrizeCounterTest, ATicketForAFilmIsNeverLost) {
	TicketMiniGameManager::Minus();
	UIBuyTicketMiniGame::Open();
	player.Wait(.6);
	Tap("btnWatch");
	// The spent ticket grows back during the film, so the count is full before the reward comes.
	// Two, one grown and one earned make four: the reward may exceed the usual three.
	player.LetTimePass(3600); // the last one grows
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(1);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), 4);
}

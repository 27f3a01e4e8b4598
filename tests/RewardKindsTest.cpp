/*
 * Drives reward kinds through GameUtils in a running game and compares what the player owns, what
 * the top bar shows and what a level pays out. The tests start with a ScriptedPlayer that waits
 * for the map, because the managers they use belong to the running game. The first test works
 * through a table with one row per kind: write its text, grant it, fly it to the top bar, take it
 * back, force it to a number. The second walks the enum itself to find kinds without a picture,
 * and the third follows one timed kind into a level.
 */
#include <gtest/gtest.h>
#include "engine/Painter.h"
#include "engine/ui/Text.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// The counters that the first test puts on its top bar and reads back. A row can expect a counter
// only if it stands here, since Amounts looks at nothing else.
constexpr TopBarItem Counted[]{TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Card, TopBarItem::CardDeco, TopBarItem::Ruby,
	TopBarItem::Stone, TopBarItem::Candy, TopBarItem::FishCard, TopBarItem::Seashell};

// Snapshots the texts on screen, not the stored values, so two snapshots tell which counter has
// visibly moved. It dereferences the latest counter of each item unchecked, so the top bar with
// these items has to be shown first.
static std::map<std::string, std::string> Amounts() {
	std::map<std::string, std::string> amounts;
	for (TopBarItem item : Counted) amounts[ToName(item)] = TopBarCounter::Latest(item)->object->GetBelow<Text>()->text;
	return amounts;
}

TEST(RewardKinds, EachIsWrittenGrantedAndCounted) {
	ScriptedPlayer player;
	player.WaitForMap();
	// With a heart missing, IsFull is false before the HEART row is granted. Its reader then goes
	// from 0 to 90, like the difference of the kinds that are counted.
	HeartManager::Minus();
	auto& popup = *PopupManager::OpenPopup("prefabs/kit/Popup");
	TopBarManager::ShowTopBar(popup, {.items = {std::begin(Counted), std::end(Counted)}});
	DataManager& data = DataManager::Get();
	// Holds a reference to the saved number, so every call reads the present value and not the one
	// from when the table was built.
	auto count = [](SavedInt& saved) { return [&saved]() -> int { return saved; }; };
	auto seconds = [](BoostType type) { return [=] { return std::max(CurrencyManager::GetBoosterUnlimit(type), 0); }; };
	DataCurrency& own = data.currency;
	DataMiniGame& games = dataMiniGame;

	struct {
		RewardType type;
		// The 90 is written by kind: as "90", as "x90", or as a time, where 90 seconds become
		// "1m30s".
		std::string text;
		std::function<int()> owned = {}; // none: can't be granted
		std::string can = "";            // be taken back, be set
		// Name of the top bar item whose text has to change, or empty if none of them may.
		std::string counter = "";
	} cases[] = {
		{RewardType::Coin, "90", [&] { return own.GetHotelCoin(1); }, "take set", "Coin"},
		{RewardType::Gem, "90", [&] { return own.Gems(); }, "take set", "Gem"},
		{RewardType::SuperStaff, "x90", count(own.SuperStaff), "take set"},
		{RewardType::Rocket, "x90", count(own.Rocket), "take set"},
		{RewardType::Genie, "x90", count(own.Genie), "take set"},
		{RewardType::SuperMachines, "x90", count(own.SuperMachine), "take set"},
		{RewardType::DoubleIncome, "x90", count(own.DoubleIncome), "take set"},
		{RewardType::InfiniteLives, "1m30s", [] { return std::max(HeartManager::GetUnlimitTime(), 0); }, "set"},
		{RewardType::NMC, "90"},
		{RewardType::NMT, "90"},
		{RewardType::NSC, "90"},
		{RewardType::HEART, "90", [] { return HeartManager::IsFull() ? 90 : 0; }},
		{RewardType::CARD_FASHION, "90", count(own.FashionCard), "set", "Card"},
		{RewardType::CARD_DECO, "90", count(own.CardDeco), "set", "CardDeco"},
		{RewardType::FASHION, "90"},
		{RewardType::HEART_WT, "1m30s"},
		{RewardType::CardSuperMachine, "90", count(own.CardSuperMachine), "take"},
		{RewardType::CardDoubleIncome, "90", count(own.CardDoubleIncome), "take"},
		{RewardType::CardSuperStaff, "90", count(own.CardSuperStaff), "take"},
		{RewardType::CardRocket, "90", count(own.CardRocket), "take"},
		{RewardType::CardGenie, "90", count(own.CardGenie), "take"},
		{RewardType::HEART_TULIP, "1m30s"},
		{RewardType::SUPER_STAFF_UNLIMIT, "1m30s", seconds(BoostType::SuperStaff)},
		{RewardType::SUPER_MACHINE_UNLIMIT, "1m30s", seconds(BoostType::SuperMachines)},
		{RewardType::DOUBLE_INCOME_UNLIMIT, "1m30s", seconds(BoostType::DoubleIncome)},
		{RewardType::RUBY, "90", count(games.Ruby), "", "Ruby"},
		{RewardType::TICKET_MINI_GAME, "90", [&] { return games.GetTicket(); }},
		{RewardType::MINI_GAME_RESET, "90", count(games.MiniGameReset)},
		{RewardType::MINI_GAME_UNDO, "90", count(games.MiniGameUndo)},
		{RewardType::MINI_GAME_ADD_TUBE, "90", count(games.MiniGameAddTube)},
		{RewardType::MINI_GAME_HINT, "90", count(games.MiniGameHint)},
		{RewardType::MINI_GAME_STONE, "90", count(games.Stone), "", "Stone"},
		{RewardType::Pumpkin, "90"},
		{RewardType::Candy, "90", count(dataHalloween.Candy), "", "Candy"},
		{RewardType::DoubleCandy, "x90"},
		{RewardType::FISH_CARD, "90", count(dataOcean.FishCard), "", "FishCard"},
		{RewardType::SEASHELL, "90", count(dataOcean.Seashell), "", "Seashell"},
		{RewardType::PEARL, "90"},
	};
	int next = 0;
	for (auto& c : cases) {
		SCOPED_TRACE(ToName(c.type));
		// The rows have to follow the enum from 0 without a gap. A misplaced row stops the test
		// here, before its successors are compared with the wrong kinds.
		ASSERT_EQ(static_cast<int>(c.type), next++);
		// Hotel 1 is also the one whose coins the Coin row reads.
		GameRewardItem reward{.type = c.type, .number = 90, .hotel_id = 1};
		EXPECT_EQ(GameUtils::GetRewardText(reward), c.text);
		// A kind without a reader counts as 0 throughout, so the comparisons below hold for it
		// too.
		auto owned = [&] { return c.owned ? c.owned() : 0; };

		int before = owned();
		auto shown = Amounts();
		GameUtils::SaveGameRewardItem(reward, false);
		// Compares differences, so it doesn't matter what the player starts with or what earlier
		// rows have left behind.
		EXPECT_EQ(owned() - before, c.owned ? 90 : 0);
		FlyingReward::ToTopBar(reward, *popup.root);
		// The flight needs time to arrive before the counters are read again.
		player.Wait(2);
		// Joins the names of the counters that moved. If Gem moved along with Coin, the result
		// would be "CoinGem" and match neither.
		std::string counting;
		for (auto& [item, amount] : Amounts())
			if (amount != shown[item]) counting += item;
		EXPECT_EQ(counting, c.counter);

		// Read anew, because the timed kinds may have run down during the wait.
		before = owned();
		GameUtils::MinusGameRewardItem(reward);
		// What can't be taken back has to stay as it is, rather than fail or go below.
		EXPECT_EQ(before - owned(), c.can.starts_with("take") ? 90 : 0);
		before = owned();
		reward.number = 7;
		GameUtils::SaveForceGameReward(reward);
		// Forcing replaces the amount: a kind with "set" ends at exactly 7, whatever it had, and
		// the others ignore it. "take set" passes both this check and the one for taking.
		EXPECT_EQ(owned(), c.can.ends_with("set") ? 7 : before);
		player.Wait(1.1);
	}
}

TEST(RewardKinds, NoneLacksARowOrAPicture) {
	ScriptedPlayer player;
	player.WaitForMap();
	std::vector<GameRewardItem> all;
	// Ends at the first value without a name, so a kind added to the end of the enum is picked up
	// here by itself, provided that it has a name.
	for (int i = 0; !ToName(static_cast<RewardType>(i)).empty(); ++i) {
		all.push_back({.type = static_cast<RewardType>(i), .number = 5});
		std::string icon = GameUtils::GetRewardIcon(all.back());
		// An EXPECT, so one run names every kind without a picture.
		EXPECT_TRUE(!icon.empty() && Painter::Has(icon)) << ToName(all.back().type) << " has no picture";
	}
	PopupManager::OpenPopup("prefabs/kit/Rewards")->object->GetBelow<GameRewardArrow>()->SetUIData(all, false);
	player.Wait(1);
	player.Picture("reward-kinds");
	// A value far behind the named kinds gives an empty icon name.
	EXPECT_EQ(GameUtils::GetRewardIcon({.type = static_cast<RewardType>(99)}), "");
}

TEST(RewardKinds, UnlimitedDoubleIncomeReachesARunningLevel) {
	ScriptedPlayer player;
	player.WaitForMap();
	GamePlayManager& level = *GamePlayManager::Instance();
	// SetUpLevel takes no number, so the level is chosen beforehand through this static.
	GamePlayManager::currentLevel = 5;
	ASSERT_TRUE(level.SetUpLevel());
	level.StartLevel();
	player.Wait(1);
	// Measures what 10 coins really bring: the difference in the level's gold, 10 normally and 20
	// while the income is doubled.
	auto earn = [&] {
		int before = GamePlayManager::dataCount.gold;
		level.AddCoin(10);
		return GamePlayManager::dataCount.gold - before;
	};
	EXPECT_EQ(earn(), 10);
	// For this kind the number means seconds, and it is granted while the level is already
	// running.
	GameUtils::SaveGameRewardItem({.type = RewardType::DOUBLE_INCOME_UNLIMIT, .number = 5});
	player.Wait(1);
	EXPECT_EQ(earn(), 20);
	// Together with the second above this makes 6, one more than was granted, so the doubling is
	// over.
	player.Wait(5);
	EXPECT_EQ(earn(), 10);
	level.RefreshLevel();
}

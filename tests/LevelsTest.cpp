#include <filesystem>
#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "engine/Scenes.h"
#include "game/base/Dice.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/LevelBot.h"
#include "tests/TestServer.h"

// What one player wants next. None: nothing.
using Taste = const UpgradeData* (*)(int hotel);

// Whatever brings least, as soon as there are coins for it.
static const UpgradeData* WorstChoice(int hotel) {
	const UpgradeData* worst = nullptr;
	for (auto& row : UpgradeManager::GetUpgradeDatas(hotel)->data) {
		UpgradeSteps steps(hotel, row.id);
		bool canBuy =
			steps.state == Upgrade_State::Available && steps.next == &row && row.costCoin <= CurrencyManager::GetCoin(hotel);
		if (canBuy && (!worst || row.recommend > worst->recommend)) worst = &row;
	}
	return worst;
}

// An event in which levels bring something that uncovers a board.
struct BoardEvent {
	const char* type; // the server's word
	TimedEvent& (*event)();
	const HiddenBoard& (*board)();
};
static const BoardEvent LanternNights{"halloween2023", EventHalloween::APIManager::Lanterns, EventHalloween::APIManager::Board},
	PearlDivers{"ocean", EventOcean::OceanManager::Divers, EventOcean::GameTab::GameBoardManager::Board};

// Somebody who plays each level of a hotel until it is won, and spends what the guests paid before the next one.
class Life {
public:
	Life(int hotel, int number, Taste taste, const BoardEvent* event = nullptr)
		: event(event), hotel(hotel), number(number), taste(taste) {
		if (event) {
			server.emplace().RunOnly({event->type});
			server->GoToNext(event->type);
		}
		player.WaitForMap(hotel, 1);
		player.PlayUntil([&] {
			player.LookAround();
			return !event || event->event().IsOn();
		});
		Scenes::Load("GamePlay");
		player.Wait(1);
	}

	struct Step {
		std::string bought;
		LevelBot::Result first;              // try
		LevelDataCount count;                // of the last one, which was won
		int tries = 0, coins = 0, found = 0; // found: for the event
		bool isSaving = false;               // for what couldn't be paid yet
	};
	Step Play(int level) {
		Step step{.bought = GoShopping(), .isSaving = taste(hotel) != nullptr};
		Dice::Seed(1'000'003 * static_cast<unsigned>(100 * number + level)); // near ones begin alike
		int before = CurrencyManager::GetCoin(hotel), found = event ? event->board().purse() : 0;
		for (bool won = false; !won && step.tries < 20; ++step.tries) {
			auto result = bot.Play(hotel, level);
			if (step.tries == 0) step.first = result;
			step.count = result.count;
			won = result.won;
		}
		step.coins = CurrencyManager::GetCoin(hotel) - before;
		if (event) step.found = event->board().purse() - found;
		return step;
	}

	// As if it hadn't happened.
	LevelBot::Result Try(int level, double reaction) {
		auto& save = DataManager::Get().currency;
		int coins = CurrencyManager::GetCoin(hotel), won = save.GetLevelMap(hotel);
		double usual = std::exchange(bot.reaction, reaction);
		Dice::Seed(1'000'003 * static_cast<unsigned>(100 * number + level) + 7);
		auto result = bot.Play(hotel, level);
		bot.reaction = usual;
		CurrencyManager::SetCoin(hotel, coins);
		save.SetLevelMap(hotel, won);
		return result;
	}

	ScriptedPlayer player;
	std::optional<TestServer> server;
	const BoardEvent* const event;
	LevelBot bot{player};

private:
	std::string GoShopping() {
		std::string bought;
		while (const UpgradeData* wish = taste(hotel)) {
			auto price = UpgradeShop::PriceOf(hotel, *wish);
			if (!price || price->gems > 0 || !UpgradeShop::Buy(hotel, *wish, *price)) break;
			player.LetTimePass(wish->timeDelivery);
			for (auto* delivered : UpgradeUtils::GetListItemsNeedClaim(hotel)) UpgradeShop::Claim(hotel, *delivered);
			bought += " " + wish->configName + "-" + std::to_string(wish->level);
		}
		return bought;
	}
	const int hotel, number;
	const Taste taste;
};

// How it went for everybody who played a level.
struct LevelsReport {
	int lives = 0, won = 0, missed = 0, coins = 0, saving = 0;
	int smiles = 0, keys = 0, clean = 0, sweets = 0; // what events count
	double seconds = 0;
	std::string bought; // by the last one
	// How hard it is: with the longest of these waits between two taps half of the players still win at the first try.
	static constexpr double Waits[]{2.2, 1.8, 1.5, 1.2};
	std::vector<int> scores[4];
	int wins[4] = {};

	void Add(size_t wait, const LevelBot::Result& result) {
		scores[wait].push_back(result.score);
		wins[wait] += result.won;
	}
	std::string Pace() const {
		std::string pace = "none", reached;
		for (size_t i = 0; i < 4; ++i) {
			if (scores[i].empty()) return "";
			auto sorted = scores[i];
			std::ranges::sort(sorted);
			reached += " " + std::to_string(sorted[sorted.size() / 2]);
			if (pace == "none" && wins[i] * 2 >= static_cast<int>(sorted.size()))
				pace = std::to_string(Waits[i]).substr(0, 3) + " s";
		}
		return ", pace " + pace + ", half reach" + reached;
	}
	void Add(const Life::Step& step) {
		++lives;
		won += step.first.won;
		missed += step.first.missed;
		coins += step.coins;
		sweets += step.found;
		smiles += step.count.smiles;
		keys += step.count.match_keys;
		clean += !step.count.no_expire && !step.count.no_trash && !step.count.no_banished;
		saving += step.isSaving;
		seconds += step.first.seconds;
		bought = step.bought;
	}
	void Print(int level, int limit) const {
		std::printf("level %2d: won %d of %d in %3.0f of %3d s, with %4d coins and %d missed orders", level, won, lives,
			seconds / lives, limit, coins / lives, missed);
		auto each = [this](int sum) { return static_cast<double>(sum) / lives; };
		std::printf(", %.1f smiles, %.1f right rooms, %d without a mishap", each(smiles), each(keys), clean);
		if (sweets) std::printf(", %.1f sweets", each(sweets));
		std::printf("%s%s%s\n", Pace().c_str(), bought.empty() ? "" : ", after buying", bought.c_str());
	}
};

// The levels of one hotel.
struct Levels : testing::TestWithParam<int> {
	const int hotel = GetParam();
	template <class F> void Each(F&& play) const {
		for (int level = 1; level <= HotelDataManager::GetTotalLevelGamePlay(hotel); ++level) {
			SCOPED_TRACE("hotel " + std::to_string(hotel) + ", level " + std::to_string(level));
			play(level);
		}
	}
	// Then they come again: a round for each stage of that.
	template <class F> void EachAgain(F&& play) const {
		auto& rows = TableManager::Get().tableReplay->datas;
		auto& row = rows[hotel == 1 ? 0 : rows.size() - 1];
		int round = HotelDataManager::GetTotalLevelGamePlay(hotel) - row.startLevelData + 1;
		for (auto& stage : row.stageData)
			for (int level = stage.levelFrom; level < stage.levelFrom + round; ++level) {
				SCOPED_TRACE("hotel " + std::to_string(hotel) + ", level " + std::to_string(level));
				play(level);
			}
	}
};

// Prints how it went, for whoever changes the levels. SEEDS=10 looks closer.
TEST_P(Levels, ACalmPlayerWinsWithTheCoinsEarnedBefore) {
	const char* given = std::getenv("SEEDS");
	int lives = given ? std::atoi(given) : 2;
	std::map<int, LevelsReport> reports;
	for (int number = 1; number <= lives; ++number) {
		Life life(hotel, number, UpgradeUtils::FindRecommendData, given ? &LanternNights : nullptr);
		Each([&](int level) {
			reports[level].Add(life.Play(level));
			for (size_t i = 0; given && i < std::size(LevelsReport::Waits); ++i)
				reports[level].Add(i, life.Try(level, LevelsReport::Waits[i]));
		});
	}
	std::printf("hotel %d\n", hotel);
	int allBought = 1; // from this level on
	Each([&](int level) {
		auto& report = reports[level];
		LevelData data = *GamePlayDataManager::GetLevelData(hotel, level);
		report.Print(level, data.time_limit);
		if (report.saving) allBought = level + 1;
		bool isEasy = level <= HotelDataManager::GetTotalLevelGamePlay(hotel) / 4;
		double least = isEasy ? 1 : data.is_hard ? .6 : .8;
		EXPECT_GE(report.won, std::floor(lives * least));
		EXPECT_LT(report.seconds / lives, isEasy ? data.time_limit * 2 / 3. : data.time_limit);
	});
	if (allBought <= HotelDataManager::GetTotalLevelGamePlay(hotel))
		std::printf("from level %d on nothing is left to buy\n", allBought);
}

// Nobody falls behind: what a chapter asks for is there when its last level is won. And nothing of the first one is finished too early. With
// SEEDS it prints what a quick, a calm and a slow player have after each level.
static LevelDataCount sum;
static void Count(const LevelResult& level) {
	sum.gold += level.reward.Total();
	sum.likes += level.count.likes;
	sum.smiles += level.count.smiles;
	for (auto& [dish, number] : level.count.dishes) sum.dishes[dish] += number;
}
static void CountRoom() { ++sum.cleanRooms; } // also of lost levels
static bool Listen() {
	LevelManager::Won.Add(1000, Count);
	GamePlayManager::onRoomCleaned.Add<&CountRoom>();
	return true;
}

// What a slow player hasn't done when a chapter's last level is won.
static std::string MissingQuests(int hotel, int level) {
	const std::string depend[]{"boost_use_any", "backpack_convert_boost_any", "achievement_complete",
		"daily_quest_complete_quest", "gp_complete_level_streak", "minigame_play_any", "minigame_reach_score",
		"minigame_buy_item_shop", "minigame_use_boost"}; // on more than the levels
	std::string missing;
	for (auto& chapter : tableChapter->configs) {
		auto& last = chapter.list_quest.back().config_count;
		if (last.hotel != hotel || last.goal != level) continue;
		for (auto& quest : chapter.list_quest)
			if (!Contains(depend, quest.config_count.count_type.text) && !ChapterManager::GetProgress(quest).IsReached())
				missing += std::to_string(quest.quest_id) + " has " + ChapterManager::GetProgress(quest).Text() + ", ";
	}
	return missing;
}

TEST_P(Levels, QuestsAskForWhatASlowPlayerHas) {
	[[maybe_unused]] static const bool listens = Listen();
	bool isPrinted = std::getenv("SEEDS");
	for (double reaction : {1.5, .3, .6}) {
		if (!isPrinted && (reaction == .6 || (reaction == .3 && hotel != 1))) continue;
		sum = {};
		Life life(hotel, 1, UpgradeUtils::FindRecommendData);
		life.bot.reaction = reaction;
		Each([&](int level) {
			if (!isPrinted && reaction == .3 && level > 15) return;
			life.Play(level);
			EXPECT_EQ(reaction == 1.5 ? MissingQuests(hotel, level) : "", "");
			EXPECT_FALSE(hotel == 1 && level < 16 && ChapterManager::IsChapterUnlocked()) << "too early";
			if (!isPrinted) return;
			std::printf("hotel %d, a tap each %.1f s, after level %2d: %5d coins, %4d likes, %3d smiles, %3d rooms", hotel,
				reaction, level, sum.gold, sum.likes, sum.smiles, sum.cleanRooms);
			for (auto& [dish, number] : sum.dishes) std::printf(", %d %s", number, dish.c_str());
			std::printf("\n");
		});
	}
}

TEST_P(Levels, WhoIsSlowAndBuysBadlyIsNeverStuck) {
	Life life(hotel, 1, WorstChoice);
	auto play = [&](int level) {
		int tries = life.Play(level).tries;
		if (tries > 3) std::printf("hotel %d, level %2d: won at try %d by somebody slow\n", hotel, level, tries);
		EXPECT_LE(tries, 10);
	};
	life.bot.reaction = 1.5;
	Each(play);
	life.bot.reaction = 1.2;
	EachAgain(play);
}

TEST_P(Levels, WhoDoesNothingLoses) {
	Life life(hotel, 1, WorstChoice);
	life.bot.isIdle = true;
	EXPECT_FALSE(life.bot.Play(hotel, 1).won);
}

static int CountHotels() {
	int count = 0;
	while (std::filesystem::exists("content/hotels/" + std::to_string(count + 1))) ++count;
	return count;
}
INSTANTIATE_TEST_SUITE_P(Hotel, Levels, testing::Range(1, CountHotels() + 1), testing::PrintToStringParamName());

// ---- how far one comes with an event

static void ClaimTasksAndSwapForShells() {
	using namespace EventOcean::ExchangeTab;
	using namespace EventOcean::MissionTab;
	for (auto& task : MissionManager::SortMissionItemsByCompletion()) {
		auto step = MissionManager::GetStep(task);
		for (; MissionManager::Take(task); step = MissionManager::GetStep(task))
			GameUtils::SaveListGameRewardItem(step.rewards, false, {});
	}
	for (auto& item : ExchangeManager::SortExchangeItemsByChancesUsed()) {
		bool isWanted = item.exchangedItem[0].type == RewardType::SEASHELL;
		while (isWanted) isWanted = ExchangeManager::Exchange(item);
	}
}
// As much as the purse pays for, the newest stage first.
static void Uncover(const HiddenBoard& board) {
	for (int stage = board.unlocked(); stage >= 0 && board.CanFlip(); --stage)
		for (int place = 0; place < std::ssize(board.Tiles(stage)); ++place)
			if (board.Turn(stage, place) == HiddenBoard::Turned::Stage) return Uncover(board);
}
static int CountFinished(const HiddenBoard& board) {
	int stages = 0;
	while (stages < std::ssize(board.stages()) && board.IsFinished(stages)) ++stages;
	return stages;
}

// Who buys nothing, watches no film and uses no helper. SEEDS=12 prints how far he comes, and also plays twice as much.
static void PlayTwelveDays(const BoardEvent& event) {
	constexpr int Days = 12, Calm = 4, Keen = 8; // levels a day
	const char* given = std::getenv("SEEDS");
	int lives = given ? std::atoi(given) : 1, most = given ? Keen : Calm;
	auto& board = event.board();
	double finished[Keen + 1] = {}; // stages, by levels a day
	int all = 0;
	for (int number = 1; number <= lives; ++number) {
		int hotel = 2 + (number - 1) % (CountHotels() - 1); // most levels of the first one come before the events
		Life life(hotel, number, UpgradeUtils::FindRecommendData, &event);
		all = static_cast<int>(board.stages().size());
		for (int level = 1; level <= Days * most; ++level) {
			life.Play(level);
			if (&event == &PearlDivers) ClaimTasksAndSwapForShells();
			Uncover(board);
			if (level % Days == 0) finished[level / Days] += static_cast<double>(CountFinished(board)) / lives;
		}
	}
	for (int pace = 1; given && pace <= most; ++pace)
		std::printf("%s: who wins %d levels a day finishes %.1f of %d stages\n", event.type, pace, finished[pace], all);
	EXPECT_LT(finished[1], all);
	EXPECT_GE(finished[Calm], all / 3.);
	if (given) { EXPECT_NEAR(finished[Keen], all, .1); }
}
TEST(BoardEvents, CalmPlayersLightStreetsInLanternNights) { PlayTwelveDays(LanternNights); }
TEST(BoardEvents, CalmPlayersFindPearlsWithTheDivers) { PlayTwelveDays(PearlDivers); }

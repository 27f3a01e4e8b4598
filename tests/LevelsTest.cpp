#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/core/CurrencyManager.h"
#include "game/core/HotelDataManager.h"
#include "game/core/PopupManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/LevelBot.h"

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

// Somebody who plays each level until it is won, and spends what the guests paid before the next one.
class Life {
public:
	Life(unsigned number, Taste taste) : number(number), taste(taste) {
		player.Wait(5);
		PopupManager::CloseAllPopups(); // the game began with its first level
		GamePlayManager::Instance()->RefreshLevel();
		Scenes::Load("GamePlay");
		player.Wait(1);
	}

	struct Step {
		std::string bought;
		LevelBot::Result first; // try
		int tries = 0, coins = 0;
	};
	Step Play(int hotel, int level) {
		Step step{.bought = GoShopping(hotel)};
		APIManager::Seed(1'000'003 * (1000 * number + static_cast<unsigned>(100 * hotel + level))); // near ones begin alike
		int before = CurrencyManager::GetCoin(hotel);
		for (bool won = false; !won && step.tries < 20; ++step.tries) {
			auto result = bot.Play(hotel, level);
			if (step.tries == 0) step.first = result;
			won = result.won;
		}
		step.coins = CurrencyManager::GetCoin(hotel) - before;
		return step;
	}

	ScriptedPlayer player;
	LevelBot bot{player};

private:
	std::string GoShopping(int hotel) {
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
	const unsigned number;
	const Taste taste;
};

template <class F> static void EachLevel(F&& visit) {
	for (auto& hotel : HotelDataManager::GetListMapData())
		for (int level = 1; level <= hotel.total_level_gp; ++level) visit(hotel.hotel_id, level);
}

// How it went for everybody who played a level.
struct LevelsReport {
	int lives = 0, won = 0, missed = 0, coins = 0;
	double seconds = 0;
	std::string bought; // by the last one

	void Add(const Life::Step& step) {
		++lives;
		won += step.first.won;
		missed += step.first.missed;
		coins += step.coins;
		seconds += step.first.seconds;
		bought = step.bought;
	}
	void Print(int level, int limit) const {
		std::printf("level %2d: won %d of %d in %3.0f of %3d s, with %4d coins and %d missed orders", level, won, lives,
			seconds / lives, limit, coins / lives, missed);
		std::printf("%s%s\n", bought.empty() ? "" : ", after buying", bought.c_str());
	}
};

// Prints how it went, for whoever changes the levels. SEEDS=10 looks closer.
TEST(Levels, ACalmPlayerWinsThemWithTheCoinsEarnedBefore) {
	const char* given = std::getenv("SEEDS");
	int lives = given ? std::atoi(given) : 2;
	std::map<std::pair<int, int>, LevelsReport> reports; // by hotel and level
	for (int number = 1; number <= lives; ++number) {
		Life life(static_cast<unsigned>(number), UpgradeUtils::FindRecommendData);
		EachLevel([&](int hotel, int level) { reports[{hotel, level}].Add(life.Play(hotel, level)); });
	}
	EachLevel([&](int hotel, int level) {
		if (level == 1) std::printf("hotel %d\n", hotel);
		auto& report = reports[{hotel, level}];
		LevelData data = *GamePlayDataManager::GetLevelData(hotel, level);
		report.Print(level, data.time_limit);
		bool isEasy = level <= HotelDataManager::GetTotalLevelGamePlay(hotel) / 4;
		double least = isEasy ? 1 : data.is_hard ? .6 : .8;
		EXPECT_GE(report.won, std::floor(lives * least)) << "hotel " << hotel << ", level " << level;
		EXPECT_LT(report.seconds / lives, isEasy ? data.time_limit * 2 / 3. : data.time_limit)
			<< "hotel " << hotel << ", level " << level;
	});
}

TEST(Levels, WhoIsSlowAndBuysBadlyIsNeverStuck) {
	Life life(1, WorstChoice);
	life.bot.reaction = 1.2;
	EachLevel([&](int hotel, int level) {
		auto step = life.Play(hotel, level);
		if (step.tries > 1) std::printf("hotel %d, level %d: %d tries\n", hotel, level, step.tries);
		EXPECT_LE(step.tries, 5) << "hotel " << hotel << ", level " << level;
	});
}

TEST(Levels, WhoDoesNothingLoses) {
	Life life(1, UpgradeUtils::FindRecommendData);
	life.bot.isIdle = true;
	EXPECT_FALSE(life.bot.Play(1, 1).won);
}

#include <gtest/gtest.h>
#include "game/base/Dice.h"
#include "game/level/HotelFiles.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/StageBar.h"
#include "tests/ScriptedPlayer.h"
#include "tools/bake/CarpetLayer.h"

using namespace LinkDot;

// Plays whole runs of Carpet Day as people would, without hints and second chances. Its clocks and stages are set by that.
struct Person {
	const char* name;
	double pace; // seconds for a look
	int ahead;   // squares that he thinks through; who thinks less looks more often
};
constexpr Person People[]{{"hasty", 1, 1}, {"calm", 1.5, 3}, {"clever", 1.2, 4}};

static double SecondsFor(const LinkDotData& level, const Person& person, std::mt19937& random) {
	double looks = static_cast<double>(level.l.size()) + CarpetLayer(level).CountTries(random);
	double luck = std::exp(Dice::Between(-70, 70) * .01); // now it is seen at once, now it isn't
	return luck * person.pace * (looks * (1 + 1. / person.ahead) + level.r * level.r / 8.);
}

TEST(MiniGameRuns, CarpetDayGetsHardButNeverUnfair) {
	ScriptedPlayer files;
	Dice::Seed(1);
	std::mt19937 random(1);
	std::vector<LinkDotData> levels;
	auto file = [&] { return "minigames/carpetday/level_" + std::to_string(levels.size() + 1) + ".json"; };
	for (LinkDotData level; Assets::Exists(file()) && HotelFiles::Read(file(), level);) levels.push_back(level);
	auto stages = MiniGameGeneralData::Read("minigames/carpetday").reward_datas;
	constexpr int Runs = 200;
	std::vector<std::vector<double>> reached; // by person: the share of runs that came to each stage
	for (auto& person : People) {
		auto& shares = reached.emplace_back(stages.size());
		double boards = 0, seconds = 0, points = 0, rubies = 0;
		for (int run = 0; run < Runs; ++run) {
			int score = 0;
			for (auto& level : levels) {
				double needed = SecondsFor(level, person, random);
				seconds += std::min<double>(needed, level.time) / Runs;
				if (needed > level.time) break;
				boards += 1. / Runs;
				score += level.p;
			}
			points += static_cast<double>(score) / Runs;
			int last = StageBar::StageOf(stages, score);
			for (int stage = 0; stage <= last; ++stage) shares[stage] += 1. / Runs;
			if (last >= 0) rubies += static_cast<double>(stages[last].rewards[0].number) / Runs;
		}
		if (!std::getenv("SEEDS")) continue;
		std::printf("%-15s %-7s %4.1f boards, %4.0f s, %5.1f points, %4.1f rubies, stages:", "Carpet Day", person.name, boards,
			seconds, points, rubies);
		for (double share : shares) std::printf(" %3.0f %%", share * 100);
		std::printf("\n");
	}
	EXPECT_GE(reached[1][0], .8) << "a calm player nearly always";
	EXPECT_NEAR(reached[1][1], .5, .15) << "every second time";
	EXPECT_NEAR(reached[2].back(), .2, .15) << "a clever one in one run of five";
}

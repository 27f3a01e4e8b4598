/*
 * Checks that thrown numbers include both bounds and that a seed brings the same sequence back.
 */
#include "game/base/Dice.h"
#include <gtest/gtest.h>
#include <set>

static std::vector<int> Throw(int min, int max) {
	std::vector<int> thrown(200);
	for (int& number : thrown) number = Dice::Between(min, max);
	return thrown;
}

TEST(DiceTest, EachSideComesUpAndASeedRepeatsThem) {
	Dice::Seed(7);
	std::vector<int> first = Throw(-1, 4);
	// With this seed, 200 throws are enough to show all six numbers from -1 to 4.
	EXPECT_EQ(std::set(first.begin(), first.end()), (std::set{-1, 0, 1, 2, 3, 4}));
	EXPECT_NE(Throw(-1, 4), first);
	Dice::Seed(7);
	EXPECT_EQ(Throw(-1, 4), first);
	EXPECT_EQ(Dice::Between(5, 4), 5); // tables may say so
}

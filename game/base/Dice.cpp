/*
 * A single generator, seeded at random on first use, serves every throw, so Seed also governs Any
 * and Take.
 */
#include "game/base/Dice.h"
#include <random>

static std::minstd_rand& Random() {
	static std::minstd_rand random(std::random_device{}());
	return random;
}
// The distribution requires min <= max; a reversed range gives min.
int Dice::Between(int min, int max) { return max <= min ? min : std::uniform_int_distribution(min, max)(Random()); }
void Dice::Seed(unsigned number) { Random().seed(number); }

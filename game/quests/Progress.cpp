/*
 * Turns a score and a goal into a bar's fill and a text, with both kept within the goal.
 */
#include "game/quests/Progress.h"

bool Progress::IsReached() const { return goal < 1 || score >= goal; }

float Progress::Fraction() const { return IsReached() ? 1 : std::max(score, 0) / static_cast<float>(goal); }

std::string Progress::Text() const {
	// Goal 0 reads "1/1", 7 of 5 reads "5/5", and -2 of 5 reads "0/5".
	int shownGoal = std::max(goal, 1);
	return std::to_string(IsReached() ? shownGoal : std::max(score, 0)) + "/" + std::to_string(shownGoal);
}

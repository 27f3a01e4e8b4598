#pragma once

// How far a quest is. A goal below 1, which only a downloaded table could have, counts as reached.
struct Progress {
	int score = 0, goal = 0;

	bool IsReached() const;
	// 0 to 1, as the part Bar wants it.
	float Fraction() const;
	// "3/5"; never more than the goal.
	std::string Text() const;
};

#pragma once

// Answers count only in the round in which somebody asked for them. The next one begins when somebody else plays, or with another save:
//
//   APIHandler::SendPost(APIGetMyTeam{}, round.Only([](const APIGetMyTeamResult* result) { ... }));
class Round {
public:
	void Begin() { ++number; }
	template <class F> auto Only(F then) const {
		return [this, then, asked = number](const auto&... answer) {
			if (asked == number) then(answer...);
		};
	}

private:
	int number = 0;
};

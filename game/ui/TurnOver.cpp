/*
 * Narrows one side to nothing in the first half, then widens the other; a quarter through, the
 * first is half as wide.
 */
#include "game/ui/TurnOver.h"
#include <numbers>

Tween TurnOver(Component& owner, Object& card, Object& from, Object& to, float seconds) {
	to.scale.x = 0;
	Tween turn = Animate(&owner);
	turn.Then(seconds,
			[&card, &from, &to](float part) {
				from.scale.x = std::max(1 - 2 * part, 0.f);
				to.scale.x = std::max(2 * part - 1, 0.f);
				card.at = {0, 16 * std::sin(part * std::numbers::pi_v<float>)};
			})
		.With(Ease::Linear)
		.Real();
	return turn;
}

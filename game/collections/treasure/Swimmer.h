#pragma once
#include "engine/Component.h"

namespace EventFindingTreasure {
// Somebody in a rubber ring.
class Swimmer : public Component {
public:
	Ref<Object> body, splash, starfish;
	FIELDS_OF(Component, body, splash, starfish)

	void Stand(const Object& place);
	void Jump(const Object& place);
	void FallIn(const Object& place); // and comes up with a starfish on his head, before he drifts away
};
}

#pragma once
#include "engine/Object.h"
#include "game/eventbus/DecorateEvents.h"

namespace Decorate {
// Whoever comes to the pier as soon as a thing is done; or, inverted, only lives there before.
class ActiveWhenDone : public Component {
public:
	int id = 0;
	bool invert = false;
	FIELDS_OF(Component, id, invert)

	void Created() override;
	void SetUnlock(DecorateSaveItemFirstTime) { CheckShow(); }

private:
	void CheckShow();
};
}

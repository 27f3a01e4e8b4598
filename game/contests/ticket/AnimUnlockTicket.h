#pragma once
#include "engine/Tween.h"

namespace GoldenTicket {
// The level crossing behind the last stop that was reached. It opens when the train has gone on, and closes behind the next one.
class AnimUnlockTicket : public Component {
public:
	Ref<Object> imgLine, imgLock; // the barrier, and its sign with the lamps
	FIELDS_OF(Component, imgLine, imgLock)

	void PlayAnimShowLock(std::function<void()> done);
	void PlayAnimHideLock(std::function<void()> done);
};
}

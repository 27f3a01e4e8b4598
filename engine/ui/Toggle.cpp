/*
 * Keeps the state and switches both objects to match it; either may be unset.
 */
#include "engine/ui/Toggle.h"

void Toggle::Set(bool nowOn) {
	on = nowOn;
	if (whenOn) whenOn->SetActive(on);
	if (whenOff) whenOff->SetActive(!on);
}

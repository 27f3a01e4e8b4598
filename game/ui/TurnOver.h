#pragma once
#include "engine/Tween.h"

// Turns a card over within so many seconds: it gets narrow, and wide again with its other side up, and is lifted a little meanwhile.
Tween TurnOver(Component& owner, Object& card, Object& from, Object& to, float seconds);

#pragma once
#include "engine/Tween.h"

// Throws an object to a place in the world, evenly and in an arc that passes the middle of the straight line at this height; both in
// world units. Say what follows with Done: MoveLine(*star, counter->WorldAt()).Done([this] { ... });
Tween MoveLine(Object& item, Vec2 to, float seconds = 0.5f, float arcHeight = -1.5f);

// Where texts and children stand when there is more room than they need.
#pragma once
#include "engine/Fields.h"

ENUM(Align, Left, Middle, Right)
ENUM(VerticalAlign, Bottom, Middle, Top)

// The part of the free room that lies to the left or below: 0, a half or 1.
template <class A> float ShareBefore(A align) { return static_cast<float>(align) / 2; }

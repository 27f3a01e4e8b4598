#pragma once
#include "engine/Object.h"

// The neighbours who hop along. They are drawn anew each time.
namespace AvatarGenerator {
constexpr int Neighbours = 60;
void SetAvatars(const Object& crowd); // each Swimmer below it gets another face
}

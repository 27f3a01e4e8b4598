#pragma once
#include "tools/bake/Content.h"
#include "tools/bake/Step.h"

// The faces of those whom players meet in teams and races, cut out of their drawings: "face-12" is the neighbour with that number.
std::vector<Step> Faces(const Content& content);

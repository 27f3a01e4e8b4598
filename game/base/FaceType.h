#pragma once
#include "engine/Fields.h"

// Who speaks in a tutorial: the receptionist or the waiter.
ENUM(FaceType, Girl = 0, Boy = 1)

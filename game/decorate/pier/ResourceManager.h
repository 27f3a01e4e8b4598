#pragma once
#include "engine/Object.h"

// The files of the decorated place: its pictures, those of the guests who come there, and the template that places them all.
namespace Decorate::ResourceManager {
// A downloaded place that can't be read or lacks a picture gives way to the one that came with the game. None: there is no good one.
Object* Open(Object& root);
void ClearCache(); // gives the pictures back
}

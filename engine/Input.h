// What the player does with finger, mouse and keys. A window feeds it, or a test that plays without one.
// A finger is a mouse; of several fingers the first one counts. Places are in world units.
#pragma once
#include "engine/Callback.h"
#include "engine/Geometry.h"

enum class Key { Escape, Enter, Backspace, Delete, Left, Right, Home, End };

namespace Input {
struct Pointer {
	Vec2 at;
	bool down = false;
	bool wentDown = false, released = false; // in this frame; a quick tap is both
};
const Pointer& GetPointer();

Signal<Vec2>& PointerDown();
Signal<Vec2>& PointerMoved(); // also while it isn't down
Signal<Vec2>& PointerUp();
Signal<Vec2, float>& Wheel();        // where, and how many notches; upwards is positive
Signal<const std::string&>& Typed(); // letters, or a text that was pasted
Signal<Key>& KeyPressed();           // again and again while it is held

// Whoever plays calls these between two frames.
void Press(Vec2 at);
void Move(Vec2 at);
void Release(Vec2 at);
void Turn(Vec2 at, float notches);
void Type(const std::string& text);
void Hit(Key key);

void EndFrame(); // called by the world
}

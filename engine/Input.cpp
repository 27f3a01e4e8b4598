/*
 * Keeps the state of one pointer and passes on what it is fed through signals, which go out before
 * the feeding call returns.
 */
#include "engine/Input.h"

static Input::Pointer pointer;
static Signal<Vec2> pointerDown, pointerMoved, pointerUp;
static Signal<Vec2, float> wheel;
static Signal<const std::string&> typed;
static Signal<Key> keyPressed;

const Input::Pointer& Input::GetPointer() { return pointer; }
Signal<Vec2>& Input::PointerDown() { return pointerDown; }
Signal<Vec2>& Input::PointerMoved() { return pointerMoved; }
Signal<Vec2>& Input::PointerUp() { return pointerUp; }
Signal<Vec2, float>& Input::Wheel() { return wheel; }
Signal<const std::string&>& Input::Typed() { return typed; }
Signal<Key>& Input::KeyPressed() { return keyPressed; }

// A second press while it is down changes nothing. The state is set before the signal, so a
// listener that asks GetPointer() sees the new one.
void Input::Press(Vec2 at) {
	if (pointer.down) return;
	pointer.at = at;
	pointer.down = pointer.wentDown = true;
	pointerDown(at);
}
void Input::Move(Vec2 at) {
	pointer.at = at;
	pointerMoved(at);
}
void Input::Release(Vec2 at) {
	if (!pointer.down) return;
	pointer.at = at;
	pointer.down = false;
	pointer.released = true;
	pointerUp(at);
}
void Input::Turn(Vec2 at, float notches) { wheel(at, notches); }
void Input::Type(const std::string& text) { typed(text); }
void Input::Hit(Key key) { keyPressed(key); }
// Release leaves wentDown alone, so a tap within one frame shows both until here.
void Input::EndFrame() { pointer.wentDown = pointer.released = false; }

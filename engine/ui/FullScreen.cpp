/*
 * Stretches its object over the window, one axis per call, measured in canvas units of .01 world
 * units.
 */
#include "engine/ui/FullScreen.h"
#include "engine/App.h"
#include "engine/Painter.h"

constexpr float CanvasUnit = .01f; // in world units

void FullScreen::Arrange(float Vec2::*axis) {
	Vec2 pixels = App::WindowSize();
	object->scale = {CanvasUnit, CanvasUnit};
	object->size.*axis = pixels.*axis / Painter::Camera(pixels).a / CanvasUnit;
}

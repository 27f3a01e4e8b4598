/*
 * Moves a row of equally wide pages inside its parent, either at once or with a tween. GoTo keeps
 * the page number in range and calls onTurn as soon as the page is chosen, not when the movement
 * ends.
 */
#include "game/decorate/outfits/PageView.h"
#include "engine/Input.h"

static int CountOf(const Object& pages) { return static_cast<int>(pages.Children().size()); }

// The row is centred: of three pages 100 wide, page 0 needs the row at 100, page 1 at 0 and page 2
// at -100.
float PageView::PlaceOf(int number) const {
	return (static_cast<float>(CountOf(*pages) - 1) / 2 - static_cast<float>(number)) * object->Size().x;
}
void PageView::GoTo(int newPage, float seconds) {
	page = std::clamp(newPage, 0, std::max(CountOf(*pages) - 1, 0));
	turning.Kill();
	if (seconds > 0)
		turning = Animate(this).MoveTo(pages, {PlaceOf(page), 0}, seconds).Real();
	else
		pages->at = {PlaceOf(page), 0};
	if (onTurn) onTurn();
}

static float Along(const Object& view, Vec2 place) { return (view.ToWorld().Inverse() * place).x; }

bool PageView::WantsDrag(Vec2 way) {
	if (CountOf(*pages) < 2 || std::abs(way.x) < std::abs(way.y)) return false;
	turning.Kill();
	pressed = Along(*object, Input::GetPointer().at);
	return true;
}
void PageView::Dragged(Vec2 at) { pages->at.x = PlaceOf(page) + Along(*object, at) - pressed; }
void PageView::DragEnded(Vec2 at) {
	// A push beyond an eighth of the width turns the page; a shorter one slides back.
	float way = Along(*object, at) - pressed, enough = object->Size().x / 8;
	GoTo(way < -enough ? page + 1 : way > enough ? page - 1 : page);
}

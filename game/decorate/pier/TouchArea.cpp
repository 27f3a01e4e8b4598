#include "game/decorate/pier/TouchArea.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/eventbus/EventManager.h"

using namespace Decorate;

void Decorate::TouchArea::Created() {
	resourceFile = Get<ResourceFile>();
	EventManager::Subscribe<&TouchArea::OnDoItem>(this);
	EventManager::Subscribe<&TouchArea::OnFocusStart>(this);
}

void Decorate::TouchArea::Pressed(Vec2 at) {
	if (UIDecorateController::IsPreventTouch() || !resourceFile->IsUnlock()) return;
	mouseDown = true;
	isHolding = false;
	mouseDownTimer = 0;
	mouseDownPos = at;
}
void Decorate::TouchArea::Frame(float seconds) {
	if (!mouseDown || isHolding) return;
	mouseDownTimer += seconds;
	if (mouseDownTimer <= requireHoldTime) return;
	isHolding = true;
	UIDecorateController::Instance()->ActiveArrow(mouseDownPos, resourceFile->id, *object);
}
void Decorate::TouchArea::Released(Vec2, bool inside) {
	if (!std::exchange(mouseDown, false) || UIDecorateController::IsPreventTouch()) return;
	UIDecorateController::Instance()->HideArrow();
	if (inside) EventManager::Fire(DecoratePointerUpEvent{resourceFile->id});
}

void Decorate::TouchArea::OnDoItem(DecorateDoItemEvent event) {
	if (event.id == resourceFile->id) UIDecorateController::Instance()->ShowItemNow(event.id, *object);
}
void Decorate::TouchArea::OnFocusStart(DecorateFocusLoadSceneItem event) {
	if (event.id == resourceFile->id) DecorateController::Instance()->GetCamera()->GoTo(*object);
}

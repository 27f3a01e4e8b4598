/*
 * Reads an item's place from the PositionChecker below it, -1 without one, and passes a press on
 * only while play is running and no popup is open.
 */
#include "game/level/actors/InteractItemBase.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PositionChecker.h"
#include "game/ui/PopupManager.h"

int InteractItemBase::PositionId() const {
	auto place = object->GetBelow<PositionChecker>();
	return place ? place->positionId : -1;
}
void InteractItemBase::Pressed(Vec2) {
	using Level = GamePlayManager;
	if (Level::hasGameResult || Level::finishCountTime || Level::isPreventTouch || !PopupManager::IsNoActivePopup()) return;
	OnTouchButton();
}

/*
 * Starts one ring at each live place whose id is in the list. Several places may share an id, and
 * an id without a place does nothing.
 */
#include "game/level/actors/TouchHelper.h"
#include "engine/Contains.h"
#include "engine/World.h"
#include "game/level/actors/TouchItem.h"

void TouchHelper::ShowTouchId(int id) { ShowTouchListId({id}); }
void TouchHelper::ShowTouchListId(const std::vector<int>& ids) {
	World::Get().root.EachBelow<TouchItem>([&](TouchItem& place) {
		if (place.object->Live() && Contains(ids, place.touchId)) place.Show();
	});
}

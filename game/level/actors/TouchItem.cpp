/*
 * Keeps a fixed set of rings and starts the first idle one, so that quick calls overlap; while all
 * are spreading, a call does nothing.
 */
#include "game/level/actors/TouchItem.h"
#include "engine/Tween.h"

void TouchItem::Created() {
	for (auto& ring : listImage) ring->object->SetActive(false);
}
void TouchItem::Show() {
	for (auto& image : listImage) {
		Ref<Object> ring = image->object;
		if (ring->Active()) continue;
		ring->SetActive(true);
		ring->scale = {1, 1};
		ring->alpha = 1;
		Animate(this).ScaleTo(ring, 3, 1).Real();
		// The fades take 0.8 + 0.2 seconds, as long as the growth, and then the ring is idle
		// again.
		Animate(this).FadeTo(ring, .7f, .8f).FadeTo(ring, 0, .2f).Real().Done([ring] { ring->SetActive(false); });
		return;
	}
}

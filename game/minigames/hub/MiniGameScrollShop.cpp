/*
 * Moves a scroll view by half its range per arrow tap, and hides arrows near the ends.
 */
#include "game/minigames/hub/MiniGameScrollShop.h"
#include "game/ui/AudioManager.h"

void MiniGameScrollShop::Started() {
	btnNext->OnTap([this] { Go(.5f); });
	btnBack->OnTap([this] { Go(-.5f); });
}
void MiniGameScrollShop::Go(float part) {
	AudioManager::PlayButtonAudio();
	// Otherwise two animations would both write the position.
	motion.Kill();
	// With a range of 1000, a step from 700 stops at 1000, not 1200.
	float to = std::clamp(scrolled.x + part * Range().x, 0.f, Range().x);
	motion = Animate(this).Count(scrolled.x, to, .15f, [this](float now) { scrolled.x = now; }).Real();
}
void MiniGameScrollShop::Frame(float seconds) {
	ScrollView::Frame(seconds);
	float way = Range().x;
	btnNext->object->SetActive(way > 0 && scrolled.x <= .85f * way);
	btnBack->object->SetActive(way > 0 && scrolled.x >= .25f * way);
}

#include "game/collections/worldtour/TourSuitcase.h"
#include <ranges>
#include "engine/Tween.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/ui/AudioManager.h"

void TourSuitcase::Show() {
	auto stops = EventWT::EventManagers::GetLevels();
	size_t won = std::min(static_cast<size_t>(EventWT::EventManagers::GetCurrentLevel() - 1), stops.size());
	for (size_t i = 0; i < stickers.size(); ++i) {
		stickers[i]->object->SetActive(i < won);
		if (i < won) stickers[i]->sprite = "sticker-" + std::to_string(stops[i].hotelId);
	}
}
void TourSuitcase::SmackOn(float delay) {
	auto newest = std::ranges::find_if(stickers | std::views::reverse, [](auto& sticker) { return sticker->object->Active(); });
	if (newest == stickers.rend()) return;
	Object& sticker = *(*newest)->object;
	sticker.MoveToFront();
	sticker.scale = {};
	auto begin = [&sticker] { sticker.scale = {4, 4}; };
	Animate(this)
		.Wait(delay)
		.Call(begin)
		.ScaleTo(&sticker, .85f, .22f)
		.With(Ease::QuadIn)
		.Done([] { AudioManager::PlayAudio("Carpet_Flop"); })
		.ScaleTo(&sticker, 1.1f, .08f)
		.ScaleTo(&sticker, 1, .08f)
		.Real();
	float size = object->scale.x;
	Animate(this).Wait(delay + .2f).ScaleTo(object, .95f * size, .06f).ScaleTo(object, size, .12f).Real();
}
void TourSuitcase::Open(bool on) {
	isOpen->SetActive(on);
	isShut->SetActive(!on);
}

/*
 * Lays a tinted image over the hotel while an endless night is played, and blends its colour when
 * the stage changes. Open and Close share one file-level reference, so a new night first removes
 * the veil of the one before. The colour comes from a table read with the current level as the
 * hour.
 */
#include "game/contests/endless/NightVeil.h"
#include "engine/Template.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PathController.h"

namespace EventEndless {
static Ref<Object> veil;

static Colour ColourOf(int hour) {
	static constexpr Colour hours[]{{0x14, 0x2C, 0x98, 0x54}, {0x10, 0x26, 0x90, 0x62}, {0x0C, 0x20, 0x86, 0x70},
		{0x06, 0x14, 0x70, 0x80}, {0x08, 0x18, 0x76, 0x7A}, {0x0C, 0x20, 0x86, 0x72}, {0x14, 0x28, 0x90, 0x66},
		{0x44, 0x2E, 0x9C, 0x5A}, {0xE0, 0x4C, 0x96, 0x48}, {0xFF, 0xB0, 0x50, 0x2A}};
	// Hours count from 1: level 1 takes entry 0, level 10 and above the last one.
	return hours[std::clamp(hour, 1, static_cast<int>(std::size(hours))) - 1];
}

void NightVeil::Open() {
	if (!GamePlayManager::IsEndless()) return;
	Close();
	auto* place = GamePlayManager::Instance()->HotelObject()->GetBelow<PathController>();
	veil = place ? Templates::Open("prefabs/ui/endless/NightVeil", *place->object) : nullptr;
}
void NightVeil::Close() {
	if (veil) veil->Destroy();
	veil = nullptr;
}
void NightVeil::Created() {
	Get<Image>()->colour = ColourOf(GamePlayManager::currentLevel);
	EventManager::Subscribe<&NightVeil::OnChangeStageEndless>(this);
}
void NightVeil::OnChangeStageEndless(GamePlay::ChangeStageEndlessEvent) {
	Image& night = *Get<Image>();
	Colour from = night.colour, to = ColourOf(GamePlayManager::currentLevel);
	// The new blend starts from the colour reached so far, so stopping the old one causes no jump.
	change.Kill();
	change = Animate(this).Then(4, [&night, from, to](float part) {
		auto mix = [part](uint8_t a, uint8_t b) { return static_cast<uint8_t>(std::lround(a + (b - a) * part)); };
		night.colour = {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
	});
}
}

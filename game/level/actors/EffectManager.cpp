/*
 * Shows short-lived pictures over the hotel, each opened from a template and destroyed when its
 * own animation ends. A gain rises and fades where it was given. If the level counts that kind of
 * gain, a second icon flies to the goal and calls back on arrival. SetGoal therefore has to come
 * first: until then gains only rise. The goal and its callback are shared by the whole file, while
 * CreatAnimBrought is given its own target and callback.
 */
#include "game/level/actors/EffectManager.h"
#include "engine/Template.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"

static Ref<Object> goalIcon;
static std::function<void()> onGoal;

void EffectManager::SetGoal(Object* icon, std::function<void()> onArrive) {
	goalIcon = icon;
	onGoal = std::move(onArrive);
}

static std::string IconOf(EffectType type) {
	switch (type) {
	case EffectType::AddCoin: return "coin";
	case EffectType::AddLike: return "thumb";
	case EffectType::AddSmile: return "smile";
	default: return "match_key";
	}
}
// A kind counts if the level asks for at least one of it. ThankYou falls under the default here
// and in IconOf, so it goes with the match keys.
static bool IsGoal(EffectType type) {
	auto& level = GamePlayManager::Instance()->currentLevelData;
	switch (type) {
	case EffectType::AddCoin: return level.gold >= 1;
	case EffectType::AddLike: return level.likes >= 1;
	case EffectType::AddSmile: return level.smiles >= 1;
	default: return level.match_keys >= 1;
	}
}

// Null if the template can't be opened; callers then skip the effect. The picture hangs below the
// customer manager's object but is put at the world position of `at`.
static Object* Open(const char* path, const std::string& sprite, Object& at) {
	Object* shown = Templates::Open(path, *CustomerManager::Instance()->object);
	if (!shown) return nullptr;
	shown->GetBelow<Icon>()->sprite = sprite;
	shown->SetWorldAt(at.WorldAt());
	return shown;
}
// The target's position is read once, at the start, so the icon doesn't follow a target that
// moves. On arrival the target is checked again, and onArrive is left out if it is gone.
static void Fly(const std::string& sprite, Object& at, Ref<Object> to, std::function<void()> onArrive) {
	Object* icon = Open("prefabs/level/FlyingGain", sprite, at);
	if (!icon) return;
	MoveLine(*icon, to->WorldAt(), .6f).Done([icon, to, onArrive = std::move(onArrive)] {
		icon->Destroy();
		if (to && onArrive) onArrive();
	});
}
static void Rise(Object* gain) {
	// Waiting .8 and fading .4 seconds take as long as the move of 1.2, so the picture is
	// invisible by the time it is destroyed.
	Animate(gain).Wait(.8f).FadeTo(gain, 0, .4f);
	Animate(gain).MoveBy(gain, {0, 70}, 1.2f).Done([gain] { gain->Destroy(); });
}

void EffectManager::CreatAnim(EffectType type, Object& at, int number) {
	Object* gain = Open("prefabs/level/Gain", IconOf(type), at);
	if (!gain) return;
	// With 0 the text stays as the template has it.
	if (number != 0) gain->GetBelow<Text>()->text = "+" + std::to_string(number);
	// Several at once rise beside each other.
	gain->at.x += type == EffectType::AddCoin ? 0 : type == EffectType::ThankYou ? -70 : 80;
	// This comes after the shift to the side, so the flying icon starts from the shifted place.
	// onGoal is copied, since later gains need it again.
	if (goalIcon && IsGoal(type)) Fly(IconOf(type), *gain, goalIcon, onGoal);
	Rise(gain);
}
void EffectManager::CreatAnimBrought(
	const std::string& sprite, Object& at, int number, Object& to, std::function<void()> onArrive) {
	Object* gain = Open("prefabs/level/Gain", sprite, at);
	if (!gain) return;
	gain->GetBelow<Text>()->text = "+" + std::to_string(number);
	gain->at.y += 60; // above the coins
	// Unlike in CreatAnim, this flight doesn't depend on the level's goals. onArrive runs only at
	// its end, so a template that doesn't open means no call.
	Fly(sprite, *gain, &to, std::move(onArrive));
	Rise(gain);
}

void EffectManager::CreatAnimFastCook(Object& at) {
	Object* flash = Templates::Open("prefabs/level/FastCook", *at.Parent());
	if (!flash) return;
	flash->SetWorldAt(at.WorldAt());
	Animate(flash).Wait(.3f).FadeTo(flash, 0, .3f).Real().Done([flash] { flash->Destroy(); });
}

void EffectManager::CreatAnimGenie(Object& button) {
	Object* genie = Templates::Open("prefabs/level/Genie", *CustomerManager::Instance()->object);
	if (!genie) return;
	genie->SetWorldAt(button.WorldAt());
	genie->scale = {.3f, .3f};
	// .35 + .3 + .35 seconds make up the 1 second of the move below, which destroys him at its
	// end.
	Animate(genie).ScaleTo(genie, 1, .35f).With(Ease::BackOut).Wait(.3f).FadeTo(genie, 0, .35f).Real();
	Animate(genie).MoveBy(genie, {230, 150}, 1).Real().Done([genie] { genie->Destroy(); });
}

void EffectManager::CreatAnimUsingMusic() {
	constexpr float Seconds = 2.6f, Edge = 1900, Height = 170;
	AudioManager::PlayAudio("Fire_Work");
	Object* music = Templates::Open("prefabs/level/BoostMusic", *CustomerManager::Instance()->object);
	if (!music) return;
	// t goes from 0 to 1. line1 moves from 1900 * -1.2 = -2280 to 2280, and line2 the other way.
	// Its notes swing between 0 and 340, those of line2 between -340 and 0. The note's own x
	// shifts the phase, so that a line looks like a wave.
	auto fly = [=](float t) {
		for (auto [name, way] : {std::pair("line1", 1.f), std::pair("line2", -1.f)})
			for (auto& note : music->Find(name)->Children()) {
				note->Parent()->at.x = way * Edge * (t * 2.4f - 1.2f);
				note->at.y = way * Height + Height * std::sin(t * Seconds * 5 + note->at.x * .008f);
			}
	};
	// Puts the notes at their starting places before the animation's first step.
	fly(0);
	Animate(music).Then(Seconds, fly).With(Ease::Linear).Real().Done([music] { music->Destroy(); });
}

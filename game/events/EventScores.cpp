/*
 * Shows the new points of the registered events one after another, as icons that fly to their map
 * buttons. Fly blocks touches and starts FlyFrom, which looks for the next event with points and a
 * button; Show plays it and calls back to go on with the one after. At the end of the list touches
 * are let through again.
 */
#include "game/events/EventScores.h"
#include <map>
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/map/MapButtons.h"
#include "game/map/UIMap.h"
#include "game/player/FlyingReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

static std::multimap<int, EventScore>& All() { // by their order
	static std::multimap<int, EventScore> all;
	return all;
}
void EventScores::Add(const EventScore& score) { All().emplace(score.order, score); }

// It shows itself over the play button, while the column scrolls to where it belongs.
static void Show(const EventScore& score, int points, Object& button, std::function<void()> done) {
	Object* copy = Templates::Open("prefabs/giftbox/ItemFlySimple", PopupManager::UiCanvas());
	// Without the prefab this flight is left out, but done must still run, or the chain would stop
	// with touches blocked.
	if (!copy) return done();
	auto& flying = *copy->Get<FlyingReward>();
	flying.imgIcon->sprite = score.icon();
	flying.txtReward->text = "+" + std::to_string(points);
	copy->SetWorldAt(Screen::MiddleOf(*UIMap::Instance()->btnPlay2->object) + Vec2{0, 1.5f});
	copy->scale = {};
	AudioManager::PlayAudio("Sound_Button");
	Ref<Object> item = copy, goal = &button;
	auto arrive = [item, goal, done] {
		item->Destroy();
		if (goal) Animate(&*goal).ScaleTo(goal, 1.2f, 0.1f).ScaleTo(goal, 1, 0.2f).Real();
		done();
	};
	auto leave = [item, goal, arrive] {
		// The button may be gone by now; arrive still removes the icon and continues the chain.
		if (!goal) return arrive();
		AudioManager::PlayAudio("Clean_Done");
		MoveLine(*item, Screen::MiddleOf(*goal), 0.4f).Done(arrive).Real();
	};
	Animate(copy).ScaleTo(item, 1.4f, 0.2f).ScaleTo(item, 1, 0.2f).Wait(0.2f).Done(leave).Real();
}

static void FlyFrom(std::multimap<int, EventScore>::iterator next) {
	for (; next != All().end(); ++next) {
		// The points are taken before the button is looked for, so those of an event without a
		// button are used up too.
		int points = next->second.take();
		if (Object* button = points > 0 ? MapButtons::ScrollTo(next->second.button) : nullptr)
			return Show(next->second, points, *button, [map = Ref(UIMap::Instance()), next] {
				if (map) FlyFrom(std::next(next));
			});
	}
	UIMap::Instance()->HidePreventTouch();
}
bool EventScores::Fly() {
	// Must come before FlyFrom, which lifts the block within this same call when nothing flies.
	UIMap::Instance()->ShowPreventTouch();
	FlyFrom(All().begin());
	return !PopupManager::IsNoActivePopup();
}

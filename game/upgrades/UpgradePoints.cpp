/*
 * Builds the row of dots by adding children until there are enough, and hides spare ones instead
 * of removing them, so the same row can serve another item. Show picks the sprites, then tells
 * Blink which dot to animate.
 */
#include "game/upgrades/UpgradePoints.h"
#include "engine/ui/Image.h"

void UpgradePoints::Show(const UpgradeSteps& steps) {
	// With a top level of 5 and level 3 reached, there are 4 dots: 0 and 1 are filled, 2 is the
	// next one if it can be bought, 3 is off.
	int count = steps.max->level - 1, reached = steps.current->level - 1;
	auto& dots = object->Children();
	while (static_cast<int>(dots.size()) < count) object->NewChild("dot")->Add<Image>();
	for (int i = 0; i < static_cast<int>(dots.size()); ++i) {
		bool isNext = i == reached && steps.state == Upgrade_State::Available;
		dots[i]->Get<Image>()->sprite = "dot" + std::to_string(size) + (i < reached ? "" : isNext ? "-next" : "-off");
		dots[i]->SetActive(i < count);
	}
	// Buy saves the new level when it is ordered, so the dot on its way is the last one reached.
	Blink(steps.state == Upgrade_State::Count_Down ? reached - 1 : -1);
}

void UpgradePoints::Blink(int dot) {
	// Show is called every second; without this the 1.4-second blink would start over each time.
	if (std::exchange(blinking, dot) == dot) return;
	blink.Kill();
	for (auto& each : object->Children()) each->alpha = 1;
	if (dot < 0) return;
	Object* target = object->Children()[dot].get();
	blink = Animate(this).FadeTo(target, 0.15f, 0.7f).FadeTo(target, 1, 0.7f).Loop().Real();
}

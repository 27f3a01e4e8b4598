/*
 * Plays the entrance and exit of a page's visible items as a staggered wave. Both methods tie
 * their tweens to the page, so that starting one stops the other.
 */
#include "game/economy/shop/ShopPage.h"
#include "engine/Tween.h"

constexpr float timeDelayShowBundleItem = .08f; // between one and the next

void ShopPage::PlayShowAnim() {
	KillTweens(this);
	scrolled = {};
	float delay = 0;
	for (auto& child : content->Children()) {
		// A hidden child takes no turn: three visible ones start at 0, .08 and .16 s.
		if (!child->Active()) continue;
		Ref<Object> item = child.get();
		item->scale = {.6f, .6f};
		item->alpha = 0;
		Animate(this)
			.Wait(delay)
			.Call([item] { item->alpha = 1; })
			.ScaleTo(item, 1.05f, .2f)
			.ScaleTo(item, .98f, .2f)
			.ScaleTo(item, 1, .2f)
			.Real();
		delay += timeDelayShowBundleItem;
	}
}

float ShopPage::HideAll() {
	KillTweens(this);
	float delay = 0;
	for (auto& item : content->Children()) {
		if (!item->Active()) continue;
		Animate(this).Wait(delay).ScaleTo(item.get(), 1.1f, .2f).ScaleTo(item.get(), .6f, .2f).Real();
		delay += timeDelayShowBundleItem;
	}
	// One step for each visible item, so three give .24; the .4 s that a single item's tweens last
	// isn't added.
	return delay;
}

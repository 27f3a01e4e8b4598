/*
 * Holds what all counters share: what the plus of each item opens, and which counters are enabled.
 * Enabling appends a counter and disabling removes it, so a search from the back finds the newest.
 * A plus is visible only if its bar allows it and its item offers it.
 */
#include "game/player/TopBarCounter.h"

namespace {
struct Plus {
	std::function<void()> open;
	std::function<bool()> isOffered;
};
}
static std::map<TopBarItem, Plus>& Pluses() {
	static std::map<TopBarItem, Plus> pluses;
	return pluses;
}
static std::vector<Ref<TopBarCounter>> onScreen; // in the order of their appearance

void TopBarCounter::SetPlus(TopBarItem item, std::function<void()> open, std::function<bool()> isOffered) {
	Pluses()[item] = {std::move(open), std::move(isOffered)};
}
void TopBarCounter::OpenPlus(TopBarItem item) {
	if (auto plus = Pluses().find(item); plus != Pluses().end()) plus->second.open();
}
static bool IsOffered(TopBarItem item) {
	auto plus = Pluses().find(item);
	// An item without a test of its own is offered as soon as its plus is set.
	return plus != Pluses().end() && (!plus->second.isOffered || plus->second.isOffered());
}

TopBarCounter* TopBarCounter::Latest(TopBarItem item) {
	auto found =
		std::find_if(onScreen.rbegin(), onScreen.rend(), [item](auto& counter) { return counter && counter->item == item; });
	return found == onScreen.rend() ? nullptr : found->Get();
}

void TopBarCounter::Created() {
	if (btnPlus) btnPlus->OnTap([this] { OpenPlus(item); });
}
void TopBarCounter::Enabled() {
	onScreen.push_back(this);
	RefreshPlus();
}
void TopBarCounter::AllowPlus(bool on) {
	// Remembered even without a button, so that RefreshPlus can ask again later whether the item
	// is offered.
	plusAllowed = on;
	if (btnPlus) btnPlus->object->SetActive(on && IsOffered(item));
}
void TopBarCounter::Disabled() {
	std::erase_if(onScreen, [this](auto& counter) { return !counter || counter == this; });
}

void TopBarCounter::Pulse() {
	// Two pulses at once would both set the icon's scale.
	pulse.Kill();
	Ref<Object> icon = imgIcon->object;
	pulse = Animate(this).ScaleTo(icon, 1.2f, 0.25f).ScaleTo(icon, 0.9f, 0.15f).ScaleTo(icon, 1, 0.1f);
}

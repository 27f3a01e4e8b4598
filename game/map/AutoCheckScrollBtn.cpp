/*
 * Scrolls a column of buttons by its two arrows and shows each arrow and its dot only while
 * something lies out of sight that way. Frame asks OutOfSight anew each time, so buttons may come
 * and go freely. Taps, map changes and ScrollToBtn all end in MoveTo, which replaces the motion
 * under way.
 */
#include "game/map/AutoCheckScrollBtn.h"
#include "game/eventbus/EventManager.h"

void AutoCheckScrollBtn::Started() {
	btnUp->OnTap([this] { Lead(false); });
	btnDown->OnTap([this] { Lead(true); });
	EventManager::Subscribe<&AutoCheckScrollBtn::OnMapChange>(this);
}

float AutoCheckScrollBtn::Position() const {
	float range = Range().y;
	return range > 0 ? 1 - scrolled.y / range : 1;
}

// Relies on the children standing from top to bottom: upwards the last match is the nearest,
// downwards the first.
Object* AutoCheckScrollBtn::OutOfSight(bool below, bool isNew) const {
	Object* found = nullptr;
	float arrow = btnUp->object->Size().y, above = scrolled.y; // what lies behind an arrow has faded away
	// At the very top nothing is hidden above. With an arrow of 40 and 100 scrolled away, a button
	// whose place is 30 from the upper edge counts as hidden.
	float highest = std::min(arrow, above), lowest = object->Size().y - std::min(arrow, Range().y - above);
	for (auto& button : content->Children()) {
		Object* dot = button->Find("redDot");
		if (!button->Active() || (isNew && !(dot && dot->Active()))) continue;
		float place = content->Size().y - button->at.y - above; // from the upper edge
		if (below ? place > lowest : place < highest) {
			found = button.get();
			if (below) break;
		}
	}
	return found;
}
void AutoCheckScrollBtn::Lead(bool below) {
	Object* news = OutOfSight(below, true);
	if (!news) return ScrollTo(Position() + (below ? -.5f : .5f), 0.15f);
	// In a view of 600 with arrows of 50 and a button of 100, one tap moves at most 400.
	float page = object->Size().y - 2 * btnUp->object->Size().y - news->Size().y; // nothing in between is left out
	MoveTo(std::clamp(PlaceOf(*news), scrolled.y - page, scrolled.y + page), 0.15f);
}

void AutoCheckScrollBtn::ScrollTo(float position, float seconds) {
	MoveTo((1 - std::clamp(position, 0.f, 1.f)) * Range().y, seconds);
}
Object* AutoCheckScrollBtn::ScrollToBtn(const std::string& btnName) {
	Object* button = content->Find(btnName);
	if (!button || !button->Active()) return nullptr;
	MoveTo(PlaceOf(*button), 0.1f);
	return button;
}
// Lets BringIntoView scroll for real, reads the result and puts the old place back, so that MoveTo
// can glide there.
float AutoCheckScrollBtn::PlaceOf(Object& button) {
	Vec2 before = scrolled;
	BringIntoView(button);
	return std::exchange(scrolled, before).y;
}
void AutoCheckScrollBtn::MoveTo(float y, float seconds) {
	motion.Kill();
	motion = Animate(this).Count(scrolled.y, y, seconds, [this](float now) { scrolled.y = now; }).Real();
}

void AutoCheckScrollBtn::Frame(float seconds) {
	ScrollView::Frame(seconds);
	bool tooLong = content->Size().y > 0 && Range().y > 0; // before it is laid out first, its place has no size
	btnUp->object->SetActive(tooLong && OutOfSight(false));
	btnDown->object->SetActive(tooLong && OutOfSight(true));
	newsAbove->SetActive(tooLong && OutOfSight(false, true));
	newsBelow->SetActive(tooLong && OutOfSight(true, true));
}

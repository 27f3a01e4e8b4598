/*
 * Shows a long list with objects only for the rows in or near the view, and for a few that are
 * held there. Stack adds up the heights into starts; Fill makes missing rows and has them laid
 * out, until none is missing or the passes run out. During layout Arrange lets Measure replace
 * guessed heights by real ones and correct the scrolling, then PlaceRows puts the rows down. Rows
 * that are left behind wait in spare until Make needs one of their kind. Places count downwards
 * from the upper end of the content.
 */
#include "engine/ui/ListView.h"
#include <set>
#include "engine/Template.h"
#include "engine/ui/Screen.h"

constexpr float Overhang = 40;  // of a row's parts, such as badges
constexpr int MostPasses = 20;  // of rows that turn out smaller than they were thought to be
constexpr float NearEnd = 0.1f; // of the whole way

float ListView::View() const { return content->Parent()->Size().y; }
float ListView::Height(int index) const {
	// A negative height belongs to a row that was never measured. It counts as the usual one,
	// which Measure sets to the mean of the known heights.
	float height = heights[static_cast<size_t>(index)];
	return height < 0 ? usual : height;
}
int ListView::RowAt(float place) const {
	// With starts of 10, 60 and 110, the place 75 finds 110 and steps back to row 1. Callers make
	// sure that there is a row, as the clamp needs one.
	auto next = std::ranges::upper_bound(starts, place);
	return std::clamp(static_cast<int>(next - starts.begin()) - 1, 0, rows.count - 1);
}
int ListView::HeadingOf(int index) const {
	// A heading belongs to itself: with headings at 0 and 5, row 4 gives 0 and row 5 gives 5.
	auto next = std::ranges::upper_bound(headings, index);
	return next == headings.begin() ? -1 : *std::prev(next);
}
bool ListView::IsMoving() const { return std::abs(speed.y) > 10; }
bool ListView::IsAtEnd() const { return scrolled.y >= Range().y - 1; }

// ---- what is shown

void ListView::Show(Rows next) {
	KeepOnly([](int) { return false; });
	heights.clear();
	rows = std::move(next);
	scrolled = speed = stretch = {};
	left = 0;
	follows = stays = false;
	aim.reset();
	SetCount(rows.count);
}
void ListView::SetCount(int count) {
	// Comes before Stack changes the content's size, so that standing at the end is judged by the
	// old length.
	Notice();
	rows.count = std::max(count, 0);
	heights.resize(static_cast<size_t>(rows.count), -1);
	KeepOnly([&](int index) { return index < rows.count; });
	headings.clear();
	for (int i = 0; rows.isHeading && i < rows.count; ++i)
		if (rows.isHeading(i)) headings.push_back(i);
	Stack();
	Fill();
}
void ListView::Refresh() {
	KeepOnly([&](int index) { return shown[index].made == rows.made(index); });
	for (auto& [index, row] : shown) FillRow(index, row);
	SetCount(rows.count);
}
void ListView::MoveTo(int index) {
	follows |= index >= rows.count - 1;
	if (!object->Live()) return void(aim = index);
	// Layout may give new rows other heights and so move the target; it aims again until no row
	// had to be made.
	for (int pass = 0; pass < MostPasses; ++pass) {
		speed = stretch = {};
		stays = index >= rows.count - 1;
		if (rows.count == 0 || !content) return;
		index = std::clamp(index, 0, rows.count - 1);
		float middle = starts[static_cast<size_t>(index)] + Height(index) / 2;
		// Setting left too keeps Notice from taking this for the player's scrolling.
		left = scrolled.y = std::clamp(middle - View() / 2, 0.f, Range().y);
		if (!MakeRows()) return;
		Screen::Get().LayoutNow();
	}
}
Object* ListView::RowOf(int index) {
	auto row = shown.find(index);
	return row == shown.end() ? nullptr : row->second.object.Get();
}

// ---- which rows exist

void ListView::Fill() {
	for (int pass = 0; pass < MostPasses && MakeRows(); ++pass) Screen::Get().LayoutNow();
}
bool ListView::MakeRows() {
	if (!content || rows.count == 0 || !object->Live()) return false;
	float top = scrolled.y + std::min(0.f, stretch.y) - Overhang,
		  bottom = scrolled.y + std::max(0.f, stretch.y) + View() + Overhang;
	std::set<int> needed;
	for (int i = RowAt(top), last = RowAt(bottom); i <= last; ++i) needed.insert(i);
	// The present heading and the row rows.own are needed wherever they lie, because PlaceRows
	// holds them in view.
	if (int heading = HeadingOf(RowAt(scrolled.y)); heading >= 0) needed.insert(heading);
	if (rows.own >= 0 && rows.own < rows.count) needed.insert(rows.own);

	KeepOnly([&](int index) { return needed.contains(index); });
	// After KeepOnly the shown rows are all needed ones, so equal numbers mean that none is
	// missing.
	if (shown.size() == needed.size()) return false;
	for (int index : needed)
		if (!shown.contains(index)) Make(index);
	for (int index : needed)
		if (Object* row = RowOf(index); row && index == HeadingOf(index)) row->MoveToFront();
	if (Object* own = RowOf(rows.own)) own->MoveToFront();
	return true;
}
void ListView::Make(int index) {
	Row& row = shown[index];
	row.made = rows.made(index);
	auto old = std::ranges::find(spare, row.made, &Row::made);
	if (old != spare.end()) {
		row.object = old->object;
		spare.erase(old);
		row.object->SetActive(true);
	} else {
		row.object = Templates::Open(row.made, *content);
	}
	FillRow(index, row);
}
void ListView::FillRow(int index, Row& row) {
	if (row.object) Guarded(row.object.Get(), "filling a row", [&] { rows.fill(index, *row.object); });
}

void ListView::KeepOnly(const std::function<bool(int)>& isNeeded) {
	for (auto row = shown.begin(); row != shown.end();) {
		if (isNeeded(row->first)) {
			++row;
			continue;
		}
		PutAside(row->second);
		row = shown.erase(row);
	}
}
// What still moves in it would go on in another row.
void ListView::PutAside(Row& row) {
	Object* object = row.object.Get();
	if (!object) return;
	bool isMoving = false;
	World::Get().tweens.KillWhere([&](auto& tween) {
		const Object* where = tween.owner ? tween.where : nullptr;
		while (where && where != object) where = where->Parent();
		isMoving |= where != nullptr;
		return where != nullptr;
	});
	object->SetActive(false);
	// Its tweens were stopped halfway and may have left it askew, so it isn't used again.
	if (isMoving)
		object->Destroy();
	else
		spare.push_back(row);
	row.object = nullptr;
}

// ---- where they lie

void ListView::Stack() {
	starts.resize(heights.size());
	float place = padding;
	for (int i = 0; i < rows.count; ++i) {
		starts[static_cast<size_t>(i)] = place;
		place += Height(i) + gap;
	}
	if (!content) return;
	// Two rows of 50 with a gap of 10 and a padding of 20 bring place to 140; less the last gap,
	// plus the lower padding, that is 150.
	content->anchorMin.y = content->anchorMax.y = 1;
	content->size.y = rows.count > 0 ? place - gap + padding : 0;
}

// Whether the player has left the end, or come back to it.
void ListView::Notice() {
	if (content && scrolled.y != std::exchange(left, scrolled.y)) stays = follows && IsAtEnd();
}

// Rows may turn out higher than they were thought to be, or become so. What the player looks at stays where it is.
void ListView::Measure() {
	Notice();
	bool isSame = true;
	int firstSeen = -1;
	for (auto& [index, row] : shown) {
		float& height = heights[static_cast<size_t>(index)];
		float now = row.object ? row.object->Size().y : 0;
		// The row that is to stay put must have been there before; a new one hasn't been seen yet.
		if (firstSeen < 0 && !row.isNew && starts[static_cast<size_t>(index)] + now > scrolled.y) firstSeen = index;
		row.isNew = false;
		isSame &= std::abs(height - now) < .1f;
		height = now;
	}
	float before = scrolled.y;
	if (!isSame) {
		// Read before Stack rewrites starts. If a row above grows from 50 to 80, this one starts
		// 30 lower, and scrolled follows by 30.
		float from = firstSeen < 0 ? 0 : starts[static_cast<size_t>(firstSeen)], sum = 0, seen = 0;
		for (float height : heights)
			if (height >= 0) sum += height, ++seen;
		usual = sum / seen;
		Stack();
		if (firstSeen >= 0) scrolled.y += starts[static_cast<size_t>(firstSeen)] - from;
	}
	if (stays && !dragging) scrolled.y = Range().y;
	scrolled.y = std::clamp(scrolled.y, 0.f, Range().y);
	left = scrolled.y;
	pulled.y += scrolled.y - before;
	// PlaceRows adds scrolled and stretch, so the opposite change keeps the view where it was at
	// first. A jump of a whole view or more isn't softened.
	if (stays && !dragging && std::abs(scrolled.y - before) < View()) stretch.y -= scrolled.y - before; // it glides there
}

void ListView::Arrange(float Vec2::*axis) {
	bool isDown = axis == &Vec2::y && content;
	if (isDown) Measure();
	ScrollView::Arrange(axis);
	if (isDown) PlaceRows();
}

// The next group's heading pushes the present one out.
void ListView::PlaceRows() {
	float top = scrolled.y + stretch.y, length = content->size.y;
	int heading = rows.count > 0 ? HeadingOf(RowAt(scrolled.y)) : -1;
	float first = top + gap + (heading < 0 ? 0 : Height(heading)), last = top + View() - gap;
	for (auto& [index, row] : shown) {
		if (!row.object) continue;
		Object& o = *row.object;
		float place = starts[static_cast<size_t>(index)], own = Height(index);
		if (index == heading) {
			auto next = std::ranges::upper_bound(headings, index);
			// With the top at 300, a heading 40 high and the next one at 320, it goes to min(300,
			// 320 - 40) = 280: 20 of it are pushed out.
			float most = next == headings.end() ? length : starts[static_cast<size_t>(*next)];
			place = std::max(place, std::min(top, most - own));
		}
		// The inner max keeps the bounds in order, as clamp demands, when the view is too low for
		// the row.
		if (index == rows.own) place = std::clamp(place, first, std::max(first, last - own));
		o.anchorMin.y = o.anchorMax.y = 0;
		// Places count from above but at from below, hence the turn by length.
		o.at.y = length - place - own + o.size.y * o.pivot.y;
	}
}

// ---- movement

void ListView::Frame(float seconds) {
	ScrollView::Frame(seconds);
	Fill();
	if (aim) MoveTo(*std::exchange(aim, {}));
	if (!isPulled || dragging) return;
	isPulled = IsMoving();
	// With 1000 to scroll, the last 100 count as the end. isPulled is cleared before the call, so
	// one pull reports it once at most.
	if (Range().y <= 0 || Range().y - scrolled.y > Range().y * NearEnd) return;
	isPulled = false;
	pulledAtEnd();
}
void ListView::DragEnded(Vec2 at) {
	ScrollView::DragEnded(at);
	isPulled = true;
}
bool ListView::Wheeled(float notches) {
	isPulled |= !IsMoving(); // many notches are one pull
	return ScrollView::Wheeled(notches);
}

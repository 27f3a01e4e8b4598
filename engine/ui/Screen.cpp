/*
 * Lays out the tree of objects, draws it, and hands touches, the wheel and Escape to the objects
 * they hit. A layout collects the active objects with their elements, measures and arranges them,
 * and ends in one list of graphics from back to front. Drawing and hit tests both read that list,
 * so the input handlers lay out before they look anything up in it. A press goes to the nearest
 * listener at or above the object hit; a drag that begins there may take it over.
 */
#include "engine/ui/Screen.h"
#include "engine/App.h"
#include "engine/Painter.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/KnowAll.h"

constexpr float DragStart = .15f;      // a finger that moved less still taps
constexpr double SecondTapWithin = .5; // in seconds,
constexpr float SecondTapNear = .5f;   // and no further away

static Screen* current = nullptr;
Screen& Screen::Get() {
	if (!current) throw std::logic_error("there is no screen yet");
	return *current;
}

void Screen::Created() {
	current = this;
	KnowAll();
	World& world = World::Get();
	world.layout.Add<&Screen::Layout>(this);
	world.draw.Add<&Screen::Draw>(this);
	Input::PointerDown().Add<&Screen::OnDown>(this);
	Input::PointerMoved().Add<&Screen::OnMove>(this);
	Input::PointerUp().Add<&Screen::OnUp>(this);
	Input::Wheel().Add<&Screen::OnWheel>(this);
	Input::KeyPressed().Add<&Screen::OnKey>(this);
}
Screen::~Screen() { current = nullptr; }

Vec2 Screen::FromPixels(Vec2 pixel) { return Painter::Camera(App::WindowSize()).Inverse() * pixel; }

// ---- layout

void Screen::LayoutNow() { World::Get().layout(); }

void Screen::Layout() {
	nodes.clear();
	elements.clear();
	Collect(World::Get().root, -1);
	// Widths are final before heights are measured, so an element's height may depend on its
	// width, as that of a broken text does.
	for (auto axis : {&Vec2::x, &Vec2::y}) {
		Measure(axis);
		Arrange(axis);
	}
	List();
}

void Screen::Collect(Object& object, int parent) {
	if (!object.Active()) return;
	int index = static_cast<int>(nodes.size());
	// This reference doesn't outlast the calls for the children, which may move the nodes. So all
	// is filled in before them, and they get the parent's index. The end of the elements is also
	// taken first, to leave out those of the children.
	Node& node = nodes.emplace_back();
	node.object = &object;
	node.parent = parent;
	node.firstElement = elements.size();
	for (auto& component : object.Components())
		if (auto* element = component->AsElement()) elements.push_back(element);
	node.endOfElements = elements.size();
	for (auto& child : object.Children()) Collect(*child, index);
}

template <class Call> void Screen::Ask(const Node& node, Call&& call) {
	for (size_t i = node.firstElement; i < node.endOfElements; ++i) Guarded(node.object, "layout", [&] { call(*elements[i]); });
}

// Children come before their parents, which may want to be as large as they are.
void Screen::Measure(float Vec2::*axis) {
	for (auto node = nodes.rbegin(); node != nodes.rend(); ++node) {
		Object& object = *node->object;
		if (node->firstElement == node->endOfElements) continue;
		object.contentSize.*axis = 0;
		// For an object that hangs on both sides, size is a difference to the parent's, not a size
		// of its own, so it is measured all the same. The largest wish among its elements counts.
		bool hangs = object.anchorMin.*axis != object.anchorMax.*axis;
		if (object.size.*axis != 0 && !hangs) continue;
		float wanted = 0;
		Ask(*node, [&](Element& element) { wanted = std::max(wanted, element.Wanted().*axis); });
		object.contentSize.*axis = wanted;
	}
}
void Screen::Arrange(float Vec2::*axis) {
	// Parents come first here, so a child arranges its own children with the size it has just been
	// given.
	for (auto& node : nodes) Ask(node, [&](Element& element) { element.Arrange(axis); });
}

void Screen::List() {
	shown.clear();
	enclosures.clear();
	for (auto& node : nodes) {
		Object& object = *node.object;
		const Node* parent = node.parent < 0 ? nullptr : &nodes[node.parent];
		// A scale of 0 also leaves a matrix without an inverse, which At would need.
		node.hidden = (parent && parent->hidden) || object.scale.x == 0 || object.scale.y == 0;
		if (node.hidden) continue;
		Vec2 around = parent ? parent->size : Vec2();
		node.size = object.Size(around);
		View self = parent ? parent->below : View();
		self.toWorld = self.toWorld * object.Local(around);
		self.alpha *= object.alpha;
		self.touchable = self.touchable && object.touchable;
		// The order matters: Show changes the view of the object and all below it, ShowBelow only
		// the copy that its children start from. So a Mask doesn't cut off graphics of its own
		// object. The graphics are listed last, when every element has had its say.
		Ask(node, [&](Element& element) { element.Show(self); });
		node.below = self;
		Ask(node, [&](Element& element) { element.ShowBelow(node.below); });
		Ask(node, [&](Element& element) {
			auto* graphic = element.AsGraphic();
			if (!graphic) return;
			graphic->look = self.look;
			shown.push_back({graphic, self});
		});
	}
	// Stable, so that graphics of the same order stay as the tree has them: children in front of
	// their parents, later siblings in front of earlier ones.
	auto liesBehind = [](auto& a, auto& b) { return a.view.order < b.view.order; };
	if (!std::is_sorted(shown.begin(), shown.end(), liesBehind)) std::stable_sort(shown.begin(), shown.end(), liesBehind);
}

int Screen::AddClip(const View& around, Vec2 corner, Vec2 size) {
	enclosures.push_back({around.enclosure, around.toWorld, corner, size, 1});
	return static_cast<int>(enclosures.size()) - 1;
}
// An alpha below 1 is what tells a fade from a clip in Enter, Open and At, so this is for views
// that are really faded.
int Screen::AddFade(const View& around) {
	enclosures.push_back({around.enclosure, {}, {}, {}, around.alpha});
	return static_cast<int>(enclosures.size()) - 1;
}

// ---- drawing

void Screen::Draw(Painter& painter) {
	Matrix camera = Painter::Camera(painter.Size());
	auto hidesAll = [](auto& entry) {
		return entry.graphic && entry.graphic->HidesAll() && entry.view.alpha >= 1 && entry.view.enclosure < 0;
	};
	auto first = std::find_if(shown.rbegin(), shown.rend(), hidesAll).base();
	for (auto& [graphic, view] : std::span(first, shown.end())) {
		if (!graphic || view.alpha <= 0) continue;
		Enter(view.enclosure, painter, camera);
		Guarded(graphic->object, "drawing", [&] { graphic->Paint(painter, camera * view.toWorld, view.alpha); });
	}
	// Closes what is still open, so that the painter's calls are paired and the next frame begins
	// outside of all enclosures.
	Enter(-1, painter, camera);
}

// Enclosures come after those around them in the list.
void Screen::Enter(int enclosure, Painter& painter, const Matrix& camera) {
	// Climbs from the wanted enclosure until it meets the open one or passes it. If 1 and 2 both
	// lie in 0 and 1 is open, 2 leads to 0, which isn't 1: so 1 is closed, 0 stays open, and Open
	// adds 2.
	auto liesInOpenOne = [&] {
		int around = enclosure;
		while (around > open) around = enclosures[around].around;
		return around == open;
	};
	while (!liesInOpenOne()) {
		enclosures[open].alpha < 1 ? painter.EndGroup() : painter.Unclip();
		open = enclosures[open].around;
	}
	Open(enclosure, painter, camera);
}
void Screen::Open(int enclosure, Painter& painter, const Matrix& camera) {
	if (enclosure == open) return;
	Enclosure& e = enclosures[enclosure];
	// The outer ones first. This ends at the open one, which Enter has made sure lies around the
	// wanted one.
	Open(e.around, painter, camera);
	e.alpha < 1 ? painter.BeginGroup(e.alpha) : painter.Clip(camera * e.toWorld, e.corner, e.size);
	open = enclosure;
}

// ---- touch

Object* Screen::At(Vec2 world) const {
	Vec2 pixels = App::WindowSize(), pixel = Painter::Camera(pixels) * world;
	if (pixel.x < 0 || pixel.y < 0 || pixel.x >= pixels.x || pixel.y >= pixels.y) return nullptr;
	auto cutOff = [&](int enclosure) {
		for (; enclosure >= 0; enclosure = enclosures[enclosure].around) {
			const Enclosure& e = enclosures[enclosure];
			// A fade has no rectangle; only clips cut off.
			if (e.alpha < 1) continue;
			// Compared in the clip's own coordinates, so it also holds for a turned or scaled one.
			Vec2 place = e.toWorld.Inverse() * world - e.corner;
			if (place.x < 0 || place.y < 0 || place.x >= e.size.x || place.y >= e.size.y) return true;
		}
		return false;
	};
	for (auto entry = shown.rbegin(); entry != shown.rend(); ++entry) {
		auto& [graphic, view] = *entry;
		// The list is as old as the last layout: graphics may be gone since, and objects no longer
		// live.
		if (graphic && view.touchable && graphic->object->Live() && graphic->Catches(view.toWorld.Inverse() * world) &&
			!cutOff(view.enclosure))
			return graphic->object;
	}
	return nullptr;
}

Vec2 Screen::MiddleOf(const Object& object) { return object.ToWorld() * (object.Corner() + object.Size() * .5f); }

static bool LiesIn(const Object* inner, const Object& outer) {
	while (inner && inner != &outer) inner = inner->Parent();
	return inner;
}
bool Screen::Reaches(const Object& target, Vec2 world) const { return LiesIn(At(world), target); }

template <class Listener, class Call> static void Tell(Object& object, Call&& call) {
	// By index, with the size read anew, because a listener may add components while it is told.
	for (size_t i = 0; i < object.Components().size(); ++i)
		if (auto* listener = dynamic_cast<Listener*>(object.Components()[i].get()))
			Guarded(&object, "touch", [&] { call(*listener); });
}
template <class Listener> static Object* NearestWith(Object* object) {
	for (; object; object = object->Parent())
		for (auto& component : object->Components())
			if (dynamic_cast<Listener*>(component.get())) return object;
	return nullptr;
}

static bool IsButton(const Object* object) { return object && object->Get<Button>(); }

// Who taps twice means the same button twice, and not what has taken its place since. What isn't a button belongs to a hotel or a board:
// there quick players mean each of their taps.
bool Screen::CameUnderFinger(const Object* target, Vec2 at) const {
	bool isSecond = World::Get().realTime - lastTap.time < SecondTapWithin && Length(at - lastTap.at) < SecondTapNear;
	// The last condition lets quick taps on two neighbours through: if the first target still lies
	// where it was tapped, the second tap was meant for another one. If it has gone or is covered,
	// the tap is dropped.
	return isSecond && target != lastTap.target.Get() && (lastTap.isButton || IsButton(target)) &&
		NearestWith<PressListener>(At(lastTap.at)) != lastTap.target.Get();
}

void Screen::OnDown(Vec2 at) {
	LayoutNow();
	pressPlace = at;
	dragged = nullptr;
	Object* hit = At(at);
	touched = hit;
	pressed = NearestWith<PressListener>(hit);
	// A dropped tap leaves lastTap alone, so the half second runs from the last tap that counted.
	if (CameUnderFinger(pressed.Get(), at))
		pressed = nullptr;
	else
		lastTap = {pressed, IsButton(pressed.Get()), at, World::Get().realTime};
	// A tap anywhere but on the field itself ends typing, even a dropped one.
	if (auto* field = InputField::Listening(); field && pressed != field->object) field->End();
	if (pressed) Tell<PressListener>(*pressed, [&](auto& listener) { listener.Pressed(at); });
}

void Screen::OnMove(Vec2 at) {
	if (!Input::GetPointer().down) return;
	if (dragged) return Tell<DragListener>(*dragged, [&](auto& listener) { listener.Dragged(at); });
	if (Length(at - pressPlace) < DragStart) return;
	// From the touched object upwards, the first with a listener that wants this direction gets
	// the drag. If none does, the next move asks again with the longer way.
	for (Object* object = touched.Get(); object; object = object->Parent()) {
		bool wanted = false;
		Tell<DragListener>(*object, [&](auto& listener) { wanted |= listener.WantsDrag(at - pressPlace); });
		if (!wanted) continue;
		dragged = object;
		// What follows a drag is no second tap; the default time of -1 keeps it from counting as
		// one.
		lastTap = {};
		// An object that both listens to presses and takes the drag keeps its press until the
		// finger goes up.
		if (pressed != dragged) CancelPress(at);
		return;
	}
}

void Screen::CancelPress(Vec2 at) {
	// Emptied before the listeners are told, so that one who causes further input doesn't find it
	// still pressed.
	if (Ref<Object> was = std::exchange(pressed, nullptr))
		Tell<PressListener>(*was, [&](auto& listener) { listener.Released(at, false); });
}

void Screen::OnUp(Vec2 at) {
	if (Ref<Object> was = std::exchange(dragged, nullptr))
		Tell<DragListener>(*was, [&](auto& listener) { listener.DragEnded(at); });
	Ref<Object> was = std::exchange(pressed, nullptr);
	if (!was) return;
	// The end of the drag, or whatever happened since the press, may have moved things. It counts
	// as inside if the same listener is still the nearest one under the finger.
	LayoutNow();
	bool inside = NearestWith<PressListener>(At(at)) == was.Get();
	Tell<PressListener>(*was, [&](auto& listener) { listener.Released(at, inside); });
}

void Screen::OnWheel(Vec2 at, float notches) {
	LayoutNow();
	// Goes up from the object under the pointer until a listener takes it, so an inner list comes
	// before the one around it.
	for (Object* object = At(at); object; object = object->Parent()) {
		bool taken = false;
		Tell<DragListener>(*object, [&](auto& listener) { taken |= listener.Wheeled(notches); });
		if (taken) return;
	}
}

void Screen::OnKey(Key key) {
	// While a finger is down, the made-up tap below would overwrite its press.
	if (key != Key::Escape || InputField::Listening() || Input::GetPointer().down) return;
	LayoutNow();
	for (auto entry = shown.rbegin(); entry != shown.rend(); ++entry) {
		if (!entry->graphic) continue;
		Object& object = *entry->graphic->object;
		auto* button = object.Get<Button>();
		Vec2 middle = MiddleOf(object);
		// Covered buttons are passed over, so the frontmost one that a finger could tap in its
		// middle answers.
		if (!button || !button->escape || !button->usable || button->locked || !Reaches(object, middle)) continue;
		// A whole tap, so listeners can't tell it from a finger's. OnDown lays out and fills the
		// list anew, which ends the use of this iterator: the loop must not go on.
		OnDown(middle);
		return OnUp(middle);
	}
}

/*
 * Keeps the scene's tree: who owns whom, which objects are live and where they lie. An object is
 * live if its parent is, its own switch is on and it isn't dead. SwitchTo first sets this for the
 * whole subtree and then runs the components' steps. As a step may change the tree, they run over
 * a list of Refs collected beforehand, and each entry is checked when its turn comes.
 */
#include "engine/Object.h"
#include "engine/Log.h"
#include "engine/World.h"

std::vector<Mortal::Life> Mortal::lives(1); // slot 0 belongs to none
static std::vector<uint32_t> freeSlots;

static uint32_t TakeSlot() {
	if (freeSlots.empty()) {
		Mortal::lives.emplace_back();
		return static_cast<uint32_t>(Mortal::lives.size() - 1);
	}
	uint32_t slot = freeSlots.back();
	freeSlots.pop_back();
	Mortal::lives[slot].dead = false;
	return slot;
}
Mortal::Mortal() : slot(TakeSlot()) {}
Mortal::~Mortal() {
	// The next owner of this slot has the same number but a higher generation, which tells the two
	// apart.
	++lives[slot].generation;
	lives[slot].dead = true;
	freeSlots.push_back(slot);
}

Object::~Object() = default;

// ---- components and their steps

Component* Object::Attach(std::unique_ptr<Component> component) {
	component->object = this;
	Component* raw = component.get();
	components.push_back(std::move(component));
	if (live) Enable({raw});
	return raw;
}

void Object::CollectComponents(std::vector<Ref<Component>>& out) const {
	for (auto& c : components) out.push_back(c.get());
	for (auto& c : children) c->CollectComponents(out);
}

// All created steps come before the first enabled step. Any step may destroy or switch off others.
void Object::Enable(const std::vector<Ref<Component>>& all) {
	for (auto& c : all) {
		if (!c || !c->object->live || c->created) continue;
		// Set before the step: if the step leads back here, by attaching or switching something,
		// it doesn't run twice.
		c->created = true;
		Guarded(c->object, "created", [&] { c->Created(); });
		if (c) World::Get().Welcome(c);
	}
	for (auto& c : all) {
		if (!c || !c->object->live || !c->created || c->enabled) continue;
		c->enabled = true;
		Guarded(c->object, "enabled", [&] { c->Enabled(); });
	}
}

void Object::RunEnabling() {
	std::vector<Ref<Component>> all;
	CollectComponents(all);
	Enable(all);
}

void Object::RunDisabling() {
	std::vector<Ref<Component>> all;
	CollectComponents(all);
	for (auto& c : all) {
		// An earlier step may have switched the object on again, and then this one must not run.
		if (c.Buried() || c->object->live || !c->enabled) continue;
		c->enabled = false;
		Guarded(c->object, "disabled", [&] { c->Disabled(); });
	}
}

void Object::SetLive(bool parentLive) {
	live = parentLive && active && !Dead();
	for (auto& c : children) c->SetLive(live);
}

void Object::SwitchTo(bool nowLive) {
	bool was = live;
	SetLive(nowLive);
	if (live && !was) RunEnabling();
	if (was && !live) {
		World::Get().EndRoutinesBelow(*this);
		RunDisabling();
	}
}

void Object::SetActive(bool on) {
	if (active == on) return;
	active = on;
	if (parent) SwitchTo(parent->live);
}

// ---- the tree

Object* Object::Adopt(std::unique_ptr<Object> child) {
	Object* raw = child.get();
	raw->parent = this;
	children.push_back(std::move(child));
	// It hangs in its new place by now, so steps can use Parent() and Path(). `live` still holds
	// the state from its former parent: a move between two live parents runs no steps.
	raw->SwitchTo(live);
	return raw;
}

// Needs a parent. `parent` still points to the old one afterwards, and MoveTo relies on that.
std::unique_ptr<Object> Object::Leave() {
	auto& siblings = parent->children;
	auto me = std::find_if(siblings.begin(), siblings.end(), [this](auto& o) { return o.get() == this; });
	std::unique_ptr<Object> self = std::move(*me);
	siblings.erase(me);
	return self;
}

void Object::SetParent(Object& newParent) {
	if (Dead() || !parent || parent == &newParent) return;
	for (Object* above = &newParent; above; above = above->parent)
		if (above == this) throw std::logic_error("an object can't hang below itself");
	newParent.Adopt(Leave());
}

void Object::MoveTo(size_t index) {
	if (Dead() || !parent) return;
	std::unique_ptr<Object> self = Leave();
	auto& siblings = parent->children;
	// The index counts without this object: among a, b, c, moving a to 1 gives b, a, c. Larger
	// ones mean the end.
	siblings.insert(siblings.begin() + static_cast<long>(std::min(index, siblings.size())), std::move(self));
}
void Object::MoveToFront() { MoveTo(SIZE_MAX); }

Object* Object::Find(std::string_view wanted) const {
	size_t slash = wanted.find('/');
	// A queue that grows while it is walked, so the tree is searched level by level and the
	// nearest match comes first. If the rest of the path isn't found from one match, the search
	// goes on to the next of that name.
	std::vector<const Object*> line{this};
	for (size_t i = 0; i < line.size(); ++i) {
		if (line[i]->name == wanted.substr(0, slash)) {
			if (slash == wanted.npos) return const_cast<Object*>(line[i]);
			if (Object* found = line[i]->Find(wanted.substr(slash + 1))) return found;
		}
		for (auto& c : line[i]->children) line.push_back(c.get());
	}
	return nullptr;
}

std::string Object::Path() const { return parent ? parent->Path() + "/" + name : name; }

void Object::MarkAllDead() {
	MarkDead();
	for (auto& c : components) c->MarkDead();
	for (auto& c : children) c->MarkAllDead();
}

void Object::Destroy() {
	if (Dead() || !parent) return;
	MarkAllDead();
	World::Get().Bury(Leave());
}
// The children of a dead object are dead too, and Destroy() would leave them where they are:
// without asking Dead() the loop would never end.
void Object::DestroyChildren() {
	while (!Dead() && !children.empty()) children.back()->Destroy();
}

// ---- places

Vec2 Object::LengthOfContent() const {
	bool x = size.x == 0 && anchorMin.x == anchorMax.x, y = size.y == 0 && anchorMin.y == anchorMax.y;
	return {x ? contentSize.x : 0, y ? contentSize.y : 0};
}
Vec2 Object::Size() const { return Size(parent && anchorMin != anchorMax ? parent->Size() : Vec2()); }
Vec2 Object::Size(Vec2 parentSize) const { return size + parentSize * (anchorMax - anchorMin) + LengthOfContent(); }

Matrix Object::Local(Vec2 parentSize) const {
	if (!parent) return Matrix::Place(at, angle, scale);
	// Measured from the parent's pivot, where its units start. With both anchors at 1 in a parent
	// 400 wide with pivot .5, that is 400 - 200 = 200. Content 100 wide with pivot .5 then shifts
	// it by -50 to 150, so its right side meets the edge.
	Vec2 anchor = parentSize * (anchorMin + (anchorMax - anchorMin) * pivot) - parentSize * parent->pivot;
	Vec2 growth = LengthOfContent() * (pivot - anchorMin); // away from the edge on which it hangs
	return Matrix::Place(at + anchor + growth, angle, scale);
}

void Object::SetWorldAt(Vec2 place) {
	if (!parent) {
		at = place;
		return;
	}
	Matrix now = Local();
	// Only the difference is added, which keeps the anchor's part out of `at`: with `at` 10, now.e
	// 210 and 250 wanted, `at` becomes 50.
	at = at + (parent->ToWorld().Inverse() * place - Vec2{now.e, now.f});
}

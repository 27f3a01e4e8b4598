#pragma once
#include <memory>
#include "engine/Component.h"
#include "engine/Geometry.h"

class World;

// A thing in the scene's tree, with a rectangle and any number of components. The rectangle hangs on its parent's by anchors,
// given as fractions from the lower left corner.
class Object : public Mortal {
public:
	explicit Object(std::string name = "") : name(std::move(name)) {}
	~Object() override;

	std::string name;
	Vec2 at, size, scale{1, 1}, anchorMin{.5f, .5f}, anchorMax{.5f, .5f}, pivot{.5f, .5f};
	float angle = 0;       // degrees, against the clock
	float alpha = 1;       // of everything below it too
	bool touchable = true; // false: taps pass through it and all below it
	float grow = 0;        // its share of the free space in a row or column
	FIELDS(name, at, size, scale, anchorMin, anchorMax, pivot, angle, alpha, touchable, grow)
	// How large its components want it to be, found by the layout. It counts where `size` is 0; the object then grows away from the edge
	// that it hangs on.
	Vec2 contentSize;

	// ---- the tree
	Object* Parent() const { return parent; }
	const std::vector<std::unique_ptr<Object>>& Children() const { return children; }
	Object* Adopt(std::unique_ptr<Object> child);
	Object* NewChild(std::string childName) { return Adopt(std::make_unique<Object>(std::move(childName))); }
	void SetParent(Object& newParent);
	void MoveTo(size_t index); // among its siblings: later ones lie in front
	void MoveToFront();
	// The nearest object below this one (or itself) of that name; "btnBuy/icon" looks for icon below btnBuy. None if there is none.
	Object* Find(std::string_view wanted) const;
	std::string Path() const;
	// Takes it out of the tree at once and frees it at the end of the frame.
	void Destroy();
	void DestroyChildren();

	// ---- switched on and off
	bool Active() const { return active; } // its own switch
	bool Live() const { return live; }     // in the scene, and so are all its parents' switches on
	void SetActive(bool on);

	// ---- components
	template <class T> T* Add() { return static_cast<T*>(Attach(std::make_unique<T>())); }
	Component* Attach(std::unique_ptr<Component> component);
	const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
	// The first one of this class or derived from it. A destroyed object keeps its own until the frame ends, for what it still hears.
	template <class T> T* Get() const {
		for (auto& c : components)
			if (T* found = dynamic_cast<T*>(c.get()); found && (!c->Dead() || Dead())) return found;
		return nullptr;
	}
	template <class T> T* GetBelow() const { // the first one in the whole subtree, itself included
		if (T* own = Get<T>()) return own;
		for (auto& child : children)
			if (T* found = child->GetBelow<T>()) return found;
		return nullptr;
	}
	template <class T> void EachBelow(const std::function<void(T&)>& visit) const {
		for (size_t i = 0; i < components.size(); ++i)
			if (T* found = dynamic_cast<T*>(components[i].get()); found && !components[i]->Dead()) visit(*found);
		for (size_t i = 0; i < children.size(); ++i) children[i]->EachBelow<T>(visit);
	}

	// ---- places
	Vec2 Size() const; // its own size plus its share of the parent's
	Vec2 Size(Vec2 parentSize) const;
	Vec2 Corner() const { return (Size() * pivot) * -1; } // the lower left one, in its own units
	Matrix Local() const { return Local(parent ? parent->Size() : Vec2()); }
	Matrix Local(Vec2 parentSize) const; // its units in those of the parent
	Matrix ToWorld() const { return parent ? parent->ToWorld() * Local() : Local(); }
	Vec2 WorldAt() const { return ToWorld() * Vec2(); }
	void SetWorldAt(Vec2 place);

private:
	friend class World;
	Vec2 LengthOfContent() const;
	void SetLive(bool parentLive);
	void CollectComponents(std::vector<Ref<Component>>& out) const;
	static void Enable(const std::vector<Ref<Component>>& all);
	void RunEnabling();
	void RunDisabling();
	void MarkAllDead();
	std::unique_ptr<Object> Leave();
	void SwitchTo(bool nowLive);

	Object* parent = nullptr;
	std::vector<std::unique_ptr<Object>> children;
	std::vector<std::unique_ptr<Component>> components;
	bool active = true, live = false;
};

template <class T> T* Component::Get() const { return object->Get<T>(); }

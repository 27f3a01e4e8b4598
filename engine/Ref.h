// Handles that know when what they point to has died.
#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>
#include "engine/Fields.h"

// Whatever can die while others still point to it: dead at once for every test, while its memory lasts until the end of the frame.
class Mortal {
public:
	Mortal();
	Mortal(const Mortal&) = delete;
	Mortal& operator=(const Mortal&) = delete;
	virtual ~Mortal();
	bool Dead() const { return lives[slot].dead; }
	void MarkDead() { lives[slot].dead = true; }

	struct Life {
		uint32_t generation = 1;
		bool dead = false;
	};
	static std::vector<Life> lives;
	const uint32_t slot;
};

// Somebody used a handle that points to nothing.
struct NoneError : std::runtime_error {
	using runtime_error::runtime_error;
};

// Tests as none once its target is dead. `->` works until the frame ends, so that what is on the stack finishes; after that,
// or on none, it throws.
template <class T> class Ref {
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* target) : pointer(target) {
		if (target) slot = target->slot, generation = Mortal::lives[slot].generation;
	}
	template <class U>
	requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
		: pointer(other.Buried() ? nullptr : other.pointer), slot(other.slot), generation(other.generation) {}

	explicit operator bool() const { return !Buried() && !Mortal::lives[slot].dead; }
	// Its memory is gone, or it never pointed to anything.
	bool Buried() const { return !pointer || Mortal::lives[slot].generation != generation; }
	T* Get() const { return *this ? pointer : nullptr; }
	T* operator->() const {
		if (Buried()) throw NoneError("used a none of type " + std::string(NameOf<T>()));
		return pointer;
	}
	T& operator*() const { return *operator->(); }
	bool operator==(const Ref& other) const { return Get() == other.Get(); }

	// For whoever knows T only by name: `target` is a T, and `life` is the same thing as a Mortal.
	void Point(void* target, const Mortal& life) {
		pointer = static_cast<T*>(target), slot = life.slot, generation = Mortal::lives[slot].generation;
	}
	uint32_t Slot() const { return Buried() ? 0 : slot; } // 0 belongs to none

private:
	template <class U> friend class Ref;
	T* pointer = nullptr;
	uint32_t slot = 0, generation = 0;
};

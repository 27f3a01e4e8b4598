// Callbacks that can be withdrawn: two of them are equal when they call the same method on the same object.
#pragma once
#include <algorithm>
#include <vector>
#include "engine/Log.h"
#include "engine/Ref.h"

namespace detail {
template <class M> struct MethodOf;
template <class C, class R, class... A> struct MethodOf<R (C::*)(A...)> { using Class = C; };
template <class C, class R, class... A> struct MethodOf<R (C::*)(A...) const> { using Class = C; };
}

template <class... A> class Callback {
public:
	// Callback<int>::To<&Shelf::OnReset>(this)
	template <auto Method, class T> static Callback To(T* object) {
		using Class = typename detail::MethodOf<decltype(Method)>::Class;
		Callback callback;
		callback.object = static_cast<Class*>(object);
		callback.call = [](void* target, A... arguments) { (static_cast<Class*>(target)->*Method)(arguments...); };
		if constexpr (std::is_base_of_v<Mortal, T>) callback.watcher = object, callback.mortal = true;
		return callback;
	}
	// Callback<int>::To<&SomeFunction>()
	template <auto Function> static Callback To() {
		Callback callback;
		callback.call = [](void*, A... arguments) { Function(arguments...); };
		return callback;
	}

	// A watcher destroyed in this frame still hears this frame's events; afterwards it is gone.
	bool Gone() const { return mortal && watcher.Buried(); }
	void operator()(A... arguments) const {
		if (!Gone()) call(object, arguments...);
	}
	bool operator==(const Callback& other) const { // a new object may live where a gone one did
		return object == other.object && call == other.call && Gone() == other.Gone();
	}

private:
	void* object = nullptr;
	void (*call)(void*, A...) = nullptr;
	Ref<Mortal> watcher;
	bool mortal = false;
};

// A list of callbacks. They are called in the order of their adding, over a snapshot; one that fails doesn't stop the others.
template <class... A> class Signal {
public:
	template <auto Method, class T> void Add(T* object) { callbacks.push_back(Callback<A...>::template To<Method>(object)); }
	template <auto Function> void Add() { callbacks.push_back(Callback<A...>::template To<Function>()); }
	template <auto Method, class T> void Remove(T* object) { Remove(Callback<A...>::template To<Method>(object)); }
	template <auto Function> void Remove() { Remove(Callback<A...>::template To<Function>()); }

	void operator()(A... arguments) {
		std::erase_if(callbacks, [](auto& callback) { return callback.Gone(); });
		auto snapshot = callbacks;
		for (auto& callback : snapshot) Guarded(nullptr, "callback", [&] { callback(arguments...); });
	}

private:
	void Remove(const Callback<A...>& callback) { // the newest of equal ones
		auto found = std::find(callbacks.rbegin(), callbacks.rend(), callback);
		if (found != callbacks.rend()) callbacks.erase(std::next(found).base());
	}
	std::vector<Callback<A...>> callbacks;
};

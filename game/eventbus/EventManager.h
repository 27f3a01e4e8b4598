#pragma once
#include <memory>
#include "game/eventbus/Handler.h"

// How features tell each other what happened, without knowing each other:
//
//   EventManager::Subscribe<&TopBar::OnCoinChange>(this);   // void OnCoinChange(CoinChangeEvent)
//   EventManager::Fire(CoinChangeEvent{});                  // returns after every subscriber ran, in the order of subscribing
//   EventManager::Unsubscribe<&TopBar::OnCoinChange>(this);
//
// Who subscribes when he is created hears all until he is destroyed: the bus forgets him by itself. Who subscribes when he is enabled
// withdraws when he is disabled.
class EventManager {
public:
	template <class T> static void Fire(const T& event) { HandlerOf<T>().Fire(event); }

	template <auto Method, class Watcher> static void Subscribe(Watcher* watcher) {
		using T = Payload<Method>;
		StartMaintenance();
		HandlerOf<T>().Subscribe(Callback<T>::template To<Method>(watcher));
	}
	// Never makes a list, nor the bus.
	template <auto Method, class Watcher> static void Unsubscribe(Watcher* watcher) {
		using T = Payload<Method>;
		if (Handler<T>* handler = Existing<T>()) handler->Unsubscribe(Callback<T>::template To<Method>(watcher));
	}
	// For managers, which are no components: in the feature's Register function.
	template <auto Function> static void Subscribe() {
		using T = Payload<Function>;
		HandlerOf<T>().Subscribe(Callback<T>::template To<Function>());
	}
	template <class T> static bool HasWatchers() { return Existing<T>() && Existing<T>()->CountWatchers() > 0; }

	static void CleanUp();             // every 10 s of game time
	static void CheckHandlersOnLoad(); // after each scene load

private:
	template <class M> struct PayloadOf;
	template <class C, class R, class A> struct PayloadOf<R (C::*)(A)> { using Type = std::remove_cvref_t<A>; };
	template <class R, class A> struct PayloadOf<R (*)(A)> { using Type = std::remove_cvref_t<A>; };
	template <auto Method> using Payload = typename PayloadOf<decltype(Method)>::Type;

	template <class T> static Handler<T>*& Existing() {
		static Handler<T>* handler = nullptr;
		return handler;
	}
	template <class T> static Handler<T>& HandlerOf() {
		if (!Existing<T>()) {
			auto made = std::make_unique<Handler<T>>();
			Existing<T>() = made.get();
			Add(std::move(made));
		}
		return *Existing<T>();
	}
	static void Add(std::unique_ptr<HandlerBase> handler);
	static void StartMaintenance();
};

#pragma once
#include "engine/Callback.h"

// The common face of all subscriber lists, for the bus' maintenance.
class HandlerBase {
public:
	virtual ~HandlerBase() = default;
	virtual void CleanUp() = 0;               // takes the withdrawn subscriptions out
	virtual bool FixWatchers() = 0;           // those of destroyed components too; true when there were none
	virtual size_t CountWatchers() const = 0; // withdrawn ones count until they are taken out
};

// The subscribers of one kind of event, in the order of their subscribing. A withdrawal only marks: the list may be under way.
template <class T> class Handler final : public HandlerBase {
public:
	// Subscribing again cancels one withdrawal, and changes nothing otherwise.
	void Subscribe(const Callback<T>& action) {
		if (Subscription* known = Find(action))
			known->withdrawals -= known->withdrawals > 0;
		else
			subscriptions.push_back({action});
	}
	void Unsubscribe(const Callback<T>& action) {
		if (Subscription* known = Find(action)) ++known->withdrawals;
	}
	// Walks the live list, so that who subscribes meanwhile still hears it. Every subscriber gets a copy of its own.
	// An exception ends the publication and reaches the publisher.
	void Fire(const T& event) {
		for (size_t i = 0; i < subscriptions.size(); ++i) {
			if (subscriptions[i].withdrawals) continue;
			Callback<T> action = subscriptions[i].action; // the list may move while it runs
			action(event);
		}
		CleanUp();
	}
	void CleanUp() override {
		std::erase_if(subscriptions, [](auto& s) { return s.withdrawals > 0; });
	}
	bool FixWatchers() override {
		CleanUp();
		return std::erase_if(subscriptions, [](auto& s) { return s.action.Gone(); }) == 0;
	}
	size_t CountWatchers() const override { return subscriptions.size(); }

private:
	struct Subscription {
		Callback<T> action;
		int withdrawals = 0;
	};
	Subscription* Find(const Callback<T>& action) {
		for (auto& s : subscriptions)
			if (s.action == action) return &s;
		return nullptr;
	}
	std::vector<Subscription> subscriptions;
};

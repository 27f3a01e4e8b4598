/*
 * Checks the order in which subscribers hear an event and what happens when the list changes, a
 * callback throws or a subscriber is destroyed. Ears write what they hear into one static log, and
 * Fire returns and empties it, so each expectation covers one event. Subscriptions outlive a test,
 * which is why the fixture destroys its ears and has the bus drop them at the end.
 */
#include <gtest/gtest.h>
#include "engine/World.h"
#include "game/eventbus/EventDispatcher.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ShopEvents.h"

struct Ear : Component {
	static inline std::string log;
	std::function<void()> onHear;
	void Hear(EventPopupBuyEvent event) {
		log += object->name + std::to_string(event.id) + " ";
		event.id = 99; // its own copy
		// The callback is taken out before it is called, so an event fired from inside it doesn't
		// start it again.
		if (auto call = std::exchange(onHear, {})) call();
	}
	void Second(const EventPopupBuyEvent&) { log += object->name + "' "; }
};

struct EventBus : testing::Test {
	World world;
	Ear *a = Make("a"), *b = Make("b"), *c = Make("c");
	Ear* Make(const char* name) { return world.root.NewChild(name)->Add<Ear>(); }
	void TearDown() override {
		for (Ear* ear : {a, b, c}) ear->object->Destroy();
		// Destroyed objects go with the next step; only then can the bus tell that their handlers
		// are dead.
		world.Step(.1);
		EventManager::CheckHandlersOnLoad();
		EXPECT_FALSE(EventManager::HasWatchers<EventPopupBuyEvent>());
	}
	std::string Fire(int id) {
		EventManager::Fire(EventPopupBuyEvent{id});
		return std::exchange(Ear::log, "");
	}
	void Join(Ear* ear) { EventManager::Subscribe<&Ear::Hear>(ear); }
	void Leave(Ear* ear) { EventManager::Unsubscribe<&Ear::Hear>(ear); }
};

TEST_F(EventBus, SubscribersHearInTheirOrder) {
	Leave(a); // nothing was ever said or heard: changes nothing
	// Joining twice doesn't make a hear twice.
	Join(a), Join(b), Join(a);
	EXPECT_EQ(Fire(1), "a1 b1 ");
	Leave(a);
	EXPECT_TRUE(EventManager::HasWatchers<EventPopupBuyEvent>());
	EXPECT_EQ(Fire(2), "b2 ");
	Join(a);
	EXPECT_EQ(Fire(3), "b3 a3 ");
	Leave(b), Join(b); // the withdrawal is cancelled: it keeps its place
	EXPECT_EQ(Fire(4), "b4 a4 ");
	Leave(b), Leave(b), Join(b); // one of two withdrawals is left
	EXPECT_EQ(Fire(5), "a5 ");
}

TEST_F(EventBus, CallbacksMayChangeTheListUnderWay) {
	Join(a), Join(b);
	// During the event c joins and still hears it, while b leaves before its turn and doesn't.
	a->onHear = [&] { EventManager::Subscribe<&Ear::Second>(c), Leave(b); };
	EXPECT_EQ(Fire(1), "a1 c' ");
	Join(b);
	a->onHear = [&] { EventManager::Fire(EventPopupBuyEvent{3}); };
	// The inner event reaches everyone before the outer one goes on: a hears 2, then a, c and b
	// hear 3, then c and b hear 2.
	EXPECT_EQ(Fire(2), "a2 a3 c' b3 c' b2 ");
}

static int packsSold = 0;
static void CountPack(BuyFailurePackEvent) { ++packsSold; }

TEST(EventBusWithoutAWorld, ManagersListenForGood) {
	for (int i = 0; i < 2; ++i) EventManager::Subscribe<&CountPack>();
	for (int game = 0; game < 2; ++game) {
		World world;
		EventManager::CheckHandlersOnLoad();
		EventManager::Fire(BuyFailurePackEvent{});
	}
	// Subscribed twice but called once per event, and kept when a new world begins: two events
	// make 2.
	EXPECT_EQ(packsSold, 2);
}

TEST_F(EventBus, AnExceptionReachesThePublisher) {
	Join(a), Join(b);
	a->onHear = [] { throw std::runtime_error("x"); };
	EXPECT_THROW(Fire(1), std::runtime_error);
	// The exception ends the round before b's turn. It also skips the emptying of the log in Fire,
	// so that is done here; the next event runs as usual.
	EXPECT_EQ(std::exchange(Ear::log, ""), "a1 ");
	EXPECT_EQ(Fire(2), "a2 b2 ");
}

TEST_F(EventBus, ADestroyedSubscriberIsForgotten) {
	Join(a), Join(b);
	b->object->Destroy();
	EXPECT_EQ(Fire(1), "a1 b1 "); // destroyed in this frame: it still hears
	world.Step(.1);
	EXPECT_EQ(Fire(2), "a2 ");
	b = Make("b"); // may well live where the old one did
	Join(b);
	EXPECT_EQ(Fire(3), "a3 b3 ");
}

TEST_F(EventBus, TheOfferTimerCallsWhoeverJoinedWhenItBegan) {
	// Static, because a local struct can't use the test's ordinary local variables.
	static std::string heard;
	struct Badge {
		void OnTime(int left) {
			heard += std::to_string(left) + " ";
			// Each badge removes itself while the event is under way; the other must still get its
			// 0, and nobody hears the 5.
			if (left <= 0) EventDispatcher::onBuy2Get1Update.Remove<&Badge::OnTime>(this);
		}
	} one, two;
	for (Badge* badge : {&one, &two}) EventDispatcher::onBuy2Get1Update.Add<&Badge::OnTime>(badge);
	for (int left : {2, 0, 5}) EventDispatcher::RaiseBuy2Get1Event(left);
	EXPECT_EQ(heard, "2 2 0 0 ");
}

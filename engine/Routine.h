// A course of events written as one function: say, wait, say on.
//
//   Routine Cashier::CountCoins(int coins) {
//       for (int i = 1; i <= coins; ++i) { txtCoins->text = std::to_string(i); co_await Seconds(0.03); }
//   }
//   Run(CountCoins(12));
//
// Pass arguments by value. g++ 12 breaks two things on a line with co_await: a lambda that captures more than plain values, and
// {...} aggregates; give them a name on the line before. A lambda can't be a routine itself: its captures die too early.
#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

struct Wait {
	enum class Kind { Frame, Game, Real, FrameEnd, Condition, Routine } kind = Kind::Frame;
	double until = 0;
	std::function<bool()> condition;
};

class Routine {
public:
	struct promise_type;
	using Handle = std::coroutine_handle<promise_type>;
	struct promise_type {
		Wait wait;
		Handle caller, inner; // set while one routine awaits another
		std::exception_ptr error;
		Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
		std::suspend_always initial_suspend() noexcept { return {}; }
		std::suspend_always final_suspend() noexcept { return {}; }
		void return_void() {}
		void unhandled_exception() { error = std::current_exception(); }
	};

	explicit Routine(Handle h) : handle(h) {}
	Routine(Routine&& other) noexcept : handle(other.Release()) {}
	Routine& operator=(Routine&&) = delete;
	~Routine() {
		if (handle) handle.destroy();
	}
	Handle Release() { return std::exchange(handle, {}); }

	// co_await another routine: goes on when that one has ended, and receives its exception.
	bool await_ready() const noexcept { return false; }
	void await_suspend(Handle caller) noexcept {
		caller.promise().inner = handle;
		caller.promise().wait.kind = Wait::Kind::Routine;
		handle.promise().caller = caller;
	}
	void await_resume() const {
		if (handle.promise().error) std::rethrow_exception(handle.promise().error);
	}

private:
	Handle handle;
};

struct Awaiter {
	Wait wait;
	bool await_ready() const noexcept { return false; }
	void await_suspend(Routine::Handle h) { h.promise().wait = std::move(wait); }
	void await_resume() const noexcept {}
};

// What a routine can wait for. Even a wait of 0 ends in the next frame at the earliest.
Awaiter Seconds(double seconds); // of game time
Awaiter RealSeconds(double seconds);
inline Awaiter NextFrame() { return {{Wait::Kind::Frame, 0, {}}}; }
inline Awaiter EndOfFrame() { return {{Wait::Kind::FrameEnd, 0, {}}}; } // after drawing
template <class F> Awaiter Until(F&& condition) {
	static_assert(std::is_lvalue_reference_v<F> || std::is_trivially_copyable_v<F>,
		"g++ 12 frees such a lambda twice inside co_await: give it a name in the line before");
	return {{Wait::Kind::Condition, 0, std::forward<F>(condition)}};
}

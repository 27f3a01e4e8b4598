#pragma once
#include <memory>

// A plain object that is made on first use.
template <class T> class Singleton {
public:
	static T& Instance() {
		if (!instance) instance = std::make_unique<T>();
		return *instance;
	}
	static void Release() { instance.reset(); }

private:
	static inline std::unique_ptr<T> instance;
};

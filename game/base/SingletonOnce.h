#pragma once
#include "engine/Object.h"

// The one controller of its kind in the present scene; none while no scene has one.
template <class T> class SingletonOnce : public Component {
public:
	static T* Instance() { return instance.Get(); }

	void Created() override { // subclasses that override it call it first
		if (instance)
			object->Destroy();
		else
			instance = static_cast<T*>(this);
	}

private:
	static inline Ref<T> instance;
};

#pragma once
#include "engine/Scenes.h"
#include "engine/World.h"

// A manager that lives from its first use to the end of the run. A second copy, which a scene may bring along, destroys itself.
template <class T> class SingletonPersistent : public Component {
public:
	// Found in the scene, or made on an object of its own that is called like the class.
	static T* Instance() {
		if (!instance) instance = World::Get().root.GetBelow<T>();
		if (!instance) {
			std::string_view name = NameOf<T>();
			size_t colon = name.rfind(':');
			instance =
				World::Get().root.NewChild(std::string(name.substr(colon == name.npos ? 0 : colon + 1)))->template Add<T>();
		}
		return instance.Get();
	}
	static bool Exists() { return static_cast<bool>(instance); }

	void Created() override { // subclasses that override it call it first
		T* self = static_cast<T*>(this);
		if (!instance) instance = self;
		Scenes::Keep(*object);
		if (instance.Get() != self) object->Destroy();
	}

private:
	static inline Ref<T> instance;
};

#pragma once
#include <typeindex>
#include "engine/Object.h"

// What templates and copies know about a class of components.
struct ComponentClass {
	std::type_index type;
	std::string_view name;
	std::unique_ptr<Component> (*make)(); // gives none if the class is abstract: that one can only be referred to
	void* (*cast)(Component*);            // to this class, or none

	template <class T> static ComponentClass Describe() {
		return {typeid(T), NameOf<T>(), Make<T>, [](Component* component) -> void* { return dynamic_cast<T*>(component); }};
	}
	static void Add(const ComponentClass& description);
	// An unknown class throws an error.
	static const ComponentClass& Named(std::string_view name);
	static const ComponentClass& Of(const Component& component);

private:
	template <class T> static std::unique_ptr<Component> Make() {
		if constexpr (std::is_abstract_v<T>)
			return nullptr;
		else
			return std::make_unique<T>();
	}
};

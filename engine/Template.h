// Object trees written as JSON. Components by class name, fields by name, references wired by object name.
#pragma once
#include <typeindex>
#include "engine/Object.h"

namespace Templates {
// Opens "prefabs/ui/map/UIMsgBox" as a child of `parent`; the copy is called "UIMsgBox(Clone)". Arguments are JSON: {"title": "Hello"}.
// A missing or broken template is logged with its path and gives none.
Object* Open(const std::string& path, Object& parent, const std::string& arguments = "{}");
// The same, not yet in the scene: nothing of it runs until somebody adopts it.
std::unique_ptr<Object> Build(const std::string& path, const std::string& arguments = "{}");
// A copy of a living object with its present content. References inside it point to the copy's own parts, others stay shared.
// What was set in code (a button's callback) isn't copied.
Object* Clone(const Object& original, Object& parent);

// Makes component classes known to templates: Templates::Know<Image, Text, Button>(). An abstract one can be referred to.
template <class... T> void Know();

struct ComponentClass {
	std::string_view name;
	std::unique_ptr<Component> (*make)(); // none for an abstract class
	void* (*cast)(Component*);            // to this class, or none
};
void AddClass(std::type_index type, const ComponentClass& description);
}

template <class... T> void Templates::Know() {
	auto describe = []<class C>() -> ComponentClass {
		return {NameOf<C>(),
			[]() -> std::unique_ptr<Component> {
				if constexpr (std::is_abstract_v<C>)
					return nullptr;
				else
					return std::make_unique<C>();
			},
			[](Component* c) -> void* { return dynamic_cast<C*>(c); }};
	};
	(AddClass(typeid(T), describe.template operator()<T>()), ...);
}

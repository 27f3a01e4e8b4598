/*
 * Keeps the descriptions of component classes in two tables, filled by Add and read by type or by
 * name.
 */
#include "engine/ComponentClass.h"

static std::unordered_map<std::type_index, ComponentClass> byType;
static std::unordered_map<std::string_view, const ComponentClass*> byName;

void ComponentClass::Add(const ComponentClass& description) {
	auto added = byType.insert_or_assign(description.type, description).first;
	// Points into byType, whose elements keep their address when the table grows; adding a type
	// again overwrites that same element.
	byName[description.name] = &added->second;
}
const ComponentClass& ComponentClass::Named(std::string_view name) {
	auto found = byName.find(name);
	if (found == byName.end()) throw std::runtime_error("no component is called " + std::string(name));
	return *found->second;
}
const ComponentClass& ComponentClass::Of(const Component& component) {
	auto found = byType.find(typeid(component));
	if (found == byType.end())
		throw std::runtime_error(
			component.object->name + " has a component that templates don't know: " + typeid(component).name());
	return found->second;
}

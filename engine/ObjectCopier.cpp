/*
 * Clones a living object in two passes. The first builds the whole tree of objects and components
 * and notes the twin of each original, the second copies the components' fields and points
 * references at the twins. The second has to wait for the first, because a component may refer to
 * a part that is built after it.
 */
#include "engine/ComponentClass.h"
#include "engine/Log.h"
#include "engine/Template.h"

namespace {
// Copies a living object with everything below it. References to parts of the original become references to the copy's own parts.
class ObjectCopier {
public:
	std::unique_ptr<Object> Copy(Object& original) {
		auto copy = CopyTree(original);
		for (auto& [from, to] : components) CopyFields(*from, *to);
		return copy;
	}

private:
	std::unique_ptr<Object> CopyTree(Object& original);
	void CopyFields(Component& original, Component& copy) const;
	void Redirect(void* reference, const Type& type) const;

	std::unordered_map<uint32_t, Mortal*> twins; // by the original's slot
	// Each original with its twin, gathered while the tree is built and worked off by Copy.
	std::vector<std::pair<Component*, Component*>> components;
};
}

std::unique_ptr<Object> ObjectCopier::CopyTree(Object& original) {
	auto copy = std::make_unique<Object>();
	twins[original.slot] = copy.get();
	FieldList from(original), to(*copy);
	for (size_t i = 0; i < from.size(); ++i) from[i].type->copy(to[i].value, from[i].value);
	copy->SetActive(original.Active());
	for (auto& component : original.Components()) {
		Component* twin = copy->Attach(ComponentClass::Of(*component).make());
		twins[component->slot] = twin;
		components.emplace_back(component.get(), twin);
	}
	for (auto& child : original.Children()) copy->Adopt(CopyTree(*child));
	return copy;
}

void ObjectCopier::CopyFields(Component& original, Component& copy) const {
	FieldList from(original), to(copy);
	for (size_t i = 0; i < from.size(); ++i) {
		// The twin was made by the original's ComponentClass, so the same index means the same
		// field in both lists.
		auto& [name, value, type] = to[i];
		type->copy(value, from[i].value);
		if (type->kind == Type::Kind::Reference)
			Redirect(value, *type);
		else if (type->IsReference())
			for (size_t n = 0; n < type->count(value); ++n) Redirect(type->item(value, n), *type->inner());
	}
}

void ObjectCopier::Redirect(void* reference, const Type& type) const {
	// The field was just copied and still holds the original's slot, which is the key here.
	auto found = twins.find(type.slot(reference));
	if (found == twins.end()) return; // it lies outside of what is copied, and is shared
	Mortal* twin = found->second;
	bool object = type.className == NameOf<Object>();
	type.point(reference,
		object ? static_cast<Object*>(twin) : ComponentClass::Named(type.className).cast(static_cast<Component*>(twin)), *twin);
}

Object* Templates::Clone(Object& original, Object& parent) {
	std::unique_ptr<Object> copy;
	Guarded(&original, "clone", [&] { copy = ObjectCopier().Copy(original); });
	// `copy` is still empty if the copying was broken off, and then the parent stays as it was.
	return copy ? parent.Adopt(std::move(copy)) : nullptr;
}

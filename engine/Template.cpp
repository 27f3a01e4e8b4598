/*
 * Builds trees of objects from JSON templates. Each object first takes in the template it starts
 * from, then its own keys, its components, the changes to included objects and its children, so
 * that the later word overrules the earlier. References can't be set on the way, as their targets
 * may not exist yet; they are noted as wires and connected once the tree is complete. An error
 * ends the whole build, and the caller gets no object.
 */
#include "engine/Template.h"
#include "engine/Contains.h"
#include "engine/Log.h"
#include "engine/TemplateFile.h"

// ---- an object's own keys

namespace {
// One direction of its place, with the keys that describe it.
struct Axis {
	float Vec2::*along;
	const char *low, *high, *length, *middle;
	bool Has(const std::string& key) const { return key == low || key == high || key == length || key == middle; }
};
}
constexpr Axis Horizontal{&Vec2::x, "left", "right", "width", "x"}, Vertical{&Vec2::y, "bottom", "top", "height", "y"};

// Hangs the object on its parent's edges. What an included template said about them holds until it is overruled.
static void Place(Object& object, const Json& json, const Axis& axis) {
	auto given = [&](const char* key) -> std::optional<float> {
		auto found = json.find(key);
		if (found == json.end()) return std::nullopt;
		if (!found->is_number()) throw std::runtime_error(std::string(key) + " is no number");
		return found->get<float>();
	};
	std::optional<float> low = given(axis.low), high = given(axis.high), length = given(axis.length), middle = given(axis.middle);
	if (!low && !high && !length && !middle) return;
	// Two of low, high and length settle the place, and a third could contradict them. A middle
	// goes only with a length.
	if (middle ? low || high : low && high && length)
		throw std::runtime_error(
			std::string("too much of ") + axis.low + ", " + axis.high + ", " + axis.length + " and " + axis.middle);

	float &at = object.at.*axis.along, &size = object.size.*axis.along, pivot = object.pivot.*axis.along;
	float &from = object.anchorMin.*axis.along, &to = object.anchorMax.*axis.along;
	// Distances from the parent's edges inwards, as the keys give them; taken before the size
	// changes.
	float oldLow = at - size * pivot, oldHigh = -at - size * (1 - pivot);
	// If an included template said left 10 and right 30, a left of 20 alone keeps the 30.
	if (from != to && !length && !middle) { // the other edge stays where it was
		if (!low) low = oldLow;
		if (!high) high = oldHigh;
	}
	// At left 10 with a width of 40, a new width of 60 keeps the left edge at 10 and moves the
	// right one. Hung in the middle, it grows around its pivot, as `at` stays.
	if (from == to && !low && !high && !middle) { // only the length changes
		if (from == 0) low = oldLow;
		if (from == 1) high = oldHigh;
	}

	if (length) size = *length;
	if (low && high) {
		from = 0, to = 1;
		// Between two anchors the size is relative to the parent's: left 10, right 30 and a pivot
		// of .5 give a size of -40 and an `at` of -10.
		size = -*low - *high;
		at = *low * (1 - pivot) - *high * pivot;
	} else if (low) {
		from = to = 0;
		at = *low + size * pivot;
	} else if (high) {
		from = to = 1;
		at = -*high - size * (1 - pivot);
	} else if (middle || from != to) {
		// A length alone also leads here if the object was stretched: no edge holds it any more,
		// so it goes to the middle.
		from = to = .5f;
		at = middle.value_or(0);
	}
}

static void FillObject(Object& object, const Json& json) {
	FieldList fields(object);
	for (auto& [key, value] : json.items()) {
		// Left for the end, because Place counts with the pivot, which other keys may still
		// change.
		if (Horizontal.Has(key) || Vertical.Has(key)) continue;
		if (key == "active") {
			object.SetActive(value.get<bool>());
			continue;
		}
		const FieldList::Entry* field = fields.Find(key);
		if (!field) throw std::runtime_error("nobody knows what " + key + " is");
		ReadValue(value, field->value, *field->type, key);
	}
	Place(object, json, Horizontal);
	Place(object, json, Vertical);
}

// ---- the whole tree

namespace {
// An error that already says where it happened.
struct PlacedError : std::runtime_error {
	using runtime_error::runtime_error;
	// Made at the innermost object that fails; the Fills around it pass it on unchanged, so the
	// message keeps the exact place.
	PlacedError(const TemplateFile& file, const Object& object, const std::exception& error)
		: runtime_error(file.path + ": " + object.Path() + ": " + error.what()) {}
};

// Good for one build: nothing sets the counts and wires back.
class TemplateBuilder {
public:
	std::unique_ptr<Object> Build(const std::string& path, const Json& arguments);

private:
	using Scope = TemplateScope;
	// A reference of a component. It is set when all objects are there.
	struct Wire {
		Component* component;
		FieldList::Entry field;
		const TemplateFile* file;
		// Being empty differs from holding a JSON null, which tells Connect to leave the reference
		// as it is.
		std::optional<Json> target; // the object's name, if the template gives it: otherwise the field's own
	};
	void Fill(Object& object, const Json& json, const Scope& scope);
	void FillParts(Object& object, const Json& json, const Scope& scope);
	const TemplateFile& Include(Object& object, const Json& json, const Scope& scope);
	void FillComponent(Object& object, const std::string& name, const Json& json, const Scope& scope);
	Component* AddComponent(Object& object, const ComponentClass& wanted, const TemplateFile& file);
	void FillField(Component& component, const FieldList::Entry& field, const Json& json);
	void Connect(const Wire& wire) const;
	Object* Target(const Wire& wire) const;
	Object* Nearest(Object& from, std::string_view name) const;

	int objects = 0, depth = 0;
	std::vector<Wire> wires;
	std::unordered_map<const Object*, std::vector<std::string_view>> wiredNames; // by the object whose components have them
};
}

// "scenes/Map" gives "Map"; without a slash, npos + 1 is 0 and the whole path stays.
static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }
static bool IsComponent(const std::string& key) { return key[0] >= 'A' && key[0] <= 'Z'; }

std::unique_ptr<Object> TemplateBuilder::Build(const std::string& path, const Json& arguments) {
	const TemplateFile& file = TemplateFile::At(path);
	for (auto& [name, value] : arguments.items())
		if (!file.arguments.contains(name)) throw std::runtime_error(path + " takes no argument " + name);
	auto root = std::make_unique<Object>(LastPart(path));
	Fill(*root, file.json, {file, arguments});
	for (auto& wire : wires) Connect(wire);
	// Only after the wiring, which looks for objects by name and may be looking for the root under
	// its plain one.
	root->name = LastPart(path) + "(Clone)";
	return root;
}

void TemplateBuilder::Fill(Object& object, const Json& json, const Scope& scope) {
	constexpr int MostObjects = 5000, Deepest = 60; // no honest template comes near
	try {
		// Counts calls, so an included template adds one although it fills the same object. After
		// an error the depth stays raised, which doesn't matter as the build is over.
		if (++depth > Deepest || ++objects > MostObjects) throw std::runtime_error("too many objects");
		if (!json.is_object()) throw std::runtime_error("expected an object, found " + json.dump().substr(0, 60));
		FillParts(object, json, scope);
		--depth;
	} catch (const PlacedError&) { throw; } catch (const std::exception& error) {
		throw PlacedError(scope.file, object, error);
	}
}

void TemplateBuilder::FillParts(Object& object, const Json& json, const Scope& scope) {
	const TemplateFile* part = json.contains("is") ? &Include(object, json, scope) : nullptr;
	Json own = Json::object();
	// Arguments for the included template stand among these keys too. Include has handed them
	// over, so they mustn't be taken for fields.
	for (auto& [key, value] : json.items())
		if (!IsComponent(key) && key != "is" && key != "with" && key != "children" && !(part && part->arguments.contains(key)))
			own[key] = scope.Filled(value);
	FillObject(object, own);
	for (auto& [key, value] : json.items())
		if (IsComponent(key)) FillComponent(object, key, value, scope);

	// Comes before the children, so it reaches what the included template made and not the objects
	// listed under "children".
	if (auto with = json.find("with"); with != json.end())
		for (auto& [name, changes] : with->items()) {
			Object* changed = object.Find(name);
			if (!changed) throw std::runtime_error("there is no " + name + " to change");
			Fill(*changed, changes, scope);
		}
	if (auto children = json.find("children"); children != json.end()) {
		// An included template says where children belong by having an object called "content".
		Object* content = part ? object.Find("content") : nullptr;
		for (auto& child : *children) Fill(*(content ? content : &object)->NewChild(""), child, scope);
	}
}

const TemplateFile& TemplateBuilder::Include(Object& object, const Json& json, const Scope& scope) {
	std::string name = scope.Filled(json["is"]).get<std::string>();
	const TemplateFile& part = TemplateFile::Included(name);
	// Goes out through the templates that are being filled; starting one of them again would never
	// end.
	for (const Scope* around = &scope; around; around = around->includer)
		if (&around->file == &part) throw std::runtime_error(name + " includes itself");
	// Told by the address, so the JSON must get here as a reference, not as a copy. In that case
	// arguments given to this template go on to the other one, unless a key here sets them.
	bool handsOn = &json == &scope.file.json; // the whole template starts from this one
	Json arguments = Json::object();
	for (auto& argument : part.arguments) {
		if (auto own = json.find(argument); own != json.end())
			arguments[argument] = scope.Filled(*own);
		else if (const Json* given = handsOn ? scope.Argument(argument) : nullptr)
			arguments[argument] = *given;
	}
	object.name = LastPart(name);
	// The same object is filled, so the part's root and this object are one.
	Fill(object, part.json, {part, arguments, &scope});
	return part;
}

void TemplateBuilder::FillComponent(Object& object, const std::string& name, const Json& json, const Scope& scope) {
	const ComponentClass& wanted = ComponentClass::Named(name);
	Component* component = nullptr; // an included template may have it: then only its fields change
	for (auto& present : object.Components()) {
		Component& one = *present;
		if (wanted.type == typeid(one)) component = &one;
	}
	if (!component) component = AddComponent(object, wanted, scope.file);
	// Children begin nameless; where neither their keys nor an included template gave a name, the
	// first component does.
	if (object.name.empty()) object.name = name;

	FieldList fields(*component);
	// The short form: a plain value goes to the first field.
	if (!json.is_object()) {
		if (!fields.size()) throw std::runtime_error(name + " has no fields");
		return FillField(*component, fields[0], scope.Filled(json));
	}
	for (auto& [key, value] : json.items()) {
		const FieldList::Entry* field = fields.Find(key);
		if (!field) throw std::runtime_error(name + " has no field " + key);
		FillField(*component, *field, scope.Filled(value));
	}
}

Component* TemplateBuilder::AddComponent(Object& object, const ComponentClass& wanted, const TemplateFile& file) {
	std::unique_ptr<Component> made = wanted.make();
	if (!made) throw std::runtime_error("nothing can be just a " + std::string(wanted.name));
	Component* component = object.Attach(std::move(made));
	// Each reference gets a wire, whether the template mentions it or not; an unmentioned one
	// looks for an object with the field's name.
	for (auto& field : FieldList(*component))
		if (field.type->IsReference()) {
			wires.push_back({component, field, &file, std::nullopt});
			wiredNames[&object].push_back(field.name);
		}
	return component;
}

void TemplateBuilder::FillField(Component& component, const FieldList::Entry& field, const Json& json) {
	std::string where = std::string(ComponentClass::Of(component).name) + "." + std::string(field.name);
	if (!field.type->IsReference()) {
		ReadValue(json, field.value, *field.type, where);
		if (json.is_structured()) RefuseUnknown(json, WriteValue(field.value, *field.type), where);
		return;
	}
	if (!json.is_string() && !json.is_null()) throw std::runtime_error(where + ": expected an object's name");
	// AddComponent made this wire. Setting it again replaces the target, so an includer overrules
	// the part.
	auto wire = std::find_if(
		wires.rbegin(), wires.rend(), [&](auto& w) { return w.component == &component && w.field.name == field.name; });
	wire->target = json;
}

// ---- wiring

// Points a reference to the object, or to its component of the wanted class.
static void Point(void* reference, const Type& type, Object& target) {
	if (type.className == NameOf<Object>()) return type.point(reference, &target, target);
	const ComponentClass& wanted = ComponentClass::Named(type.className);
	for (auto& component : target.Components())
		if (void* found = wanted.cast(component.get())) return type.point(reference, found, *component);
	throw std::runtime_error("the object " + target.name + " has no " + std::string(type.className));
}

void TemplateBuilder::Connect(const Wire& wire) const {
	if (wire.target && wire.target->is_null()) return;
	auto& [name, value, type] = wire.field;
	try {
		Object* target = Target(wire);
		if (type->kind == Type::Kind::Reference) return Point(value, *type, *target);
		// A list takes the target's children in their order, and one that doesn't fit fails the
		// build.
		type->clear(value);
		for (auto& child : target->Children()) Point(type->add(value, ""), *type->inner(), *child);
	} catch (const std::exception& error) { throw PlacedError(*wire.file, *wire.component->object, error); }
}

Object* TemplateBuilder::Target(const Wire& wire) const {
	std::string name = wire.target ? wire.target->get<std::string>() : std::string(wire.field.name);
	Object* own = wire.component->object;
	Object* target = wire.target ? own->Find(name) : Nearest(*own, name);
	// A given name is sought below the component's object, then below each ancestor in turn. The
	// root has no parent yet, so the search can't leave the template.
	for (Object* around = own->Parent(); wire.target && !target && around; around = around->Parent()) target = around->Find(name);
	if (!target) throw std::runtime_error("no object is called " + name + "; the template must say null if it may be missing");
	return target;
}

// Doesn't look into parts that have a reference of this name themselves: they keep their own.
Object* TemplateBuilder::Nearest(Object& from, std::string_view name) const {
	auto keepsOwn = [&](const Object* object) {
		auto names = wiredNames.find(object);
		return names != wiredNames.end() && Contains(names->second, name);
	};
	// Goes level by level, so the closest match wins. The list grows while it is walked, hence the
	// index. The start is exempt from the skipping, as its own component is the one that asks.
	std::vector<Object*> line{&from};
	for (size_t i = 0; i < line.size(); ++i) {
		if (line[i]->name == name) return line[i];
		if (i && keepsOwn(line[i])) continue;
		for (auto& child : line[i]->Children()) line.push_back(child.get());
	}
	return nullptr;
}

// ---- what others call

std::unique_ptr<Object> Templates::Build(const std::string& path, const std::string& arguments) {
	std::unique_ptr<Object> built;
	// `built` is set only when everything is done, so a failure leaves it empty.
	Guarded(
		nullptr, "template", [&] { built = TemplateBuilder().Build(path, ParseJson(arguments, "the arguments of " + path)); });
	return built;
}
void Templates::Forget() { TemplateFile::Forget(); }
Object* Templates::Open(const std::string& path, Object& parent, const std::string& arguments) {
	auto built = Build(path, arguments);
	return built ? parent.Adopt(std::move(built)) : nullptr;
}

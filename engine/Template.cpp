#include "engine/Template.h"
#include <set>
#include "engine/Assets.h"
#include "engine/Json.h"
#include "engine/Log.h"

using Templates::ComponentClass;

// Templates may come from outside: what no honest one reaches is refused.
constexpr int MostObjects = 5000, DeepestObject = 60;
constexpr size_t LongestText = 10000;

// ---- component classes

static std::unordered_map<std::type_index, ComponentClass>& Classes() {
	static std::unordered_map<std::type_index, ComponentClass> classes;
	return classes;
}
static std::unordered_map<std::string_view, const ComponentClass*>& ClassesByName() {
	static std::unordered_map<std::string_view, const ComponentClass*> classes;
	return classes;
}
void Templates::AddClass(const ComponentClass& description) {
	auto added = Classes().insert_or_assign(description.type, description).first;
	ClassesByName()[description.name] = &added->second;
}
static const ComponentClass& ClassNamed(std::string_view name) {
	auto found = ClassesByName().find(name);
	if (found == ClassesByName().end()) throw std::runtime_error("no component is called " + std::string(name));
	return *found->second;
}

// Points a reference to this object, or to its component of the wanted class.
static void Point(void* reference, const Type& type, Object& target) {
	if (type.className == "Object") return type.point(reference, &target, target);
	const ComponentClass& wanted = ClassNamed(type.className);
	for (auto& component : target.Components())
		if (void* found = wanted.cast(component.get())) return type.point(reference, found, *component);
	throw std::runtime_error("the object " + target.name + " has no " + std::string(type.className));
}

// ---- files

struct TemplateFile {
	std::string path;
	Json json;
	Json defaults = Json::object();
	std::set<std::string, std::less<>> arguments; // all that it takes
};

// Where a piece of JSON stands, and what its "$names" mean there.
struct Scope {
	const TemplateFile& file;
	const Json& arguments;
	const Scope* includer = nullptr;
	const Json& Value(std::string_view name) const;
};

static const Json& Theme() {
	static const Json theme = [] {
		const char* path = "prefabs/theme.json";
		return Assets::Exists(path) ? ParseJson(Assets::Read(path).value_or("{}"), path) : Json::object();
	}();
	return theme;
}

const Json& Scope::Value(std::string_view name) const {
	for (const Json* values : {&arguments, &file.defaults, &Theme()})
		if (auto found = values->find(name); found != values->end()) return *found;
	throw std::runtime_error("nobody gives $" + std::string(name));
}

// The name behind the dollar, like "colour" in "button-$colour"; empty for an amount like "$5".
static std::string_view NameBehind(std::string_view text, size_t dollar) {
	auto letter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
	size_t end = dollar + 1;
	while (end < text.size() && (letter(text[end]) || (end > dollar + 1 && text[end] >= '0' && text[end] <= '9'))) ++end;
	return text.substr(dollar + 1, end - dollar - 1);
}

// What was inserted isn't looked through again: an argument may hold a dollar.
static Json FilledText(const std::string& text, const Scope& scope) {
	std::string filled;
	size_t done = 0;
	for (size_t dollar = text.find('$'); dollar != text.npos; dollar = text.find('$', dollar + 1)) {
		std::string_view name = NameBehind(text, dollar);
		if (name.empty()) continue;
		const Json& value = scope.Value(name);
		if (name.size() + 1 == text.size()) return value;
		filled.append(text, done, dollar - done);
		filled += value.is_string() ? value.get_ref<const std::string&>() : value.dump();
		done = dollar + 1 + name.size();
		if (filled.size() > LongestText) throw std::runtime_error("the text of " + text + " is too long");
	}
	return filled.append(text, done);
}
static Json Filled(const Json& json, const Scope& scope) {
	if (json.is_string()) return FilledText(json.get_ref<const std::string&>(), scope);
	if (!json.is_structured()) return json;
	Json filled = json;
	for (Json& item : filled) {
		bool text = item.is_string();
		item = Filled(item, scope);
		if (text && item.is_structured())
			throw std::runtime_error("a list can't be inserted into a list"); // lists would double and double
	}
	return filled;
}

static void CollectArguments(const Json& json, TemplateFile& file) {
	if (json.is_string()) {
		const std::string& text = json.get_ref<const std::string&>();
		for (size_t dollar = text.find('$'); dollar != text.npos; dollar = text.find('$', dollar + 1))
			if (std::string_view name = NameBehind(text, dollar); !name.empty() && !Theme().contains(name))
				file.arguments.emplace(name);
	}
	if (json.is_structured())
		for (auto& item : json) CollectArguments(item, file);
}

static std::unique_ptr<TemplateFile> ReadFile(const std::string& path) {
	if (!Assets::Exists(path + ".json")) throw std::runtime_error("there is no template " + path);
	auto file = std::make_unique<TemplateFile>(path, ParseJson(Assets::Read(path + ".json").value_or(""), path));
	if (!file->json.is_object()) throw std::runtime_error(path + " is no object");
	if (auto defaults = file->json.find("defaults"); defaults != file->json.end()) {
		const TemplateFile none;
		file->defaults = Filled(*defaults, {none, none.defaults});
		file->json.erase(defaults);
	}
	for (auto& [name, value] : file->defaults.items()) file->arguments.insert(name);
	CollectArguments(file->json, *file);
	return file;
}
static const TemplateFile& FileAt(const std::string& path) {
	static std::unordered_map<std::string, std::unique_ptr<TemplateFile>> files;
	auto& file = files[path];
	if (!file) file = ReadFile(path);
	return *file;
}

// ---- building

// The fields of an object or a component.
struct FieldList final : FieldVisitor {
	struct Entry {
		std::string_view name;
		void* value;
		const Type* type;
	};
	std::vector<Entry> entries;
	template <class T> explicit FieldList(T& owner) { owner.EachField(*this); }
	void Field(std::string_view name, void* value, const Type& type) override { entries.push_back({name, value, &type}); }
	const Entry& operator[](std::string_view name) const {
		for (auto& entry : entries)
			if (entry.name == name) return entry;
		throw std::runtime_error("there is no field " + std::string(name));
	}
};

// An error that already says where it happened.
struct PlacedError : std::runtime_error {
	using runtime_error::runtime_error;
};
static PlacedError Placed(const TemplateFile& file, const Object& object, const std::exception& error) {
	return PlacedError(file.path + ": " + object.Path() + ": " + error.what());
}

class TemplateBuilder {
public:
	std::unique_ptr<Object> Build(const std::string& path, const Json& arguments);

private:
	// A reference that waits until all objects are there.
	struct Wire {
		Component* component;
		FieldList::Entry field;
		const TemplateFile* file;
		std::optional<Json> target; // what the template says about it
	};
	void Fill(Object& object, const Json& json, const Scope& scope);
	void FillSelf(Object& object, const Json& json, const Scope& scope);
	const TemplateFile& Include(Object& object, const Json& json, const Scope& scope);
	void FillComponent(Object& object, const std::string& name, const Json& json, const Scope& scope);
	void FillField(Component& component, const FieldList::Entry& field, const Json& json, const std::string& className);
	Object* Nearest(Object& from, std::string_view name) const;
	void Connect(const Wire& wire) const;

	int objects = 0, depth = 0;
	std::vector<Wire> wires;
};

static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

std::unique_ptr<Object> TemplateBuilder::Build(const std::string& path, const Json& arguments) {
	const TemplateFile& file = FileAt(path);
	for (auto& [name, value] : arguments.items())
		if (!file.arguments.contains(name)) throw std::runtime_error(path + " takes no argument " + name);
	auto root = std::make_unique<Object>(LastPart(path));
	Fill(*root, file.json, {file, arguments});
	for (auto& wire : wires) try {
			Connect(wire);
		} catch (const std::exception& error) { throw Placed(*wire.file, *wire.component->object, error); }
	root->name = LastPart(path) + "(Clone)";
	return root;
}

void TemplateBuilder::Fill(Object& object, const Json& json, const Scope& scope) {
	try {
		if (++depth > DeepestObject || ++objects > MostObjects) throw std::runtime_error("too many objects");
		FillSelf(object, json, scope);
		--depth;
	} catch (const PlacedError&) { throw; } catch (const std::exception& error) {
		throw Placed(scope.file, object, error);
	}
}

const TemplateFile& TemplateBuilder::Include(Object& object, const Json& json, const Scope& scope) {
	std::string path = Filled(json["is"], scope).get<std::string>();
	const TemplateFile& part = FileAt(path.find('/') == path.npos ? "prefabs/parts/" + path : path);
	for (const Scope* around = &scope; around; around = around->includer)
		if (&around->file == &part) throw std::runtime_error(path + " includes itself");
	Json arguments = Json::object();
	for (auto& [key, value] : json.items())
		if (part.arguments.contains(key)) arguments[key] = Filled(value, scope);
	Fill(object, part.json, {part, arguments, &scope});
	return part;
}

// One direction of an object's place, with the keys that describe it.
struct Axis {
	float Vec2::*along;
	const char *low, *high, *length, *middle;
};
constexpr Axis Axes[] = {{&Vec2::x, "left", "right", "width", "x"}, {&Vec2::y, "bottom", "top", "height", "y"}};

static bool IsPlace(const std::string& key) {
	for (auto& axis : Axes)
		if (key == axis.low || key == axis.high || key == axis.length || key == axis.middle) return true;
	return false;
}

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
	if (middle ? low || high : low && high && length)
		throw std::runtime_error(std::string("too many of left, right, width and x, or of bottom, top, height and y"));

	float &at = object.at.*axis.along, &size = object.size.*axis.along, pivot = object.pivot.*axis.along;
	float &from = object.anchorMin.*axis.along, &to = object.anchorMax.*axis.along;
	float oldLow = at - size * pivot, oldHigh = -at - size * (1 - pivot);
	if (from != to && !length && !middle) { // the other edge stays
		if (!low) low = oldLow;
		if (!high) high = oldHigh;
	} else if (from == to && !low && !high && !middle) {
		if (from == 0) low = oldLow;
		if (from == 1) high = oldHigh;
	}
	if (length) size = *length;
	if (low && high) {
		from = 0, to = 1;
		size = -*low - *high;
		at = *low * (1 - pivot) - *high * pivot;
	} else if (low) {
		from = to = 0;
		at = *low + size * pivot;
	} else if (high) {
		from = to = 1;
		at = -*high - size * (1 - pivot);
	} else if (middle || from != to) {
		from = to = .5f;
		at = middle.value_or(0);
	}
}

static void FillObject(Object& object, const Json& json) {
	FieldList fields(object);
	for (auto& [key, value] : json.items()) {
		if (key == "active")
			object.SetActive(value.get<bool>());
		else if (!IsPlace(key))
			ReadValue(value, fields[key].value, *fields[key].type, key);
	}
	for (auto& axis : Axes) Place(object, json, axis);
}

void TemplateBuilder::FillSelf(Object& object, const Json& json, const Scope& scope) {
	if (!json.is_object()) throw std::runtime_error("expected an object, found " + json.dump().substr(0, 60));
	const TemplateFile* part = json.contains("is") ? &Include(object, json, scope) : nullptr;
	auto isComponent = [](const std::string& key) { return key[0] >= 'A' && key[0] <= 'Z'; };
	Json own = Json::object();
	for (auto& [key, value] : json.items())
		if (!isComponent(key) && key != "is" && key != "with" && key != "children" && !(part && part->arguments.contains(key)))
			own[key] = Filled(value, scope);
	FillObject(object, own);
	for (auto& [key, value] : json.items())
		if (isComponent(key)) FillComponent(object, key, value, scope);
	if (auto with = json.find("with"); with != json.end())
		for (auto& [name, changes] : with->items()) {
			Object* changed = object.Find(name);
			if (!changed) throw std::runtime_error("there is no " + name + " to change");
			Fill(*changed, changes, scope);
		}
	if (auto children = json.find("children"); children != json.end()) {
		Object* content = part ? object.Find("content") : nullptr;
		for (auto& child : *children) Fill(*(content ? content : &object)->NewChild(""), child, scope);
	}
}

void TemplateBuilder::FillComponent(Object& object, const std::string& name, const Json& json, const Scope& scope) {
	const ComponentClass& wanted = ClassNamed(name);
	Component* component = nullptr; // an included template may have it: then only its fields change
	for (auto& present : object.Components())
		if (wanted.type == typeid(*present)) component = present.get();
	bool added = !component;
	if (added) {
		std::unique_ptr<Component> made = wanted.make();
		if (!made) throw std::runtime_error("a " + name + " can't stand for itself");
		component = object.Attach(std::move(made));
	}

	FieldList fields(*component);
	if (added)
		for (auto& field : fields.entries)
			if (field.type->IsReference()) wires.push_back({component, field, &scope.file, std::nullopt});
	if (json.is_object())
		for (auto& [key, value] : json.items()) FillField(*component, fields[key], Filled(value, scope), name);
	else if (!fields.entries.empty())
		FillField(*component, fields.entries[0], Filled(json, scope), name);
	else
		throw std::runtime_error(name + " has no fields");
}

void TemplateBuilder::FillField(
	Component& component, const FieldList::Entry& field, const Json& json, const std::string& className) {
	if (!field.type->IsReference()) return ReadValue(json, field.value, *field.type, className + "." + std::string(field.name));
	if (!json.is_string() && !json.is_null())
		throw std::runtime_error(className + "." + std::string(field.name) + ": expected an object's name");
	for (auto& wire : wires)
		if (wire.component == &component && wire.field.name == field.name) wire.target = json;
}

// ---- wiring

// Parts that wire this name for themselves keep their own.
Object* TemplateBuilder::Nearest(Object& from, std::string_view name) const {
	std::vector<const Object*> closed;
	for (auto& wire : wires)
		if (wire.field.name == name && wire.component->object != &from) closed.push_back(wire.component->object);
	std::vector<Object*> line{&from};
	for (size_t i = 0; i < line.size(); ++i) {
		if (line[i]->name == name) return line[i];
		if (std::find(closed.begin(), closed.end(), line[i]) != closed.end()) continue;
		for (auto& child : line[i]->Children()) line.push_back(child.get());
	}
	return nullptr;
}

void TemplateBuilder::Connect(const Wire& wire) const {
	auto& [name, value, type] = wire.field;
	if (wire.target && wire.target->is_null()) return;
	std::string wanted = wire.target ? wire.target->get<std::string>() : std::string(name);
	Object* target = wire.target ? nullptr : Nearest(*wire.component->object, name);
	if (wire.target)
		for (Object* around = wire.component->object; around && !target; around = around->Parent()) target = around->Find(wanted);
	if (!target)
		throw std::runtime_error(std::string(name) + ": no object is called " + wanted + " (null, if it may be missing)");
	if (type->kind == Type::Kind::Reference) return Point(value, *type, *target);
	type->clear(value);
	for (auto& child : target->Children()) Point(type->add(value, ""), *type->inner(), *child);
}

// ---- copying

class ObjectCopier {
public:
	std::unique_ptr<Object> Copy(Object& original);
	void FillComponents();

private:
	void Redirect(void* reference, const Type& type) const;
	std::unordered_map<uint32_t, Mortal*> twins; // by the original's slot
	std::vector<std::pair<Component*, Component*>> components;
};

std::unique_ptr<Object> ObjectCopier::Copy(Object& original) {
	auto copy = std::make_unique<Object>();
	FieldList from(original), to(*copy);
	for (size_t i = 0; i < from.entries.size(); ++i) from.entries[i].type->copy(to.entries[i].value, from.entries[i].value);
	copy->SetActive(original.Active());
	twins[original.slot] = copy.get();
	for (auto& component : original.Components()) {
		auto known = Classes().find(typeid(*component));
		if (known == Classes().end()) throw std::runtime_error(original.Path() + " has a component that templates don't know");
		Component* twin = copy->Attach(known->second.make());
		twins[component->slot] = twin;
		components.emplace_back(component.get(), twin);
	}
	for (auto& child : original.Children()) copy->Adopt(Copy(*child));
	return copy;
}

// References to things outside of what is copied stay shared.
void ObjectCopier::Redirect(void* reference, const Type& type) const {
	auto twin = twins.find(type.slot(reference));
	if (twin == twins.end()) return;
	void* target = type.className == "Object" ? static_cast<Object*>(twin->second)
											  : ClassNamed(type.className).cast(static_cast<Component*>(twin->second));
	type.point(reference, target, *twin->second);
}

void ObjectCopier::FillComponents() {
	for (auto& [original, copy] : components) {
		FieldList from(*original), to(*copy);
		for (size_t i = 0; i < from.entries.size(); ++i) {
			auto& [name, value, type] = to.entries[i];
			type->copy(value, from.entries[i].value);
			if (!type->IsReference()) continue;
			if (type->kind == Type::Kind::Reference)
				Redirect(value, *type);
			else
				for (size_t n = 0; n < type->count(value); ++n) Redirect(type->item(value, n), *type->inner());
		}
	}
}

// ---- what others call

std::unique_ptr<Object> Templates::Build(const std::string& path, const std::string& arguments) {
	std::unique_ptr<Object> built;
	Guarded(
		nullptr, "template", [&] { built = TemplateBuilder().Build(path, ParseJson(arguments, "the arguments of " + path)); });
	return built;
}
Object* Templates::Open(const std::string& path, Object& parent, const std::string& arguments) {
	auto built = Build(path, arguments);
	return built ? parent.Adopt(std::move(built)) : nullptr;
}
Object* Templates::Clone(Object& original, Object& parent) {
	std::unique_ptr<Object> copy;
	Guarded(&original, "clone", [&] {
		ObjectCopier copier;
		auto whole = copier.Copy(original);
		copier.FillComponents();
		copy = std::move(whole);
	});
	return copy ? parent.Adopt(std::move(copy)) : nullptr;
}

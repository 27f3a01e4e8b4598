// How each C++ type of a field becomes a Type. Part of Fields.h.
#pragma once
#include <charconv>

namespace detail {
template <class T> struct IsVector : std::false_type {};
template <class T> struct IsVector<std::vector<T>> : std::true_type {};
template <class T> struct IsOptional : std::false_type {};
template <class T> struct IsOptional<std::optional<T>> : std::true_type {};
template <class T> struct IsShared : std::false_type {};
template <class T> struct IsShared<std::shared_ptr<T>> : std::true_type {};
template <class T> struct IsRef : std::false_type {};
template <class T> struct IsRef<Ref<T>> : std::true_type { using Target = T; };
// Anything with a mapped_type counts, so ordered and unordered maps take the same path.
template <class T>
concept IsMap = requires {
	typename T::mapped_type;
};

// Turns the text of a key into a map's key type. On false the entry must not be made, which is why
// DescribeMap then gives null.
template <class K> bool KeyFromText(const std::string& text, K& key) {
	if constexpr (std::is_enum_v<K>) {
		// The value K{} only picks the right NamesOf by its type.
		std::optional<int> number = EnumNumber(NamesOf(K{}), text);
		if (number) key = static_cast<K>(*number);
		return number.has_value();
	} else if constexpr (std::is_integral_v<K>) {
		auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
		// The whole text has to be the number: "12" is taken, but "12a" stops at the a and is
		// refused, as is a number too large for K.
		return error == std::errc() && end == text.data() + text.size();
	} else {
		key = text;
		return true;
	}
}
template <class K> std::string KeyToText(const K& key) {
	if constexpr (std::is_enum_v<K>)
		return ToName(key);
	else if constexpr (std::is_integral_v<K>)
		return std::to_string(key);
	else
		return key;
}

template <class T> void DescribeList(Type& type) {
	type.kind = Type::Kind::List;
	type.inner = TypeOf<typename T::value_type>;
	type.count = [](const void* p) { return static_cast<const T*>(p)->size(); };
	type.clear = [](void* p) { static_cast<T*>(p)->clear(); };
	// The address holds only until the vector grows, and the index has to be below count.
	type.item = [](void* p, size_t i) -> void* { return &(*static_cast<T*>(p))[i]; };
	// A list has no keys, so the text is ignored. Growing may move the elements: addresses handed
	// out earlier are void after this.
	type.add = [](void* p, const std::string&) -> void* { return &static_cast<T*>(p)->emplace_back(); };
}
template <class T> void DescribeMap(Type& type) {
	type.kind = Type::Kind::Map;
	type.inner = TypeOf<typename T::mapped_type>;
	type.count = [](const void* p) { return static_cast<const T*>(p)->size(); };
	type.clear = [](void* p) { static_cast<T*>(p)->clear(); };
	type.add = [](void* p, const std::string& text) -> void* {
		typename T::key_type key{};
		// The brackets make the entry if it is new and find it if it is there, so a key that comes
		// twice gets the same value's address both times.
		return KeyFromText(text, key) ? &(*static_cast<T*>(p))[key] : nullptr;
	};
	// These functions are plain pointers and can't capture anything. What the visitor needs
	// travels through context, which is handed on untouched.
	type.eachEntry = [](void* p, void* context, void (*visit)(void*, const std::string&, void*)) {
		for (auto& [key, value] : *static_cast<T*>(p)) visit(context, KeyToText(key), &value);
	};
}
// An optional or a shared pointer: holds one value or none.
template <class T> void DescribeOptional(Type& type) {
	type.kind = Type::Kind::Optional;
	// Following the holder with * gives the value type for an optional and a shared pointer alike.
	type.inner = TypeOf<std::remove_cvref_t<decltype(*std::declval<T&>())>>;
	// The count is 0 or 1.
	type.count = [](const void* p) -> size_t { return static_cast<bool>(*static_cast<const T*>(p)); };
	type.clear = [](void* p) { static_cast<T*>(p)->reset(); };
	// Only allowed while count gives 1, since an empty holder has nothing to point at.
	type.item = [](void* p, size_t) -> void* { return &**static_cast<T*>(p); };
	type.add = [](void* p, const std::string&) -> void* {
		// A shared pointer gets a new object instead of a changed old one, so other owners of the
		// old object keep it as it was.
		T& holder = *static_cast<T*>(p);
		if constexpr (IsShared<T>::value)
			holder = std::make_shared<typename T::element_type>();
		else
			holder.emplace();
		return &*holder;
	};
}

// Fills in only the functions that suit T; the others stay null, so callers have to look at kind
// first. The first test that fits decides, and a type that fits none is a record and needs an
// EachField.
template <class T> Type Describe() {
	using K = Type::Kind;
	Type type;
	// Plain assignment: a copied vector has its own elements, but a copied shared pointer leads to
	// the same object.
	type.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
	if constexpr (std::is_same_v<T, bool>)
		type.kind = K::Bool;
	else if constexpr (std::is_same_v<T, int>)
		type.kind = K::Int;
	else if constexpr (std::is_same_v<T, int64_t>)
		type.kind = K::Long;
	else if constexpr (std::is_same_v<T, float>)
		type.kind = K::Float;
	else if constexpr (std::is_same_v<T, double>)
		type.kind = K::Double;
	else if constexpr (std::is_same_v<T, std::string>)
		type.kind = K::Text;
	else if constexpr (std::is_same_v<T, JsonText>)
		type.kind = K::Json;
	else if constexpr (std::is_enum_v<T>) {
		type.kind = K::Enum;
		type.names = NamesOf(T{});
		type.number = [](const void* p) { return static_cast<int>(*static_cast<const T*>(p)); };
		type.setNumber = [](void* p, int n) { *static_cast<T*>(p) = static_cast<T>(n); };
	} else if constexpr (IsRef<T>::value) {
		type.kind = K::Reference;
		type.className = NameOf<typename IsRef<T>::Target>();
		type.point = [](void* p, void* target, const Mortal& life) { static_cast<T*>(p)->Point(target, life); };
		type.slot = [](const void* p) { return static_cast<const T*>(p)->Slot(); };
	} else if constexpr (IsVector<T>::value)
		DescribeList<T>(type);
	else if constexpr (IsMap<T>)
		DescribeMap<T>(type);
	else if constexpr (IsOptional<T>::value || IsShared<T>::value)
		DescribeOptional<T>(type);
	else if constexpr (requires(T value, std::string text) { FromText(text, value); }) {
		// Any type with a FromText of its own lands here, Vec2 and Colour for example. That
		// function has to be declared where the type is, or T would be taken for a record.
		type.kind = K::AsText;
		type.fromText = [](void* p, const std::string& text) { return FromText(text, *static_cast<T*>(p)); };
		type.toText = [](const void* p) { return ToText(*static_cast<const T*>(p)); };
	} else
		type.fields = [](void* p, FieldVisitor& visitor) { static_cast<T*>(p)->EachField(visitor); };
	return type;
}
}

// Each T has one description, made at the first call and kept for good, so its address can be
// stored. Inner types are stored as functions and not called here, which lets a record hold a list
// of its own kind without going round in circles.
template <class T> const Type* TypeOf() {
	static const Type type = detail::Describe<T>();
	return &type;
}

// Takes the next name off a list like "a, b, c".
std::string_view NextName(std::string_view& names);
template <class... T> void FieldVisitor::All([[maybe_unused]] std::string_view names, T&... members) {
	(Field(NextName(names), &members, *TypeOf<T>()), ...);
}

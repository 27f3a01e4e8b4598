#pragma once
#include <type_traits>
#include "engine/Preferences.h"

// One number or text that this device remembers, in a preference entry of its own. The server never gets it with the save.
template <class T> struct DeviceValue {
	const char* entry;
	T missing{};                       // also stands for an empty text
	void (*onSet)(const T&) = nullptr; // who else wants to know

	T Get() const {
		if constexpr (std::is_same_v<T, int>)
			return Preferences::GetInt(entry, missing);
		else {
			std::string text = Preferences::GetText(entry);
			return text.empty() ? missing : text;
		}
	}
	void Set(const T& value) const {
		if constexpr (std::is_same_v<T, int>)
			Preferences::SetInt(entry, value);
		else
			Preferences::SetText(entry, value);
		if (onSet) onSet(value);
	}
};

/*
 * Splits UTF-8 into letters with utf8proc and counts UTF-16 units; the letters' bytes are views
 * into the given text.
 */
#include "engine/Utf8.h"
#include <utf8proc.h>

std::vector<Utf8::Letter> Utf8::Letters(std::string_view text) {
	std::vector<Letter> letters;
	auto* bytes = reinterpret_cast<const uint8_t*>(text.data());
	for (size_t at = 0; at < text.size();) {
		utf8proc_int32_t code;
		auto length = utf8proc_iterate(bytes + at, static_cast<utf8proc_ssize_t>(text.size() - at), &code);
		if (length > 0) letters.push_back({code, text.substr(at, static_cast<size_t>(length))});
		// An error gives a negative length: skip one byte and try again.
		at += static_cast<size_t>(std::max<utf8proc_ssize_t>(length, 1));
	}
	return letters;
}

int Utf8::Units(std::string_view text) {
	int units = 0;
	// Four-byte letters begin with 0xF0 or more and count twice.
	for (unsigned char byte : text) units += BeginsLetter(static_cast<char>(byte)) + (byte >= 0xF0);
	return units;
}

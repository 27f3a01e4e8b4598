// What happened, for whoever looks for a fault: on the terminal, and kept for tests and reports.
#pragma once
#include <string>
#include <vector>

class Object;

namespace Log {
void Info(const std::string& text);
void Error(const std::string& text);
// The errors since the start or the last clearing, the newest last; no more than a thousand are kept.
const std::vector<std::string>& Errors();
void ClearErrors();
}

// Says which object an exception came from.
void LogException(const Object* where, const char* what, const char* message);

// Runs a piece of the game's code. An exception is logged with the object's path and ends only that piece.
template <class F> void Guarded(const Object* where, const char* what, F&& code) {
	try {
		code();
	} catch (const std::exception& e) { LogException(where, what, e.what()); }
}

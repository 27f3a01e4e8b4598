/*
 * Prints messages to stderr and keeps the errors in memory, with one lock so that threads take
 * turns.
 */
#include "engine/Log.h"
#include <cstdio>
#include <mutex>
#include "engine/Object.h"

static std::vector<std::string> errors;
static std::mutex lock; // downloads and unpacking report from threads of their own

void Log::Info(const std::string& text) {
	std::lock_guard guard(lock);
	fprintf(stderr, "%s\n", text.c_str());
}
void Log::Error(const std::string& text) {
	std::lock_guard guard(lock);
	fprintf(stderr, "error: %s\n", text.c_str());
	// The first thousand stay; later ones are only printed.
	if (errors.size() < 1000) errors.push_back(text);
}
const std::vector<std::string>& Log::Errors() { return errors; }
void Log::ClearErrors() { errors.clear(); }

void LogException(const Object* where, const char* what, const char* message) {
	// Without an object the line starts with `what`.
	Log::Error((where ? where->Path() + " " : "") + what + ": " + message);
}

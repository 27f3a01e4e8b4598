// Only for .cpp files that walk JSON themselves; records are read and written through Fields.h.
#pragma once
#include <nlohmann/json.hpp>
#include "engine/Fields.h"

using Json = nlohmann::ordered_json;

// Reads text that may hold comments. Broken text, or nesting deeper than any honest file has, throws an error that names the file.
Json ParseJson(std::string_view text, const std::string& file);
// `where` names the file and the field for errors.
void ReadValue(const Json& json, void* value, const Type& type, const std::string& where, Lists lists = Lists::Replace);
Json WriteValue(const void* value, const Type& type);
// For what people write by hand: `known` is what came of it. A misspelt key would change nothing and say nothing.
void RefuseUnknown(const Json& read, const Json& known, const std::string& where);

#pragma once
#include <set>
#include "engine/Json.h"

// A template as it stands in its file. Read once, unless it is forgotten.
struct TemplateFile {
	std::string path;
	Json json;
	Json defaults = Json::object();               // of its arguments
	std::set<std::string, std::less<>> arguments; // all that it takes

	// A missing or broken one throws an error.
	static const TemplateFile& At(const std::string& path);
	static void Forget(); // all
	// What "is" names: "Popup" is prefabs/parts/Popup, a longer path is given whole.
	static const TemplateFile& Included(const std::string& name);
};

// Where a piece of JSON stands, and what "$colour" means there.
struct TemplateScope {
	const TemplateFile& file;
	const Json& arguments;
	const TemplateScope* includer = nullptr;

	// The piece with its "$names" replaced by arguments and values of the theme.
	Json Filled(const Json& json) const;
	const Json* Argument(std::string_view name) const; // given, or by default; none if neither

private:
	const Json& Value(std::string_view name) const;
	Json FilledText(const std::string& text) const;
};

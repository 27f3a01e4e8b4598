#pragma once
#include <set>
#include "engine/Json.h"

// A template as it stands in its file. Read once.
struct TemplateFile {
	std::string path;
	Json json;
	Json defaults = Json::object();               // of its arguments
	std::set<std::string, std::less<>> arguments; // all that it takes

	static const TemplateFile& At(const std::string& path); // a missing or broken one throws an error
	static std::string PathOf(const std::string& is) { return is.find('/') == is.npos ? "prefabs/parts/" + is : is; }
};

// Where a piece of JSON stands, and what "$colour" means there.
struct TemplateScope {
	const TemplateFile& file;
	const Json& arguments;
	const TemplateScope* includer = nullptr;

	// The piece with its "$names" replaced by arguments and values of the theme.
	Json Filled(const Json& json) const;

private:
	const Json& Value(std::string_view name) const;
	Json FilledText(const std::string& text) const;
};

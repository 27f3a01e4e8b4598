#pragma once
#include <map>
#include <string>
#include <vector>
#include "tools/bake/Picture.h"

using RsvgHandle = struct _RsvgHandle;

// A drawing. What would silently be drawn wrong (a misspelt element or colour, a reference to nothing) is an error with its line.
class Svg {
public:
	Svg(const std::string& text, const std::string& file);

	// An attribute of <svg>: a text, or numbers of which there must be so many.
	std::string Attribute(const std::string& name) const;
	std::vector<float> Numbers(const std::string& name, std::vector<float> otherwise) const;
	// The groups directly below <svg> that have an id: the pieces of a person.
	const std::vector<std::string>& Groups() const { return groups; }
	// The whole, or one group, which stays at its place.
	Picture Draw(float scale = 1, const std::string& group = "") const;

private:
	friend struct SvgReader;
	std::string file;
	std::map<std::string, std::string> attributes;
	std::vector<std::string> groups;
	std::shared_ptr<RsvgHandle> handle;
};

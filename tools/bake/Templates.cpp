/*
 * Writes the templates and scenes and checks on the way that the things they name exist.
 * TemplateFiles lists them; when the step runs, TemplateCheck first collects the known names and
 * then walks through one file after the other. A missing name is reported to the Output and the
 * walk goes on, so that one run can find many.
 */
#include <set>
#include "engine/Json.h"
#include "engine/Rig.h"
#include "tools/bake/Makers.h"

// Finds what a template names and nobody has. Names that depend on arguments are left to the game.
class TemplateCheck {
public:
	TemplateCheck(const Content& content, const std::vector<std::string>& files, Output& to)
		: sprites(SpriteNames(content)), output(to) {
		for (auto& file : files) templates.insert(Small(file));
		// The animations of all rigs go into one set: a name passes if any rig has it, whichever
		// figure asks for it.
		for (auto& rig : content.Files("people", ".json"))
			for (auto& [name, movement] : Rig::Read(content.Read(rig), content.Shown(rig)).animations) movements.insert(name);
		// Keeps the file name only: "people/staff/cook.svg" becomes "cook.svg".
		for (auto& drawing : Drawings(content)) people.insert(drawing.substr(drawing.rfind('/') + 1));
	}

	void Check(const Json& json, const std::string& where) const {
		// Ends the descent at texts, numbers and the like.
		if (!json.is_structured()) return;
		// For an array, items() gives the index as the key, so a place reads like
		// "scene.json.children[2].sprite".
		for (auto& [key, value] : json.items()) {
			std::string place = json.is_array() ? where + "[" + key + "]" : where + "." + key;
			if (key == "is") CheckTemplate(value, place);
			if (value.is_string() && (key == "sprite" || key == "Image" || key == "icon" || key == "Icon"))
				CheckSprite(value, place);
			if (key == "Skeleton") CheckFigure(value, place);
			// What lies below "defaults" isn't looked at.
			if (key != "defaults") Check(value, place);
		}
	}

private:
	// Templates are found without regard to case.
	static std::string Small(std::string text) {
		// std::tolower is undefined for negative values, which a plain char can have in UTF-8
		// text.
		std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
		return text;
	}
	static bool DependsOnArguments(const std::string& name) { return name.find('$') != name.npos; }

	void CheckTemplate(const Json& json, const std::string& where) const {
		// A value that is no text is written out as JSON, so it ends up in the message instead of
		// throwing here.
		std::string name = json.is_string() ? json.get<std::string>() : json.dump();
		// "Button" is looked up as "prefabs/parts/button.json"; a name with a slash is taken as a
		// whole path.
		std::string path = name.find('/') == name.npos ? "prefabs/parts/" + name : name;
		if (!DependsOnArguments(name) && !templates.contains(Small(path + ".json")))
			output.Error(where + ": there is no template " + path);
	}
	void CheckSprite(const std::string& name, const std::string& where) const {
		if (!name.empty() && !DependsOnArguments(name) && !sprites.contains(name))
			output.Error(where + ": there is no picture " + name);
	}

	void CheckFigure(const Json& json, const std::string& where) const {
		// "$" stands for what isn't said. It looks like a name that depends on arguments, so the
		// checks below pass over it. A plain text names the drawing and no animation.
		std::string drawing = json.is_string() ? json.get<std::string>() : json.value("drawing", "$");
		std::string movement = json.is_string() ? "$" : json.value("animation", "$");
		if (!DependsOnArguments(drawing) && !people.contains(drawing + ".svg"))
			output.Error(where + ": there is no drawing of " + drawing);
		if (!DependsOnArguments(movement) && !movements.contains(movement))
			output.Error(where + ": there is no animation " + movement);
	}

	std::set<std::string> templates, sprites, people, movements;
	Output& output;
};

static std::vector<std::string> TemplateFiles(const Content& content) {
	std::vector<std::string> files;
	auto add = [&](const std::string& folder) {
		for (auto& file : content.Files(folder, ".json")) files.push_back(file);
	};
	add("prefabs");
	add("scenes");
	for (auto& hotel : content.Folders("hotels")) {
		add("hotels/" + hotel + "/parts");
		// A hotel may lack a scene, so it is listed only if the file exists.
		if (std::string scene = "hotels/" + hotel + "/scene.json"; std::ranges::count(content.Files(), scene))
			files.push_back(scene);
	}
	return files;
}

// Templates of objects and scenes are shipped as they are, without comments.
std::vector<Step> Templates(const Content& content) {
	std::vector<std::string> files = TemplateFiles(content);
	auto make = [&content, files](Output& output) {
		// Built when the step runs, as it reads all the rigs.
		TemplateCheck check(content, files, output);
		for (auto& file : files)
			output.Guarded([&] {
				// A file that can't be read or parsed throws before it is written, and Guarded
				// lets the next ones go on. A missing name alone doesn't keep it from being
				// written.
				std::string text = content.ReadJson(file);
				check.Check(ParseJson(text, content.Shown(file)), content.Shown(file));
				output.Write(file, text);
			});
		output.summary = std::to_string(files.size()) + " files";
	};
	if (files.empty()) return {};
	std::vector<std::string> inputs = files;
	// The names are checked against these, so the check has to run again when a picture, drawing
	// or rig comes or goes, even if no template changed.
	for (auto folder : {"art", "hotels", "people"})
		for (auto& file : content.Files(folder)) inputs.push_back(file);
	return {{"templates", inputs, make}};
}

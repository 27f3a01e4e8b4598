#pragma once
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// What a step writes, under the paths by which the game opens it: "art/ui.json". Nothing of it shows in the assets before the
// whole step went well.
class Output {
public:
	explicit Output(std::filesystem::path aside) : folder(std::move(aside)) {}

	void Write(const std::string& path, std::string_view bytes);
	// For libraries that write files themselves: where to put this one.
	std::filesystem::path PathOnDisk(const std::string& path);
	// For steps that may find several faults: "content/texts/de/map.json: ...". Throwing reports one and ends the step.
	void Error(const std::string& message) { errors.push_back(message); }
	// An exception in there is such a fault, and the step goes on to find others.
	template <class F> void Guarded(F&& code) {
		try {
			code();
		} catch (const std::exception& e) { Error(e.what()); }
	}

	std::string summary; // shown behind the step's name when it is done: "214 sprites on 2048 x 1400"

private:
	friend class Baker;
	std::filesystem::path folder;
	std::vector<std::string> written, errors;
};

// One thing that bake makes: some files of content/ become some files of the assets. It is done again when one of its inputs
// changed, came or went. Steps run side by side, in no order.
struct Step {
	std::string name;                // "art/ui"
	std::vector<std::string> inputs; // below content/; fonts and the like by their full path
	std::function<void(Output&)> make;
	std::string settings = ""; // whatever else the result depends on
};

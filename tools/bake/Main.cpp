// bake CONTENT ASSETS [SOURCES...]: turns the folder content/ into the files that the game opens.
#include <iostream>
#include "tools/bake/Baker.h"
#include "tools/bake/Makers.h"

int main(int count, char** arguments) try {
	if (count < 3) throw std::runtime_error("usage: bake CONTENT ASSETS [SOURCES...]");
	Content content(arguments[1]);
	std::vector<Step> steps;
	for (auto maker : {Atlases, People, Tables, Templates, Texts}) std::ranges::move(maker(content), std::back_inserter(steps));
	std::erase_if(steps, [](const Step& step) { return step.inputs.empty(); });
	return Baker(content, arguments[2], {arguments + 3, arguments + count}).Run(steps) ? 0 : 1;
} catch (const std::exception& e) {
	std::cerr << "bake: " << e.what() << "\n";
	return 1;
}

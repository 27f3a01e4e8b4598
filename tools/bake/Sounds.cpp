#include <mutex>
#include "tools/bake/Makers.h"
#include "tools/bake/ScorePlayer.h"

// One after the other: the instruments take much memory.
static Recording Play(const Score& score) {
	static std::mutex stage;
	std::lock_guard guard(stage);
	static ScorePlayer player;
	return player.Play(score);
}

// Every score becomes a file that the game can play: content/sounds/ has those of the whole game, a hotel's folder its own.
std::vector<Step> Sounds(const Content& content) {
	std::vector<std::string> folders{"sounds"};
	for (auto& hotel : content.Folders("hotels")) folders.push_back("hotels/" + hotel + "/sounds");
	std::vector<Step> steps;
	for (auto& folder : folders)
		for (auto& file : content.Files(folder, ".json")) {
			std::string path = std::filesystem::path(file).replace_extension();
			auto make = [&content, file, path](Output& output) {
				Score score = ReadScore(content.Read(file), content.Shown(file));
				Recording recording = Play(score);
				recording.Write(output.PathOnDisk(path + ".ogg"));
				if (score.loop) output.summary = std::to_string(recording.Frames() / Recording::Rate) + " seconds";
			};
			steps.push_back({path, {file, ScorePlayer::Soundfont}, make});
		}
	return steps;
}

#pragma once
#include <string>
#include <vector>

// A sound as samples, from the microphone to the file.
struct Recording {
	static constexpr int Rate = 44100;
	std::vector<float> samples; // left, right, left, right…

	size_t Frames() const { return samples.size() / 2; }
	float Peak() const;
	// Lets it die away between these frames, and cuts the silence before and after it.
	void Trim(size_t fadeFrom, size_t fadeTo);
	// Lays what rings on after `frames` over the beginning, so that the sound can be repeated without a gap.
	void CloseLoop(size_t frames);
	// As loud to the ear as all others: music over its whole length, a short sound where it is loudest.
	// False: nothing can be heard.
	bool Level(bool music);
	void Write(const std::string& file) const; // Ogg Vorbis
};

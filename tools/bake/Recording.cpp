/*
 * Makes a finished Ogg Vorbis file out of raw stereo samples. All methods share the one
 * interleaved vector, so a frame's index is doubled to find its left sample, and cuts must fall
 * between frames lest the sides swap. Level belongs after Trim and CloseLoop: both change the
 * samples, and adding the tail can raise the peak that Level has limited.
 */
#include "tools/bake/Recording.h"
#include <algorithm>
#include <cmath>
#include <ebur128.h>
#include <memory>
#include <sndfile.h>
#include <stdexcept>

float Recording::Peak() const {
	float peak = 0;
	for (float sample : samples) peak = std::max(peak, std::abs(sample));
	return peak;
}

void Recording::Trim(size_t fadeFrom, size_t fadeTo) {
	samples.resize(std::min(samples.size(), fadeTo * 2));
	for (size_t i = fadeFrom * 2; i < samples.size(); ++i) {
		// Squared, the fade drops quickly at first: from frame 100 to 200, frame 150 keeps .5 * .5
		// = .25. Both sides of a frame get the same factor.
		float left = static_cast<float>(fadeTo - i / 2) / (fadeTo - fadeFrom);
		samples[i] *= left * left;
	}
	const float peak = Peak();
	auto louderThan = [peak](float part) { return [limit = peak * part](float sample) { return std::abs(sample) > limit; }; };
	// The end is cut at a thousandth of the peak, the start at a hundredth, so a soft tail
	// survives longer. The end rounds up to a whole frame and the start down. In silence nothing
	// exceeds 0, and all goes.
	size_t last = std::find_if(samples.rbegin(), samples.rend(), louderThan(.001f)).base() - samples.begin();
	samples.resize((last + 1) / 2 * 2);
	size_t first = (std::find_if(samples.begin(), samples.end(), louderThan(.01f)) - samples.begin()) / 2;
	samples.erase(samples.begin(), samples.begin() + first * 2);
}

void Recording::CloseLoop(size_t frames) {
	// A tail longer than the loop wraps round several times. A sound shorter than `frames` is
	// filled up with silence. `frames` must not be 0 here, as it divides.
	for (size_t i = frames * 2; i < samples.size(); ++i) samples[i % (frames * 2)] += samples[i];
	samples.resize(frames * 2);
}

// In LUFS.
static double Loudness(const Recording& recording, bool music) {
	constexpr unsigned long Window = 200; // milliseconds; the ear takes about that long to judge a short sound
	constexpr size_t Step = Recording::Rate / 50;
	auto destroy = [](ebur128_state* state) { ebur128_destroy(&state); };
	std::unique_ptr<ebur128_state, decltype(destroy)> meter(ebur128_init(2, Recording::Rate, EBUR128_MODE_I), destroy);
	double loudness = 0, loudest = -HUGE_VAL;
	if (music) {
		ebur128_add_frames_float(meter.get(), recording.samples.data(), recording.Frames());
		ebur128_loudness_global(meter.get(), &loudest);
		return loudest;
	}
	std::vector<float> samples = recording.samples;
	// Fills up with silence to whole steps, as the loop hands over a full one each time: 1000
	// frames become 1764, two steps of 882.
	samples.resize((recording.Frames() / Step + 1) * Step * 2);
	for (size_t i = 0; i < samples.size(); i += Step * 2) {
		ebur128_add_frames_float(meter.get(), &samples[i], Step);
		ebur128_loudness_window(meter.get(), Window, &loudness);
		loudest = std::max(loudest, loudness);
	}
	return loudest;
}

bool Recording::Level(bool music) {
	constexpr double Music = -24, Sound = -16; // sounds stand out from the music
	constexpr float Ceiling = .9f;
	double loudness = Loudness(*this, music);
	// Silence measures as minus infinity. Leaving here also keeps Peak() from being 0 below.
	if (!std::isfinite(loudness)) return false;
	// The ceiling wins over the wanted loudness: a sound at -22 LUFS needs 6 dB, a factor of about
	// 2, but with a peak of .5 it gets .9 / .5 = 1.8.
	float gain = std::min<float>(std::pow(10, ((music ? Music : Sound) - loudness) / 20), Ceiling / Peak());
	for (float& sample : samples) sample *= gain;
	return true;
}

void Recording::Write(const std::string& file) const {
	SF_INFO info{};
	info.samplerate = Rate;
	info.channels = 2;
	info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
	std::unique_ptr<SNDFILE, decltype(&sf_close)> out(sf_open(file.c_str(), SFM_WRITE, &info), sf_close);
	if (!out) throw std::runtime_error(file + ": " + sf_strerror(nullptr));
	double quality = .4;
	// Has to come before the first samples, when the encoder is set up.
	sf_command(out.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
	constexpr sf_count_t Piece = 4096; // the encoder keeps a whole piece on the stack
	for (sf_count_t at = 0, all = Frames(); at < all; at += Piece) {
		sf_count_t count = std::min(Piece, all - at);
		if (sf_writef_float(out.get(), &samples[at * 2], count) != count)
			throw std::runtime_error(file + ": " + sf_strerror(out.get()));
	}
}

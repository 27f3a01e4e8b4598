/*
 * Turns a score into stereo samples with FluidSynth. Play resets the synthesizer, lets Events
 * flatten the notes into one list ordered by time, then renders sound up to an event's frame
 * before performing that event. Events asks Seat for channels on the way, so the instruments are
 * set up before the first frame is rendered. The synthesizer and its font are kept from one score
 * to the next; only the channels are dealt anew.
 */
#include "tools/bake/ScorePlayer.h"
#include <fluidsynth.h>

// FluidSynth counts channels in sixteens. A voice takes one and a note that glides takes another.
static constexpr int Seats = 256;
static constexpr int GlideRange = 24; // half steps, up and down
static constexpr float MaxVolume = 4;

ScorePlayer::ScorePlayer() : settings(new_fluid_settings()) {
	fluid_settings_setnum(settings, "synth.sample-rate", Recording::Rate);
	fluid_settings_setint(settings, "synth.midi-channels", Seats);
	fluid_settings_setint(settings, "synth.chorus.active", 0);
	fluid_settings_setint(settings, "synth.cpu-cores", 4);
	synth = new_fluid_synth(settings);
	font = fluid_synth_sfload(synth, Soundfont, 1);
	if (font < 0)
		throw std::runtime_error(std::string(Soundfont) + ": can't be read; it comes with musescore-general-soundfont-small");
}

ScorePlayer::~ScorePlayer() {
	// The synthesizer was built on the settings, so it has to go first.
	delete_fluid_synth(synth);
	delete_fluid_settings(settings);
}

struct ScorePlayer::Event {
	enum Kind { Off, Bend, On }; // in their order when they fall together
	double at;
	Kind kind;
	int channel, key, value;
};

// Gives an instrument a channel of its own.
int ScorePlayer::Seat(const Score::Instrument& instrument, const std::string& file) {
	if (seated == Seats) throw std::runtime_error(file + ": too many instruments and glides");
	fluid_sfont_t* sounds = fluid_synth_get_sfont_by_id(synth, font);
	// The search starts from the first preset again for each seat.
	fluid_sfont_iteration_start(sounds);
	fluid_preset_t* preset = fluid_sfont_iteration_next(sounds);
	while (preset && fluid_preset_get_name(preset) != instrument.sound) preset = fluid_sfont_iteration_next(sounds);
	if (!preset) throw std::runtime_error(file + ": the soundfont has no instrument \"" + instrument.sound + "\"");

	int channel = seated++;
	// Maps 0 to 1 onto a controller's 0 to 127; what lies outside is clamped.
	auto control = [&](int number, float value) {
		fluid_synth_cc(synth, channel, number, std::clamp<int>(std::lround(value * 127), 0, 127));
	};
	fluid_synth_program_select(synth, channel, font, fluid_preset_get_banknum(preset), fluid_preset_get_num(preset));
	fluid_synth_pitch_wheel_sens(synth, channel, GlideRange);
	// Volume 1 gives sqrt(1 / 4) = 0.5, which is sent as 64; 4 and above give 127.
	control(7, std::sqrt(std::clamp(instrument.volume / MaxVolume, 0.f, 1.f))); // the synthesizer squares it
	// Pan runs from -1 to 1, and 0 becomes 64, the middle.
	control(10, (instrument.pan + 1) / 2);
	control(91, instrument.echo);
	return channel;
}

std::vector<ScorePlayer::Event> ScorePlayer::Events(const Score& score) {
	constexpr double GlideStep = .005;
	constexpr int Middle = 8192;
	std::vector<Event> events;
	for (const Score::Voice& voice : score.voices) {
		int own = Seat(voice.instrument, score.file);
		for (const Score::Note& note : voice.notes) {
			double start = score.Seconds(note.start), end = score.Seconds(note.end);
			int steps = note.glideTo - note.key;
			int channel = steps ? Seat(voice.instrument, score.file) : own; // or what still rings would be bent too
			events.push_back({start, Event::On, channel, note.key, static_cast<int>(std::lround(note.strength * 127))});
			events.push_back({end, Event::Off, channel, note.key, 0});
			// The first bend falls on the start with the wheel in the middle, and is performed
			// before the note sounds.
			for (double at = start; steps && at < end; at += GlideStep) {
				// Halfway through a glide of 12 steps up: 0.5 * 12 / 24 = 0.25, so the wheel
				// stands at 8192 + 2047 = 10239. A full 24 steps stay within the wheel's 0 to
				// 16383.
				double bend = (at - start) / (end - start) * steps / GlideRange;
				events.push_back({at, Event::Bend, channel, 0, Middle + static_cast<int>(bend * (Middle - 1))});
			}
		}
	}
	// Off comes before On, so that a key struck again at the moment its last note ends isn't
	// released at once.
	std::stable_sort(events.begin(), events.end(),
		[](const Event& a, const Event& b) { return std::pair(a.at, a.kind) < std::pair(b.at, b.kind); });
	return events;
}

void ScorePlayer::Perform(const Event& event) {
	switch (event.kind) {
	case Event::Off: fluid_synth_noteoff(synth, event.channel, event.key); break;
	case Event::Bend: fluid_synth_pitch_bend(synth, event.channel, event.value); break;
	case Event::On: fluid_synth_noteon(synth, event.channel, event.key, event.value); break;
	}
}

Recording ScorePlayer::Play(const Score& score) {
	constexpr double RingsFor = 5; // seconds after the last note
	// Has to come before Events: a reset would undo the programs and controllers that Seat sets.
	fluid_synth_system_reset(synth);
	seated = 0;
	size_t end = std::lround(score.Seconds(score.length) * Recording::Rate), now = 0;
	Recording recording;
	recording.samples.resize((end + static_cast<size_t>(RingsFor * Recording::Rate)) * 2);
	// Renders the frames from `now` up to this one, left and right alternating. Frames must not go
	// backwards, as the difference is unsigned; the sorted events see to that.
	auto playUntil = [&](size_t frame) {
		float* samples = recording.samples.data();
		fluid_synth_write_float(synth, frame - now, samples, now * 2, 2, samples, now * 2 + 1, 2);
		now = frame;
	};
	for (const Event& event : Events(score)) {
		playUntil(std::lround(event.at * Recording::Rate));
		Perform(event);
	}
	// What rings on after the last event.
	playUntil(recording.Frames());

	if (score.loop)
		recording.CloseLoop(end);
	else
		recording.Trim(end, end + std::lround(score.ring * Recording::Rate));
	if (!recording.Level(score.loop)) throw std::runtime_error(score.file + ": nothing can be heard");
	return recording;
}

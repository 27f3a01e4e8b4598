#pragma once
#include "tools/bake/Recording.h"
#include "tools/bake/Score.h"

struct _fluid_hashtable_t; // FluidSynth's settings
struct _fluid_synth_t;

// The orchestra: plays scores with the instruments of the installed soundfont. Tuning it takes a second, so one plays them all.
class ScorePlayer {
public:
	static constexpr char Soundfont[] = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";

	ScorePlayer();
	~ScorePlayer();
	// Ready to be written. Throws an error that names the file if there is no such instrument.
	Recording Play(const Score& score);

private:
	struct Event;
	std::vector<Event> Events(const Score& score);
	int Seat(const Score::Instrument& instrument, const std::string& file);
	void Perform(const Event& event);

	_fluid_hashtable_t* settings;
	_fluid_synth_t* synth;
	int font;
	int seated = 0; // channels in use
};

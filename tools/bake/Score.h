#pragma once
#include "engine/Fields.h"

// A sound or a piece of music, written down as notes:
//
//	"c5/8 e5 g5! . | c5+e5/4 - ./2 | %"
//
// c5 is a note, f#4 and eb4 have accidentals; c5+e5 sound together; c5~g5 glides. Am7 or C is a chord around middle c, kick or
// shaker a drum. /8 makes this and the following notes eighths, /4. is a dotted quarter, /12 a third of a quarter. ! is loud,
// ? soft. A dot is silence, a dash holds what sounds, | ends a bar, and % repeats the bar before.
struct Score {
	struct Instrument {
		std::string sound; // "Marimba", as the soundfont calls it; what has no entry is played by the instrument of its own name
		float volume = 1;  // to 4
		float pan = 0;     // -1 is left, 1 is right
		float echo = .25f;
		FIELDS(sound, volume, pan, echo)
	};
	using Phrase = std::map<std::string, std::string>; // by instrument

	float tempo = 120; // quarters a minute
	float beats = 4;   // quarters in a bar
	float swing = 0;   // 1 delays every second eighth until it is a triplet's last
	bool loop = false; // the end runs into the start
	float ring = .5f;  // seconds in which it dies away after the last note, if it is no loop
	std::map<std::string, Instrument> instruments;
	Phrase notes;                          // either all of it,
	std::map<std::string, Phrase> phrases; // or pieces
	std::vector<std::string> order;        // and how they follow each other: "verse", then "verse bells" together, then "chorus"
	FIELDS(tempo, beats, swing, loop, ring, instruments, notes, phrases, order)

	struct Note {
		int key, glideTo;  // MIDI's numbers
		double start, end; // in quarters
		float strength;
	};
	struct Voice {
		Instrument instrument;
		std::vector<Note> notes;
	};
	std::string file; // for errors
	std::vector<Voice> voices;
	double length = 0; // in quarters

	double Seconds(double quarters) const;
};

// Throws an error that names the file and the field.
Score ReadScore(std::string_view json, const std::string& file);

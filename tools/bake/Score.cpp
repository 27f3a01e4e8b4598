/*
 * Reads a score from JSON and turns its texts into voices, lists of notes timed in quarters from
 * the start of the piece. ReadScore plays either `notes` or the phrases in their order, each
 * beginning where the one before ended. For each instrument of a phrase AddPhrase sets up a
 * NoteReader, which moves its clock on word by word; the notes gather in `voices` under the
 * instrument's name, so an instrument carries on through all phrases. Swing and tempo stay out of
 * the notes and come in only through Seconds.
 */
#include "tools/bake/Score.h"
#include <charconv>
#include <sstream>
#include "engine/Json.h"

namespace {
using Voices = std::map<std::string, Score::Voice>;

struct Drum {
	std::string_view name;
	int key;
};
constexpr Drum Drums[] = {{"kick", 36}, {"rim", 37}, {"snare", 38}, {"clap", 39}, {"hat", 42}, {"pedalhat", 44}, {"openhat", 46},
	{"lowtom", 45}, {"midtom", 47}, {"hightom", 50}, {"crash", 49}, {"ride", 51}, {"tambourine", 54}, {"splash", 55},
	{"cowbell", 56}, {"highbongo", 60}, {"lowbongo", 61}, {"conga", 63}, {"lowconga", 64}, {"cabasa", 69}, {"maracas", 70},
	{"guiro", 73}, {"longguiro", 74}, {"claves", 75}, {"highblock", 76}, {"lowblock", 77}, {"shorttriangle", 80},
	{"triangle", 81}, {"shaker", 82}, {"sleighbells", 83}, {"chimes", 84}, {"castanets", 85}};

// The name is what follows the root, so a bare "C" finds the empty one. Steps are semitones above
// the root; a ninth stands as 2, since ChordKeys folds everything into one octave anyway.
struct Chord {
	std::string_view name;
	std::vector<int> steps;
};
const Chord Chords[] = {{"", {0, 4, 7}}, {"m", {0, 3, 7}}, {"6", {0, 4, 7, 9}}, {"7", {0, 4, 7, 10}}, {"maj7", {0, 4, 7, 11}},
	{"m6", {0, 3, 7, 9}}, {"m7", {0, 3, 7, 10}}, {"add9", {0, 2, 4, 7}}, {"sus4", {0, 5, 7}}, {"7sus4", {0, 5, 7, 10}},
	{"dim", {0, 3, 6}}, {"dim7", {0, 3, 6, 9}}, {"aug", {0, 4, 8}}, {"m7b5", {0, 3, 6, 10}}};

// Takes a number off the front of `text`. On failure `number` keeps its value.
template <class T> bool TakeNumber(std::string_view& text, T& number) {
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	text.remove_prefix(end - text.data());
	return error == std::errc();
}
bool Take(std::string_view& text, char wanted) {
	if (!text.starts_with(wanted)) return false;
	text.remove_prefix(1);
	return true;
}

// "f#" at the start of a text, as steps above c.
std::optional<int> TakeStep(std::string_view& text, char lowestLetter) {
	constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7}; // a to g
	if (text.empty() || text[0] < lowestLetter || text[0] > lowestLetter + 6) return {};
	int step = steps[text[0] - lowestLetter];
	text.remove_prefix(1);
	// May leave the octave: cb is -1 and b# is 12. The callers' sums carry that over, so cb4 is 12
	// + 48 - 1 = 59, the same key as b3.
	return Take(text, '#') ? step + 1 : Take(text, 'b') ? step - 1 : step;
}

std::optional<int> Key(std::string_view text) {
	for (const Drum& drum : Drums)
		if (drum.name == text) return drum.key;
	int octave = 0;
	std::optional<int> step = TakeStep(text, 'a');
	// The whole text must be used up, so "c5x" is no note. c5 is 12 + 60 + 0 = 72.
	if (!step || !TakeNumber(text, octave) || !text.empty() || octave < 0 || octave > 8) return {};
	return 12 + 12 * octave + *step;
}

// Voiced within the octave above g3, so that one chord leads smoothly to the next.
std::vector<int> ChordKeys(std::string_view text) {
	constexpr int Lowest = 55;
	std::vector<int> keys;
	std::optional<int> root = TakeStep(text, 'A');
	if (!root) return keys;
	for (const Chord& chord : Chords)
		if (chord.name == text)
			for (int step : chord.steps) keys.push_back(Lowest + (*root + step + 24 - Lowest % 12) % 12);
	return keys;
}

// Reads the notes of one instrument in one phrase.
class NoteReader {
public:
	NoteReader(const Score& score, double start, const std::string& where)
		: score(score), where(where), now(start), barStart(start) {}

	std::vector<Score::Note> Read(const std::string& text) {
		std::istringstream words(text);
		for (std::string word; words >> word;) Read(std::string_view(word));
		// The last bar needs no "|" to be checked. A text of one bar without any "|" may have any
		// length, which suits short sounds.
		if (bar > 1 && now > barStart) EndBar();
		return std::move(notes);
	}
	double End() const { return now; }

private:
	[[noreturn]] void Fail(const std::string& what) const {
		throw std::runtime_error(where + ", bar " + std::to_string(bar) + ": " + what);
	}

	void EndBar() {
		// Lengths such as a third of a quarter have no exact value, so their sum may miss the bar
		// by a hair.
		if (std::abs(now - barStart - score.beats) > 1e-6) {
			std::ostringstream lengths;
			lengths << now - barStart << " beats, not " << score.beats;
			Fail("lasts " + lengths.str());
		}
		barStart = now;
		++bar;
		// `thisBar` now points at the first note of the bar to come, and `previousBar` at that of
		// the one just ended, which is what % copies.
		previousBar = std::exchange(thisBar, notes.size());
	}

	void RepeatBar() {
		if (bar == 1 || now > barStart) Fail("% stands alone in its bar, and not in the first");
		// The end is fixed beforehand because the loop appends to the same vector. The bar before
		// has passed EndBar, so shifting by `beats` fits exactly one bar.
		for (size_t i = previousBar, end = thisBar; i < end; ++i) {
			Score::Note note = notes[i];
			note.start += score.beats;
			note.end += score.beats;
			notes.push_back(note);
		}
		now += score.beats;
	}

	void Read(std::string_view word) {
		if (word == "|") return EndBar();
		if (word == "%") return RepeatBar();
		std::string_view pitch = word.substr(0, word.find_first_of("/!?")), rest = word.substr(pitch.size());
		// Loudness starts afresh with each word, while `length` stays until another slash: in
		// "c5!/8 e5" both are eighths, but only the first is loud.
		float strength = .75f;
		while (!rest.empty())
			if (Take(rest, '!'))
				strength = 1;
			else if (Take(rest, '?'))
				strength = .5f;
			else
				ReadLength(rest, word);
		Play(pitch, strength);
		now += length;
	}

	void ReadLength(std::string_view& text, std::string_view word) {
		int part = 0;
		if (!Take(text, '/') || !TakeNumber(text, part) || part < 1 || part > 64)
			Fail("\"" + std::string(word) + "\" has no readable length");
		// In quarters: /8 is .5, /4. is 1.5, and /12 is a third.
		length = 4. / part * (Take(text, '.') ? 1.5 : 1);
	}

	void Play(std::string_view pitch, float strength) {
		// A rest adds no note; Read still moves the clock on.
		if (pitch == ".") return;
		if (pitch == "-") return Hold();
		std::vector<int> chord = ChordKeys(pitch);
		for (int key : chord) Add(key, key, strength);
		// Runs only if the word is no chord, and takes it apart at each plus. A chord cannot be
		// joined with a note by a plus: "Am7+c5" is not in the table, and "Am7" then fails as a
		// note.
		while (chord.empty()) {
			size_t plus = pitch.find('+');
			PlayNote(pitch.substr(0, plus), strength);
			if (plus == pitch.npos) return;
			pitch.remove_prefix(plus + 1);
		}
	}

	void PlayNote(std::string_view pitch, float strength) {
		// Without a "~", find gives npos, and npos + 1 wraps to 0: both halves are the whole text,
		// and the note glides to itself.
		std::optional<int> from = Key(pitch.substr(0, pitch.find('~'))), to = Key(pitch.substr(pitch.find('~') + 1));
		if (!from || !to) Fail("\"" + std::string(pitch) + "\" is no note, chord or drum");
		Add(*from, *to, strength);
	}

	void Add(int key, int glideTo, float strength) {
		bool offBeat = std::abs(now - std::round(now)) > 1e-6; // players lean on the beat
		notes.push_back({key, glideTo, now, now + length, offBeat ? strength * .9f : strength});
	}

	void Hold() {
		// Time never falls below 0, so -1 makes a dash before the first note fail, just as one
		// after a rest does.
		double sounding = notes.empty() ? -1 : notes.back().end;
		if (std::abs(sounding - now) > 1e-6) Fail("nothing sounds that could be held");
		// Lengthens all notes of the last word, not just one: they were given the same end, so
		// comparing exactly is right, and the first other end stops the search.
		for (auto note = notes.rbegin(); note != notes.rend() && note->end == sounding; ++note) note->end = now + length;
	}

	// Both are references and must outlive the reader; AddPhrase keeps `here` in a variable of its
	// own for this.
	const Score& score;
	const std::string& where;
	std::vector<Score::Note> notes;
	double now, barStart, length = 1;
	size_t previousBar = 0, thisBar = 0; // where their notes begin
	int bar = 1;
};

// Plays a phrase from `start` on and returns its end.
double AddPhrase(const Score& score, const Score::Phrase& phrase, double start, const std::string& where, Voices& voices) {
	double end = start;
	for (auto& [name, text] : phrase) {
		std::string here = where + "." + name;
		NoteReader reader(score, start, here);
		std::vector<Score::Note> notes = reader.Read(text);
		std::vector<Score::Note>& all = voices[name].notes;
		all.insert(all.end(), notes.begin(), notes.end());
		// In a longer piece, whoever loses a beat would be out of step from there on.
		if (!score.order.empty() && end > start && std::abs(end - reader.End()) > 1e-6)
			throw std::runtime_error(here + ": lasts another time than the other instruments of its phrase");
		end = std::max(end, reader.End());
	}
	return end;
}

// "verse bells": phrases that sound together. Returns the end of the longest.
double AddPhrases(const Score& score, const std::string& names, double start, Voices& voices) {
	// Phrases named together may differ in length. If one lasts 8 quarters and the other 4, the
	// next entry of the order starts after 8.
	double end = start;
	std::istringstream together(names);
	for (std::string name; together >> name;) {
		auto phrase = score.phrases.find(name);
		if (phrase == score.phrases.end()) throw std::runtime_error(score.file + ".order: there is no phrase \"" + name + "\"");
		end = std::max(end, AddPhrase(score, phrase->second, start, score.file + ".phrases." + name, voices));
	}
	return end;
}
}

double Score::Seconds(double quarters) const {
	// `middle` is where the half of a beat falls: .5 without swing, 2/3 at swing 1. The first half
	// of each beat is stretched to reach it and the second squeezed, while whole beats stay put.
	// At swing 1 and tempo 120, 1.5 quarters become 1.667 beats, or .833 seconds.
	double beat = std::floor(quarters), part = quarters - beat, middle = .5 + swing / 6;
	part = part < .5 ? part * 2 * middle : middle + (part - .5) * 2 * (1 - middle);
	return (beat + part) * 60 / tempo;
}

Score ReadScore(std::string_view text, const std::string& file) {
	Score score;
	score.file = file;
	Json json = ParseJson(text, file);
	ReadValue(json, &score, *TypeOf<Score>(), file);
	RefuseUnknown(json, WriteValue(&score, *TypeOf<Score>()), file);
	// Put as a negation, this refuses NaN too. Seconds divides by the tempo.
	if (!(score.tempo >= 20 && score.tempo <= 400)) throw std::runtime_error(file + ".tempo: expected 20 to 400");
	// Equal means both are there or neither is.
	if (score.notes.empty() == score.order.empty())
		throw std::runtime_error(file + ": expected either notes, or phrases and their order");

	Voices voices;
	// Without `notes` this returns 0, where the first phrase then begins; without an order the
	// loop below does nothing.
	score.length = AddPhrase(score, score.notes, 0, file + ".notes", voices);
	for (const std::string& names : score.order) score.length = AddPhrases(score, names, score.length, voices);
	if (score.length == 0) throw std::runtime_error(file + ": there are no notes");
	for (auto& [name, voice] : voices) {
		if (auto known = score.instruments.find(name); known != score.instruments.end()) voice.instrument = known->second;
		// An entry that sets only volume or pan still gets its sound from the instrument's name.
		if (voice.instrument.sound.empty()) voice.instrument.sound = name;
		score.voices.push_back(std::move(voice));
	}
	return score;
}

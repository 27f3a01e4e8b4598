/*
 * Feeds small scores as JSON to ReadScore, and checks the notes that come out with their times in
 * beats, and the exact message for each kind of mistake.
 */
#include "tools/bake/Score.h"
#include <gtest/gtest.h>

TEST(Score, NotesInTheirTime) {
	// Phrase a lasts two bars, and so does b. The order plays a, then both at once, which makes 16
	// beats. In a, eb4 takes over the eighth from c4, the dash holds the gliding c5 for another
	// beat up to 3, the dot is a rest, and % repeats the bar.
	Score score = ReadScore(R"({"tempo": 60, "swing": 1, "order": ["a", "a b"],
		"instruments": {"tune": {"sound": "Marimba"}},
		"phrases": {"a": {"tune": "c4/8 eb4! c5~g5/4 - . | %"}, "b": {"Harp": "C7/1 | kick/2. hat/4?"}}})",
		"test.json");
	EXPECT_EQ(score.length, 16);
	ASSERT_EQ(score.voices.size(), 2u);
	// Harp isn't declared under instruments, so its name serves as its sound. It comes first here
	// although tune is the first to play.
	EXPECT_EQ(score.voices[0].instrument.sound, "Harp");
	EXPECT_EQ(score.voices[1].instrument.sound, "Marimba");
	std::string text;
	for (auto& voice : score.voices)
		for (auto& note : voice.notes) {
			std::ostringstream one;
			// Written as key>glide target@start-end*strength. A note that doesn't glide has its
			// own key as target.
			one << note.key << '>' << note.glideTo << '@' << note.start << '-' << note.end << '*' << note.strength << ' ';
			text += one.str();
		}
	// Strength is .75, raised to .9 by "!" and lowered to .5 by "?". C7 becomes the four keys 60,
	// 64, 55 and 58.
	EXPECT_EQ(text,
		"60>60@8-12*0.75 64>64@8-12*0.75 55>55@8-12*0.75 58>58@8-12*0.75 36>36@12-15*0.75 42>42@15-16*0.5 "
		"60>60@0-0.5*0.75 63>63@0.5-1*0.9 72>79@1-3*0.75 60>60@4-4.5*0.75 63>63@4.5-5*0.9 72>79@5-7*0.75 "
		"60>60@8-8.5*0.75 63>63@8.5-9*0.9 72>79@9-11*0.75 60>60@12-12.5*0.75 63>63@12.5-13*0.9 72>79@13-15*0.75 ");
	// At tempo 60 a beat lasts a second. Full swing delays its middle from 1/2 to 2/3, so beat 2.5
	// sounds at 2.667 seconds.
	EXPECT_NEAR(score.Seconds(2.5), 2 + 2 / 3., 1e-6);
}

TEST(Score, ErrorsNameFileAndField) {
	// The place is part of the message: file, path of the field and, inside notes, the bar. In
	// "c4/1 | c4/2." the first bar is full, while the dotted half in the second lasts 2 * 1.5 = 3
	// beats.
	struct {
		const char *text, *error;
	} cases[] = {
		{R"({"notes": {"Harp": "c4 h4"}})", "x.json.notes.Harp, bar 1: \"h4\" is no note, chord or drum"},
		{R"({"notes": {"Harp": "Hm7"}})", "x.json.notes.Harp, bar 1: \"Hm7\" is no note, chord or drum"},
		{R"({"notes": {"Harp": "c4+"}})", "x.json.notes.Harp, bar 1: \"\" is no note, chord or drum"},
		{R"({"notes": {"Harp": "/8"}})", "x.json.notes.Harp, bar 1: \"\" is no note, chord or drum"},
		{R"({"notes": {"Harp": "c4/0"}})", "x.json.notes.Harp, bar 1: \"c4/0\" has no readable length"},
		{R"({"notes": {"Harp": "c4/4x"}})", "x.json.notes.Harp, bar 1: \"c4/4x\" has no readable length"},
		{R"({"notes": {"Harp": "c4 . -"}})", "x.json.notes.Harp, bar 1: nothing sounds that could be held"},
		{R"({"notes": {"Harp": "%"}})", "x.json.notes.Harp, bar 1: % stands alone in its bar, and not in the first"},
		{R"({"notes": {"Harp": "c4/1 | c4/2."}})", "x.json.notes.Harp, bar 2: lasts 3 beats, not 4"},
		{R"({"order": ["a", "b"], "phrases": {"a": {"Harp": "c4"}}})", "x.json.order: there is no phrase \"b\""},
		{R"({"order": ["a"], "phrases": {"a": {"Harp": "c4", "Flute": "c4 d4"}}})",
			"x.json.phrases.a.Harp: lasts another time than the other instruments of its phrase"},
		{R"({"instruments": {"tune": {"sound": "Harp", "volum": 1}}, "notes": {"tune": "c4"}})",
			"x.json.instruments.tune: there is no field \"volum\""},
		{R"({"tempo": 0, "notes": {"Harp": "c4"}})", "x.json.tempo: expected 20 to 400"},
		{R"({"notes": {"Harp": ""}})", "x.json: there are no notes"},
		{R"({"tempo": 90})", "x.json: expected either notes, or phrases and their order"},
	};
	for (auto& c : cases) try {
			ReadScore(c.text, "x.json");
			// Reached only if the broken score was accepted. The loop goes on after a failure, so
			// one run shows all wrong messages.
			ADD_FAILURE() << c.text;
		} catch (const std::exception& e) { EXPECT_STREQ(e.what(), c.error); }
}

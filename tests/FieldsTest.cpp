/*
 * Checks how structs that list their members with FIELDS are filled from JSON and written back.
 * One record with members of many types is read, written, and read again on top of what it holds;
 * raw JSON texts and error messages follow in tables of cases.
 */
#include "engine/Fields.h"
#include <gtest/gtest.h>
#include "engine/Geometry.h"

ENUM(Kind, Guest, Staff = 5, Boss)
struct Shelf {
	std::string id;
	int n = 3;
	FIELDS(id, n)
};
struct Record {
	std::string name = "x";
	Kind kind = Kind::Staff;
	std::vector<Shelf> rows{{"first", 1}};
	std::map<std::string, float> prices;
	std::map<int, bool> flags;
	std::optional<int> limit;
	std::shared_ptr<std::vector<int>> shared;
	float f = .1f;
	Vec2 at{1, 2};
	Colour colour;
	JsonText any;
	FIELDS(name, kind, rows, prices, flags, limit, shared, f, at, colour, any)
};

TEST(Fields, FillAndWrite) {
	Record r;
	// What the text leaves out keeps its value: name stays x, and n stays 3. The list is replaced,
	// so the row called first is gone. Boss follows Staff = 5 and is written as 6.
	FromJson(R"({"rows":[{"id":"a"}],"kind":"Boss","prices":{"tea":2.5},"flags":{"7":true},"unknown":[1],"f":0.3,
		"shared":[1],"at":[3,4.5],"colour":"#2B3A6B"} // a remark)",
		r);
	EXPECT_EQ(ToJson(r),
		R"({"name":"x","kind":6,"rows":[{"id":"a","n":3}],"prices":{"tea":2.5},"flags":{"7":true},)"
		R"("limit":null,"shared":[1],"f":0.3,"at":"[3,4.5]","colour":"#2B3A6B","any":null})");
	// Append puts b behind a, which makes two rows; null empties the pointer.
	FromJson(R"({"rows":[{"id":"b"}],"kind":0,"limit":7,"shared":null})", r, "text", Lists::Append);
	EXPECT_EQ(r.rows.size(), 2u);
	EXPECT_EQ(r.kind, Kind::Guest);
	EXPECT_EQ(r.limit, 7);
	EXPECT_FALSE(r.shared);
}

TEST(Fields, AnyJsonStaysWhatItIs) {
	struct {
		const char *read, *kept, *written;
	} cases[] = {
		{R"({"b": [1, null], "a": "x"})", R"({"b":[1,null],"a":"x"})", R"({"b":[1,null],"a":"x"})"},
		{R"("{\"a\": 1}")", R"({"a": 1})", R"({"a":1})"}, // JSON as a text
		{R"("hello")", "hello", R"("hello")"},
		{"null", "", "null"},
	};
	for (auto& c : cases) {
		// It starts with a text so that null has something to clear.
		JsonText any{"before"};
		FromJson(c.read, any);
		EXPECT_EQ(any.text, c.kept);
		EXPECT_EQ(ToJson(any), c.written);
	}
}

TEST(Fields, ErrorsNameFileAndField) {
	// 3000000000 is a whole number, but an int of 32 bits ends at 2147483647.
	struct {
		const char *text, *error;
	} cases[] = {
		{R"({"rows":[{"n":"x"}]})", "hotel.json.rows[0].n: expected a whole number, found \"x\""},
		{R"({"rows":[{"n":3000000000}]})", "hotel.json.rows[0].n: expected a whole number, found 3000000000"},
		{R"({"kind":"Cook"})", "hotel.json.kind: expected one of Guest, Staff = 5, Boss, found \"Cook\""},
		{R"({"flags":{"x":true}})", "hotel.json.flags: expected another kind of key, found \"x\""},
		{R"({"at":[3]})", "hotel.json.at: expected a readable value, found [3]"},
	};
	for (auto& c : cases) {
		Record r;
		try {
			FromJson(c.text, r, "hotel.json");
			FAIL() << c.text;
		} catch (const std::exception& e) { EXPECT_STREQ(e.what(), c.error); }
	}
	Record r;
	// Such depth has to end in an exception, not in an exhausted stack.
	EXPECT_THROW(FromJson(std::string(100000, '['), r), std::runtime_error);
	EXPECT_THROW(FromJson("{\"name\":", r), std::runtime_error);
}

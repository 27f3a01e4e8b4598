/*
 * Cleans a text in three passes: addresses become stars, then rude words become stars and shouted
 * ones small letters, and at last long runs of one mark are cut. It works on code points instead
 * of bytes, so the first two passes can change a piece in place without moving the rest. Init must
 * have filled the set of rude words before; until then only the other rules take effect.
 */
#include "game/players/WordFilterManager.h"
#include <set>
#include <utf8proc.h>
#include "engine/Utf8.h"
#include "game/data/TableReader.h"

namespace {
struct RudeWords {
	std::map<std::string, std::vector<std::string>> words; // by language
	FIELDS(words)
};
using Letters = std::u32string;
}
static std::set<Letters> rude;

static Letters Read(const std::string& text) {
	Letters letters;
	for (auto& letter : Utf8::Letters(text)) letters += static_cast<char32_t>(letter.code);
	return letters;
}
static std::string Written(const Letters& letters) {
	std::string text;
	for (char32_t letter : letters) {
		// UTF-8 needs at most four bytes for a code point. utf8proc_encode_char returns how many
		// it wrote.
		uint8_t bytes[4];
		text.append(reinterpret_cast<char*>(bytes), utf8proc_encode_char(static_cast<utf8proc_int32_t>(letter), bytes));
	}
	return text;
}

static char32_t Lower(char32_t letter) { return static_cast<char32_t>(utf8proc_tolower(static_cast<utf8proc_int32_t>(letter))); }
static bool IsBlank(char32_t letter) { return letter == U' '; }
static bool IsWord(char32_t letter) {
	auto kind = utf8proc_category(static_cast<utf8proc_int32_t>(letter));
	// The values from LU to ME cover letters and combining marks, so an accent stored on its own
	// doesn't split a word. Decimal digits belong to words too, an apostrophe doesn't.
	return (kind >= UTF8PROC_CATEGORY_LU && kind <= UTF8PROC_CATEGORY_ME) || kind == UTF8PROC_CATEGORY_ND;
}

// "www.example", "https://…", "me@example.org", "example.com/page"
static bool IsAddress(const Letters& word) {
	static const std::set<Letters> ends{
		U"com", U"net", U"org", U"info", U"biz", U"de", U"eu", U"io", U"gg", U"ru", U"uk", U"xyz"};
	if (word.find(U"://") != word.npos || word.starts_with(U"www.")) return true;
	// From 1 on, so that there is a character before the dot to look at. The end is read up to the
	// first character that isn't part of a word: "example.com/page" gives "com" and is an address,
	// "e.g." gives "g" and then nothing, and isn't. The word must come in small letters, like the
	// ends.
	size_t dot = word.find(U'.', 1);
	for (; dot != word.npos; dot = word.find(U'.', dot + 1)) {
		auto end = std::find_if_not(word.begin() + dot + 1, word.end(), IsWord);
		if (IsWord(word[dot - 1]) && ends.contains({word.begin() + dot + 1, end})) return true;
	}
	return false;
}

// Calls `change` for each longest piece whose letters are all of that kind.
template <class F> static void EachPiece(Letters& text, bool (*belongs)(char32_t), F change) {
	// `change` may overwrite letters but must keep the length of the text, or these iterators
	// would no longer hold.
	for (auto begin = text.begin(); begin != text.end();) {
		begin = std::find_if(begin, text.end(), belongs);
		auto end = std::find_if_not(begin, text.end(), belongs);
		if (begin != end) change(begin, end);
		begin = end;
	}
}

void WordFilterManager::Init() {
	std::shared_ptr<RudeWords> lists;
	const TableReader read(TableReader::Source::BuiltIn);
	read(lists, "rude_words", &RudeWords::words);
	// The entries are taken as written and later compared with single words in small letters, so
	// the list must hold them in that form.
	for (auto& [language, words] : lists->words)
		for (auto& word : words) rude.insert(Read(word));
}

std::string WordFilterManager::Replace(const std::string& whole, bool isTyping) {
	// For "hello WORLD" this is 5 while typing: "hello" is filtered, and " WORLD" is put back
	// untouched at the end. With no blank yet, nothing is ready. The cut is at a blank, so it
	// can't split a letter of several bytes.
	size_t ready = isTyping ? whole.rfind(' ') : whole.size();
	if (ready == whole.npos) return whole;
	Letters text = Read(whole.substr(0, ready));
	auto lower = [](auto begin, auto end) {
		Letters word(begin, end);
		std::ranges::transform(word, word.begin(), Lower);
		return word;
	};
	// Before the words, and in pieces between blanks: the next pass splits at dots and slashes and
	// couldn't see an address.
	EachPiece(
		text, [](char32_t letter) { return !IsBlank(letter); },
		[&](auto begin, auto end) {
			if (IsAddress(lower(begin, end))) std::fill(begin, end, U'*');
		});
	EachPiece(text, IsWord, [&](auto begin, auto end) {
		// HELLO becomes Hello. USA is too short, and COVID19 stays as well, because a digit has no
		// small form and so equals its own Lower.
		constexpr int loud = 5; // shorter ones are names, like USA
		Letters quiet = lower(begin, end);
		if (rude.contains(quiet))
			std::fill(begin, end, U'*');
		else if (end - begin >= loud && std::none_of(begin, end, [](char32_t letter) { return Lower(letter) == letter; }))
			std::copy(quiet.begin() + 1, quiet.end(), begin + 1);
	});
	// "!!!!!" becomes "!!!", and blanks are cut likewise. Stars are exempt, so a hidden word keeps
	// its length.
	Letters calm; // no more than three marks of a kind in a row
	for (char32_t letter : text)
		if (IsWord(letter) || letter == U'*' || !calm.ends_with(Letters(3, letter))) calm += letter;
	return Written(calm) + whole.substr(ready);
}

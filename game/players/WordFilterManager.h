#pragma once
#include <string>

// Keeps what players write to each other friendly: rude words of all languages of content/game_config/rude_words.json, addresses, and
// shouting.
class WordFilterManager {
public:
	static void Init();
	// What takes the text's place. While somebody types, the last word waits until something follows it: it may become another one.
	static std::string Replace(const std::string& text, bool isTyping = false);
};

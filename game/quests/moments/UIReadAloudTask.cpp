/*
 * Types a quote into a popup one letter at a time and offers the done button only when the whole
 * of it stands there.
 */
#include "game/quests/moments/UIReadAloudTask.h"
#include <utf8proc.h>
#include "engine/Localisation.h"
#include "engine/Tween.h"
#include "engine/Utf8.h"
#include "game/base/Dice.h"
#include "game/quests/moments/TableDailyHappiness.h"
#include "game/ui/PopupManager.h"

UIReadAloudTask* UIReadAloudTask::Open(std::function<void()> onDone) {
	auto* popup = PopupManager::Open<UIReadAloudTask>("Prefabs/UI/Quests/UIReadAloudTask");
	if (!popup) return nullptr;
	popup->onDone = std::move(onDone);
	auto& quotes = tableDailyHappiness->listQuoteIdMulti;
	// An empty list falls back to quote 100.
	int quote = quotes.empty() ? 100 : Dice::Any(quotes);
	popup->PlayText(Localisation::Term("DailyHappiness/txt_content_" + std::to_string(quote)));
	return popup;
}
void UIReadAloudTask::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnDone->OnTap([this] {
		OnHideAnimation();
		if (auto done = std::exchange(onDone, {})) done();
	});
}

std::vector<std::string> UIReadAloudTask::SplitLetters(const std::string& text) {
	std::vector<std::string> letters;
	utf8proc_int32_t last = 0, state = 0;
	for (auto& [code, letter] : Utf8::Letters(text)) {
		// An e followed by a combining accent has no break between the two code points, so both go
		// into one entry. The state carries over from one code point to the next, which longer
		// clusters need.
		if (letters.empty() || utf8proc_grapheme_break_stateful(last, code, &state)) letters.emplace_back();
		letters.back() += letter;
		last = code;
	}
	return letters;
}
void UIReadAloudTask::PlayText(const std::string& text) {
	auto letters = SplitLetters(text);
	txtContent->text.clear();
	btnDone->object->SetActive(false);
	Tween typing = Animate(this);
	for (auto& letter : letters) typing.Call([this, letter] { txtContent->text += letter; }).Wait(.125f);
	// Queued behind all the letters: 40 of them at .125 seconds keep the button hidden for 5
	// seconds.
	typing.Call([this] { btnDone->object->SetActive(true); });
}

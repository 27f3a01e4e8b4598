/*
 * Edits one line of text by keys while it listens. One field at most does so: Listen ends the
 * former one and joins the key signals, End leaves them. The caret is a byte offset into UTF-8,
 * which Caret brings back into the text and to the beginning of a letter. Typing and deleting both
 * go through Replace, which moves the caret and reports the change.
 */
#include "engine/ui/InputField.h"
#include <utf8proc.h>
#include "engine/Painter.h"
#include "engine/Utf8.h"
#include "engine/World.h"

static Ref<InputField> listening;
InputField* InputField::Listening() { return listening.Get(); }

InputField::InputField() {
	align = Align::Left;
	fit = false;
}

void InputField::Listen() {
	if (listening == this || !object->Live()) return;
	if (listening) listening->End();
	listening = this;
	caret = text.size();
	caretMoved = World::Get().realTime;
	Input::Typed().Add<&InputField::OnTyped>(this);
	Input::KeyPressed().Add<&InputField::OnKey>(this);
}

void InputField::End() {
	if (listening.Buried() || &*listening != this) return;
	// Cleared before onEnded runs, so that the call may let another field listen, or this one
	// again.
	listening = nullptr;
	Input::Typed().Remove<&InputField::OnTyped>(this);
	Input::KeyPressed().Remove<&InputField::OnKey>(this);
	if (auto call = onEnded) call();
}

// ---- places in the text

static bool InsideLetter(const std::string& text, size_t at) { return at < text.size() && !Utf8::BeginsLetter(text[at]); }
// Steps over whole letters: in "aé", which has 3 bytes, going back from 3 reaches 2, inside the é,
// and goes on to 1.
static size_t Before(const std::string& text, size_t at) {
	if (at > 0) --at;
	while (at > 0 && InsideLetter(text, at)) --at;
	return at;
}
static size_t After(const std::string& text, size_t at) {
	if (at < text.size()) ++at;
	while (InsideLetter(text, at)) ++at;
	return at;
}

size_t InputField::Caret() {
	caret = std::min(caret, text.size());
	while (InsideLetter(text, caret)) --caret;
	return caret;
}
float InputField::CaretX() { return Painter::TextWidth(std::string_view(text).substr(0, Caret()), size); }

float InputField::Start() {
	float room = object->Size().x - Painter::TextWidth(text, size);
	if (room >= 0) return room * ShareBefore(align);
	if (listening != this) return 0;
	// A text of 500 in a box of 200 has a room of -300. With the caret at 250 the letters start at
	// -150, so the caret stands at 100, in the middle. The clamp leaves no gap at either end.
	return -std::clamp(CaretX() - object->Size().x / 2, 0.f, -room); // a long text moves under the caret
}

void InputField::Pressed(Vec2 at) {
	Listen();
	float x = (object->ToWorld().Inverse() * at).x - object->Corner().x - Start();
	caret = 0;
	for (size_t next = 0; caret < text.size(); caret = next) {
		next = After(text, caret);
		// The caret stays before the letter whose right edge lies beyond the tap; a tap behind the
		// last letter puts it at the end.
		if (Painter::TextWidth(std::string_view(text).substr(0, next), size) > x) break;
	}
	caretMoved = World::Get().realTime;
}

// ---- keys

void InputField::Replace(size_t from, size_t to, const std::string& with) {
	caretMoved = World::Get().realTime;
	// Backspace at the beginning, or typing that was filtered out entirely, is no change and must
	// not call onChanged.
	if (from == to && with.empty()) return;
	text.replace(from, to - from, with);
	caret = from + with.size();
	if (auto call = onChanged) call();
}

void InputField::OnTyped(const std::string& typed) {
	std::string added;
	int room = limit > 0 ? limit - Utf8::Units(text) : std::numeric_limits<int>::max();
	for (auto& [code, letter] : Utf8::Letters(typed)) {
		if (utf8proc_category(code) == UTF8PROC_CATEGORY_CC) continue; // no name or message can hold line breaks and the like
		// With 1 unit left, an emoji of 2 doesn't fit, and what was typed after it is dropped too.
		room -= Utf8::Units(letter);
		if (room < 0) break;
		added += letter;
	}
	Replace(Caret(), Caret(), added);
}

void InputField::OnKey(Key key) {
	caretMoved = World::Get().realTime;
	size_t at = Caret();
	switch (key) {
	case Key::Left: caret = Before(text, at); break;
	case Key::Right: caret = After(text, at); break;
	case Key::Home: caret = 0; break;
	case Key::End: caret = text.size(); break;
	case Key::Backspace: Replace(Before(text, at), at, ""); break;
	case Key::Delete: Replace(at, After(text, at), ""); break;
	case Key::Escape: End(); break;
	case Key::Enter:
		if (auto call = onDone) call();
		End();
		break;
	}
}

// ---- drawing

void InputField::Show(View&) {
	if (placeholder) placeholder->object->alpha = text.empty() ? 1 : 0;
}

void InputField::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	Vec2 box = object->Size(), corner = object->Corner();
	float middle = corner.y + box.y / 2, left = corner.x + Start();
	TextStyle style{.size = size, .colour = look == Look::Disabled ? disabledColour : colour};
	bool cut = Painter::TextWidth(text, size) > box.x;
	if (cut) painter.Clip(toPixels, corner, box);
	painter.DrawText(toPixels, text, {left, middle}, style, alpha);
	if (cut) painter.Unclip();

	// The caret shows during the first half of each second since it last moved, so it is visible
	// right after a key.
	double blink = std::fmod(World::Get().realTime - caretMoved, 1);
	if (listening == this && blink < .5)
		painter.Fill(toPixels, {left + CaretX() - 1, middle - size * .5f}, {3, size}, colour.Faded(alpha));
}

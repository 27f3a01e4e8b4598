#pragma once
#include <functional>
#include "engine/Input.h"
#include "engine/ui/Text.h"
#include "engine/ui/Touch.h"

// One line that the player types. After a tap it listens to the keys, until Enter, Escape or a tap elsewhere.
class InputField : public Text, public PressListener {
public:
	InputField();
	int limit = 0;         // in UTF-16 units, as names are counted everywhere; 0: none
	Ref<Text> placeholder; // below it, shown while it is empty
	FIELDS_OF(Text, limit, placeholder)

	std::function<void()> onChanged; // by a key
	std::function<void()> onEnded;   // it doesn't listen any more
	std::function<void()> onDone;    // Enter was pressed; comes before onEnded

	static InputField* Listening(); // none while nobody does
	void Listen();
	void End();

	void Show(View& view) override;
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	Vec2 Wanted() const override { return {0, size * lineHeight}; }
	bool Catches(Vec2 point) const override { return Graphic::Catches(point); }
	void Pressed(Vec2 at) override;
	void Disabled() override { End(); }

private:
	void OnTyped(const std::string& typed);
	void OnKey(Key key);
	void Replace(size_t from, size_t to, const std::string& with);
	size_t Caret(); // the text may have been changed in code
	float CaretX();
	float Start(); // of the letters, from the left side

	size_t caret = 0; // in bytes
	double caretMoved = 0;
};

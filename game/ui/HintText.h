#pragma once
#include "engine/ui/Localised.h"

// The bubble that explains a button. There is one at a time; it leaves after a while, and when the player taps anything.
class HintText : public Component {
public:
	// Over the target, or below it where there is no room. If that one is explained already, the bubble leaves: its button was tapped again.
	static HintText* Show(Object& target, const std::string& msg, const TextParameters& i18nParams = {}, float seconds = 3);
	static void Hide();

	bool staysWhenTapped = false; // for whoever has no time to wait for it

	Ref<Localised> txtMsg;
	Ref<Object> tail;
	FIELDS_OF(Component, txtMsg, tail)
	void Frame(float) override;

protected:
	static HintText* Open(const char* path, Object& target); // none if that one is explained already
	void Appear(float seconds);                              // when it says what it has to say

private:
	void HangBelow(); // with its tail upwards
	Ref<Object> target;
	float shown = 0; // seconds
};

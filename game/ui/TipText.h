#pragma once
#include "engine/ui/Localised.h"

// A short message that floats up and is gone.
class TipText : public Component {
public:
	Ref<Localised> txtMsg;
	FIELDS_OF(Component, txtMsg)

	// Over a control: "No video is ready". There is one of these at a time.
	static void Create(const Object& anchor, const std::string& msg, const TextParameters& i18nParams = {});
	// From where it stands.
	void Rise(float distance, float seconds);
};

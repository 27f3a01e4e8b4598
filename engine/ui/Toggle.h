#pragma once
#include "engine/Object.h"

// Something with two looks, like a switch or a tab: shows one object while it is on and another while it is off.
class Toggle : public Component {
public:
	Ref<Object> whenOn, whenOff;

	bool On() const { return on; }
	void Set(bool nowOn);

	FIELDS_OF(Component, on, whenOn, whenOff)
	void Created() override { Set(on); }

private:
	bool on = false;
};

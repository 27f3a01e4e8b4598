#pragma once
#include <functional>
#include "engine/Tween.h"
#include "engine/ui/Image.h"

// A street at night. Each lantern that is found lights up its corner; when all are lit, whoever lives here joins the procession.
class LanternStreet : public Component {
public:
	std::vector<Ref<Object>> corners; // with "lit" in them, and "lantern" in there
	Ref<Object> procession;           // on its way; those of the streets before walk along
	Ref<Object> finale;               // may be missing: what happens when they have come,
	std::vector<Ref<Object>> words;   // and what is said then, one after the other
	FIELDS_OF(Component, corners, procession, finale, words)

	void Show(int lanterns, bool walks);
	void Light(int corner); // counted from 0
	Image* LanternOf(int corner) const;
	void Walk(std::function<void()> then);

private:
	void Gather(bool walks);
	void Arrive(std::function<void()> then);
};

#pragma once
#include "engine/Component.h"
#include "engine/Localisation.h"

// Shows a term in the Text beside it, in whatever language the player chooses. Without a term it leaves the text alone.
class Localised : public Component {
public:
	std::string term;
	TextParameters parameters;
	FIELDS_OF(Component, term, parameters)

	// Replaces the parameters of the same names; the others stay.
	void Show(const std::string& newTerm, const TextParameters& newParameters = {});
	void Created() override;

private:
	void Refresh();
};

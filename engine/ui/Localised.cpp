/*
 * Writes a translated term into the Text on the same object: at creation, whenever Localisation
 * reports a change, and after each Show.
 */
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"

void Localised::Created() {
	Localisation::Changed().Add<&Localised::Refresh>(this);
	Refresh();
}

void Localised::Refresh() {
	// Without a term it returns before it looks for the Text, so a missing one throws only once
	// there is a term to show.
	if (term.empty() || Dead()) return;
	Text* label = Get<Text>();
	if (!label) throw std::runtime_error(object->Path() + " has no Text for " + term);
	label->text = Localisation::Term(term, parameters);
}

void Localised::Show(const std::string& newTerm, const TextParameters& newParameters) {
	term = newTerm;
	for (auto& parameter : newParameters) {
		auto known = std::find_if(parameters.begin(), parameters.end(), [&](auto& p) { return p.name == parameter.name; });
		if (known == parameters.end())
			parameters.push_back(parameter);
		else
			known->value = parameter.value;
	}
	Refresh();
}

#pragma once
#include "engine/ui/Toggle.h"

// Several pages of which one is shown. The children of "tabs" are the part Tab, those of "pages" their pages:
//
//   {"Tabs": {}, "children": [{"name": "pages", "children": [...]}, {"name": "tabs", "Row": {}, "children": [{"is": "Tab", "term": "gems"}, ...]}]}
class Tabs : public Component {
public:
	int chosen = 0; // from 0
	std::vector<Ref<Toggle>> tabs;
	std::vector<Ref<Object>> pages; // may be missing, if the owner fills one page anew
	FIELDS_OF(Component, chosen, tabs, pages)

	std::function<void()> onChoose; // the player, or Choose, has changed it

	void Choose(int number);
	void Created() override;

private:
	void Show();
};

#pragma once
#include "engine/ui/Grid.h"
#include "game/ui/UIPopup.h"

// How a hotel is run, on a few cards that appear one after the other. Each hotel has a template of its own, hotels/<number>/parts/Help,
// made of prefabs/ui/gameplay/UIHelp: its children are the cards.
class UIHelp : public UIPopup {
public:
	Ref<Grid> cards;
	std::vector<Ref<Object>> listItemHelp; // the cards
	FIELDS_OF(UIPopup, cards, listItemHelp)

	static UIHelp* Open();
	void OnShow() override;
	void OnShowAnimation() override;
};

#pragma once
#include "game/ui/UIPopup.h"

// How a mini-game is played, on pages that a tap turns. A game's own is a template made of the part "prefabs/minigames/Help", whose children
// are the pages.
class HelpPanel : public UIPopup {
public:
	std::vector<Ref<Object>> pages;
	FIELDS_OF(UIPopup, pages)

	static void Open(const std::string& path);

	void Created() override;
	void OnClickBtnClose() override { Turn(); }
	void OnClickBtnOutSide() override { Turn(); }

private:
	void Turn();
	size_t shown = 0;
};

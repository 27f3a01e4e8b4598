#pragma once
#include "engine/ui/Toggle.h"
#include "game/ui/UIPopup.h"

// The store's own sheet over the game, where players give stars. It is a practice store's: nobody gets them.
class ReviewSheet : public UIPopup {
public:
	std::vector<Ref<Toggle>> stars;
	Ref<Button> btnSend;
	FIELDS_OF(UIPopup, stars, btnSend)

	// None if the store can't show it now.
	static ReviewSheet* Open();
	static inline bool fails = false; // for tests

	void SetupButtonsEvent() override;
};

#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/minigames/hub/MiniGameItem.h"
#include "game/ui/UIPopup.h"

// The games room: its machines, and how many tickets there are for them.
class UIMiniGame : public UIPopup {
public:
	Ref<Object> gridGame;
	Ref<Text> txtNumTicket;
	Ref<Localised> txtTimeTicket;
	Ref<Button> btnAddTicket;
	FIELDS_OF(UIPopup, gridGame, txtNumTicket, txtTimeTicket, btnAddTicket)

	std::vector<MiniGameItem*> listMiniGameItem; // as the table has them

	static UIMiniGame* Open();

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void UpdateTicketUi();
};

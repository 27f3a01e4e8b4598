#pragma once
#include "game/social/teams/TeamForm.h"
#include "game/ui/UIPopup.h"

namespace Social {
// Changes the player's own team. Only for its leader.
class UITeamEdit : public UIPopup {
public:
	Ref<TeamForm> form;
	Ref<Button> btnSave;
	FIELDS_OF(UIPopup, form, btnSave)

	static UITeamEdit* Open();
	void Created() override;
	void SetupButtonsEvent() override;

private:
	void OnEditTeam(OnEditTeamEvent event);
	void OnGetMyTeam(OnGetMyTeamEvent event);
};
}

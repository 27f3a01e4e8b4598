/*
 * Holds the form and its buttons; the team's data stays in the form until the purchase.
 */
#pragma once
#include "game/player/PriceButton.h"
#include "game/social/teams/TeamForm.h"

namespace Social {
// Founds a team.
class CreateTeamModule : public Component {
public:
	Ref<TeamForm> form;
	Ref<PriceButton> btnCreate, btnCreateDis;
	FIELDS_OF(Component, form, btnCreate, btnCreateDis)

	void Created() override;

private:
	void OnClickBtnCreate();
};
}

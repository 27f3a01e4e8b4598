/*
 * The page of suggested teams; list, error panel and empty panel take turns in the same place of
 * the flow, one for each outcome.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"

namespace Social {
// Finds a team for who is in none.
class JoinTeamModule : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Button> btnSearch, btnRefresh;
	Ref<Object> fetchingDataErrorPanel, noSuggestTeam;
	FIELDS_OF(Component, scrollView, btnSearch, btnRefresh, fetchingDataErrorPanel, noSuggestTeam)

	void Created() override;
	void Started() override;

private:
	void GetListSuggestTeam();
	// Answers any such event, whoever has sent the request.
	void OnGetSuggestTeam(OnGetSuggestTeamEvent event);
};
}

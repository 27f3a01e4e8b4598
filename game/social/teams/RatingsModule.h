#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Toggle.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// Who rows best: teams and players, of the world and of the player's country. It always begins with the world's best teams.
class RatingsModule : public Component {
public:
	void Enabled() override;
};

// One of both rankings.
class TopListPanel : public Component {
public:
	Ref<Toggle> localTab;  // is called like the country
	Ref<Button> btnSearch; // players can't be searched for
	FIELDS_OF(Component, localTab, btnSearch)

	void Created() override;
	void Enabled() override;
};

// Fetches its rows when it is first seen.
class ScrollViewTopTeam : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Object> noAnswer;
	TopType scope{};
	FIELDS_OF(Component, scrollView, noAnswer, scope)

	void Started() override;

private:
	void Show();
	std::vector<TeamData> listTeam;
};
class ScrollViewTopPlayer : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Object> noAnswer;
	TopType scope{};
	FIELDS_OF(Component, scrollView, noAnswer, scope)

	void Created() override;
	void Started() override;
	void Destroyed() override;
	void Show(); // whom the server has named last

private:
	void OnTeamDataLoaded(OnTeamDataLoadedEvent) { scrollView->Refresh(); }
	std::vector<TopMemberData> listTeamMember;
};
}

#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Toggle.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// Who rows best: teams and players. It always begins with the teams.
class RatingsModule : public Component {
public:
	void Enabled() override;
};

// One of both rankings, of the world and of the player's country. It always begins with the world.
class TopListPanel : public Component {
public:
	Ref<Toggle> localTab;  // is called like the country
	Ref<Button> btnSearch; // players can't be searched for
	FIELDS_OF(Component, localTab, btnSearch)

	void Created() override;
	void Enabled() override;
};

// A list of the best. It asks for its rows when it is first seen, and again as long as there was no answer.
class ScrollViewTop : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Object> noAnswer;
	TopType scope{};
	FIELDS_OF(Component, scrollView, noAnswer, scope)

	void Enabled() override;
	virtual void Show() = 0; // whom the server has named last

protected:
	using Ask = void (*)(const std::string& country, std::function<void()> onSuccess, std::function<void()> onFailed);
	virtual Ask Question() const = 0;

private:
	bool isAsked = false;
};
class ScrollViewTopTeam : public ScrollViewTop {
public:
	void Show() override;

private:
	Ask Question() const override;
	std::vector<TeamData> listTeam;
};
class ScrollViewTopPlayer : public ScrollViewTop {
public:
	void Created() override;
	void Show() override;

private:
	Ask Question() const override;
	void OnTeamDataLoaded(OnTeamDataLoadedEvent) { scrollView->Refresh(); }
	std::vector<TopMemberData> listTeamMember;
};
}

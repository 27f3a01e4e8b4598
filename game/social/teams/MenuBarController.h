#pragma once
#include "engine/ui/Toggle.h"
#include "game/eventbus/TeamEvents.h"

namespace Social {
enum class MenuTab {
	NONE,
	CREATE_TEAM,
	JOIN_TEAM,
	CHAT,
	MY_TEAM,
	RATINGS,
	FRIENDS,
	INTRODUCTION,
	TOP_TEAM,
	TOP_PLAYER,
	TEAM_QUEST
};

// Who comes to the boathouse: somebody for whom teams aren't open yet, somebody who is in none, or a member.
enum class Visitor { Newcomer, Alone, Member };

// A page of the boathouse, and the tab that leads there.
struct SocialTab {
	MenuTab tab{};
	int order = 0; // from the left; the first one is open at the beginning
	std::string icon, term;
	std::string module; // its template, made when it is first shown
	std::vector<Visitor> shownTo;
	std::function<bool()> isShown; // asks for more
	std::function<bool()> hasNews; // the boathouse's button on the map gets a dot
};

// The tabs of the boathouse. A feature adds its own in its Register function:
//
//   MenuBarController::Add({.tab = MenuTab::RATINGS, .order = 50, .icon = "medal", .term = "Social/tab_ratings",
//       .module = "Prefabs/UI/SocialUI/RatingsModule", .shownTo = {Visitor::Alone, Visitor::Member}});
//
// They change by themselves when the player gets into a team, leaves it, or is removed; what only the others see is destroyed then.
class MenuBarController : public Component {
public:
	Ref<Object> tabs, modulesParent;
	FIELDS_OF(Component, tabs, modulesParent)

	static void Add(SocialTab tab);
	static bool IsShown(MenuTab tab); // to who would come now
	static bool HasNews();

	void SelectTab(MenuTab tab);
	Object* ModuleOf(MenuTab tab) const; // none before it was shown

	void Created() override;

private:
	struct Page {
		const SocialTab* about;
		Ref<Toggle> toggle;
		Ref<Object> module;
	};
	void OnGetMyTeam(OnGetMyTeamEvent) { InitUI(); }
	void OnLeaveTeam(OnLeaveTeamEvent) { InitUI(); }
	void InitUI();
	std::vector<Page> pages;
	MenuTab selected{};
	Visitor visitor{};
};
}

/*
 * Keeps the registered tabs in one shared table and builds from it the pages that suit the current
 * visitor. Features add their tabs first; an instance then picks the fitting ones in InitUI, and
 * does so again after each event about getting or leaving a team. A page's module is opened by
 * SelectTab when first chosen and merely hidden afterwards. Pages point at entries of the table.
 */
#include "game/social/teams/MenuBarController.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/ui/Button.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/AudioManager.h"

namespace Social {

// A multimap allows equal orders, keeps those in the sequence of their adding, and never moves its
// entries, so the pointers in Page::about stay valid when more tabs are added.
static std::multimap<int, SocialTab>& All() { // by their order
	static std::multimap<int, SocialTab> all;
	return all;
}
void MenuBarController::Add(SocialTab tab) { All().emplace(tab.order, std::move(tab)); }

static Visitor WhoComes() {
	if (!SocialManager::IsEnoughTotalLevels()) return Visitor::Newcomer;
	return SocialManager::IsJoinTeam() ? Visitor::Member : Visitor::Alone;
}

static bool IsShownTo(Visitor visitor, const SocialTab& tab) {
	// A tab without an isShown function has no further condition; calling an empty std::function
	// would throw.
	return Contains(tab.shownTo, visitor) && (!tab.isShown || tab.isShown());
}
bool MenuBarController::IsShown(MenuTab tab) {
	return std::ranges::any_of(All(), [&](auto& each) { return each.second.tab == tab && IsShownTo(WhoComes(), each.second); });
}
bool MenuBarController::HasNews() {
	return std::ranges::any_of(All(), [visitor = WhoComes()](auto& each) {
		// A hidden tab isn't asked for news, so it can't light the dot for a page that the player
		// wouldn't find.
		return each.second.hasNews && IsShownTo(visitor, each.second) && each.second.hasNews();
	});
}

void MenuBarController::Created() {
	EventManager::Subscribe<&MenuBarController::OnGetMyTeam>(this);
	EventManager::Subscribe<&MenuBarController::OnLeaveTeam>(this);
	InitUI();
}

void MenuBarController::InitUI() {
	Visitor before = std::exchange(visitor, WhoComes());
	std::vector<const SocialTab*> shown;
	for (auto& [order, tab] : All())
		if (IsShownTo(visitor, tab)) shown.push_back(&tab);
	// The same tabs in the same sequence: buttons, modules and selection stay untouched, so an
	// event that changes nothing here isn't noticed.
	if (std::equal(
			shown.begin(), shown.end(), pages.begin(), pages.end(), [](auto* tab, auto& page) { return tab == page.about; }))
		return;

	std::vector<Page> old = std::exchange(pages, {});
	for (auto& page : old) {
		page.toggle->object->Destroy();
		// Buttons are all made anew to get their sequence right, but a module is destroyed only if
		// its tab is gone. When somebody joins a team, RATINGS keeps its module while JOIN_TEAM
		// loses its own.
		if (page.module && !Contains(shown, page.about)) page.module->Destroy();
	}
	for (auto* tab : shown) {
		auto same = std::ranges::find_if(old, [&](auto& page) { return page.about == tab; });
		Object* button =
			Templates::Open("prefabs/ui/socialui/SocialTab", *tabs, Json{{"icon", tab->icon}, {"term", tab->term}}.dump());
		// A tab without an old page starts with an empty module, which SelectTab fills.
		pages.push_back({tab, button->Get<Toggle>(), same == old.end() ? Ref<Object>() : same->module});
		button->Get<Button>()->OnTap([this, which = tab->tab] {
			AudioManager::PlayButtonAudio();
			SelectTab(which);
		});
	}
	// Who has got into a team, or has left it, begins with the first page.
	bool isStillThere = visitor == before && std::ranges::any_of(shown, [&](auto* tab) { return tab->tab == selected; });
	if (!shown.empty()) SelectTab(isStillThere ? selected : shown.front()->tab);
}

void MenuBarController::SelectTab(MenuTab tab) {
	// An unknown or hidden tab changes nothing; otherwise all modules would be switched off.
	if (std::ranges::none_of(pages, [&](auto& page) { return page.about->tab == tab; })) return;
	selected = tab;
	for (auto& page : pages) {
		bool isChosen = page.about->tab == tab;
		page.toggle->Set(isChosen);
		if (isChosen && !page.module) page.module = Templates::Open(page.about->module, *modulesParent);
		if (page.module) page.module->SetActive(isChosen);
	}
}
Object* MenuBarController::ModuleOf(MenuTab tab) const {
	for (auto& page : pages)
		if (page.about->tab == tab) return page.module.Get();
	return nullptr;
}

}

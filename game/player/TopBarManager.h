#pragma once
#include "game/player/TopBarCounter.h"

// What the shared top bar shows for one popup.
struct TopBarConfig {
	std::vector<TopBarItem> items; // none: the bar is hidden, as the popup has counters of its own
	int hotelId = 0;               // whose coins; see CurrencyCounter
	bool showAdd = false;          // the plus buttons of gems and hearts
	bool updateText = true;        // false: the amounts stay as they were, and count up when a reward arrives
};

// The one top bar that popups share, in front of them all. A popup asks for it when it opens:
//
//   TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem}, .showAdd = true});
//
// When the popup is gone, what the one below it had asked for comes back. The bar takes the upper 90 units of the screen: a panel
// that is at most 820 high leaves them free.
class TopBarManager : public Component {
public:
	Ref<Object> content, buy2Get1;
	FIELDS_OF(Component, content, buy2Get1)

	static void ShowTopBar(Component& popup, const TopBarConfig& config);
	static void GiveBack(Component& popup); // the latest that it asked for, although it stays open
	static void ClearTopBarConfig();        // nobody asks for anything any more; every new scene begins like that
	static bool IsShown();

	void Created() override;
	void Frame(float) override;

private:
	struct Request {
		Ref<Component> popup;
		TopBarConfig config;
	};
	void ShowLatest(bool updateText);
	void OnSceneLoaded(const std::string&) { ClearTopBarConfig(); }
	void UpdateBuy2Get1(int secondsLeft);

	std::vector<Request> requests;
};

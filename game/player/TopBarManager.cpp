/*
 * Keeps the popups' wishes as a stack, of which the last one decides what the shared bar shows. A
 * wish leaves it when it is given back, when its popup is gone or when a scene loads, and the bar
 * is then set up anew from what remains. With no wish left the bar is inactive but goes on
 * existing for the next one.
 */
#include "game/player/TopBarManager.h"
#include "engine/Contains.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/ui/Canvas.h"
#include "game/eventbus/EventDispatcher.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"

static Ref<TopBarManager> bar;

void TopBarManager::Created() {
	bar = this;
	Scenes::Loaded().Add<&TopBarManager::OnSceneLoaded>(this);
	EventDispatcher::onBuy2Get1Update.Add<&TopBarManager::UpdateBuy2Get1>(this);
	buy2Get1->Get<Button>()->OnTap([] { TopBarCounter::OpenPlus(TopBarItem::Gem); });
}

void TopBarManager::ShowTopBar(Component& popup, const TopBarConfig& config) {
	// Opening the prefab has to run Created, which sets bar, before the next line uses it.
	if (!bar && !Templates::Open("Prefabs/UI/Map/UITopBar", PopupManager::UiCanvas())) return;
	bar->requests.push_back({&popup, config});
	bar->ShowLatest(config.updateText);
}
void TopBarManager::GiveBack(Component& popup) {
	if (!bar) return;
	auto& requests = bar->requests;
	auto latest = std::find_if(requests.rbegin(), requests.rend(), [&](auto& request) { return request.popup == &popup; });
	if (latest == requests.rend()) return;
	// A reverse iterator's base lies one element further on. If the wish has index 1,
	// latest.base() is at 2, and the base of its successor is at 1.
	requests.erase(std::next(latest).base());
	bar->ShowLatest(true);
}
void TopBarManager::ClearTopBarConfig() {
	if (!bar) return;
	bar->requests.clear();
	bar->ShowLatest(false);
}

bool TopBarManager::IsShown() { return bar && bar->object->Active(); }

void TopBarManager::Frame(float) {
	// This has to be noted before erasing, when the last wish is still there to be looked at.
	// Losing a lower one changes nothing on the screen.
	bool isLatestGone = !requests.empty() && !requests.back().popup;
	std::erase_if(requests, [](auto& request) { return !request.popup; });
	if (isLatestGone) ShowLatest(true);
}

// An event's house has no coins of its own.
static bool HasCoins(const TopBarConfig& config) {
	return config.hotelId || HotelDataManager::GetHotelOrder(HotelDataManager::currentHotel) >= 0;
}
void TopBarManager::ShowLatest(bool updateText) {
	object->SetActive(!requests.empty());
	if (requests.empty()) return;
	const TopBarConfig& config = requests.back().config;
	// Without items only the content disappears. The object stays active, so IsShown still says
	// yes and the bar of the scene stays hidden too.
	content->Parent()->SetActive(!config.items.empty());
	Get<Canvas>()->order = PopupManager::GetSortingLayer(1);
	for (auto& child : content->Children()) {
		auto* counter = child->Get<TopBarCounter>();
		// The hotel has to be set before Refresh below, which shows its amount.
		if (auto* coins = dynamic_cast<CurrencyCounter*>(counter)) coins->ShowHotel(config.hotelId);
		child->SetActive(Contains(config.items, counter->item) && (counter->item != TopBarItem::Coin || HasCoins(config)));
		counter->AllowPlus(config.showAdd);
		if (updateText) counter->Refresh();
	}
}

void TopBarManager::UpdateBuy2Get1(int secondsLeft) { buy2Get1->SetActive(secondsLeft > 0); }
